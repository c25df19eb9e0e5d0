using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Foundation;

/// <summary>Reports missing objects where they are missing, rather than letting the code fail later.</summary>
public static class Check
{
    public static void NullException<T>([NotNull] T? obj, string? info = null)
    {
        if (obj is null)
            throw new ArgumentNullException(null, info ?? "T is null");
    }

    public static void NullWarning<T>(T? obj, string? info = null)
    {
        if (obj is null)
            Log.Warn(info ?? "T is null");
    }
}
