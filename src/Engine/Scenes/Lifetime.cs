using System.Diagnostics.CodeAnalysis;

namespace Tovlin.Engine.Scenes;

/// <summary>Something that can end while others still hold it.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}

public static class Lifetime
{
    /// <summary>False for null and for whatever was destroyed, true for everything else.</summary>
    public static bool Exists([NotNullWhen(true)] this object? thing) => thing is not null and not IMortal { IsDestroyed: true };

    /// <summary>The thing itself, or null when it is gone: <c>view.OrNull()?.Refresh()</c>.</summary>
    public static T? OrNull<T>(this T? thing)
        where T : class => thing.Exists() ? thing : null;
}
