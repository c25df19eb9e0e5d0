using System.Diagnostics.CodeAnalysis;

namespace Tovlin.Engine.Scenes;

/// <summary>Something that can be destroyed while other code still refers to it.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}

public static class Lifetime
{
    /// <summary>Returns false for null and for destroyed objects, true for everything else.</summary>
    public static bool Exists([NotNullWhen(true)] this object? thing) => thing is not null and not IMortal { IsDestroyed: true };

    /// <summary>Returns the object itself, or null if it has been destroyed: <c>view.OrNull()?.Refresh()</c>.</summary>
    public static T? OrNull<T>(this T? thing)
        where T : class => thing.Exists() ? thing : null;
}
