namespace Tarnwick.Codec.Lerps;

// Updates linked values in two passes. Lists are processed from their end; null elements are skipped.
public static partial class LerpUtils
{
    /// <summary>Runs both passes of a frame for a single value, or for an object that passes them on to its parts.</summary>
    public static void Update(this LerpData ld, ILinkedLerping target, bool canSkipLerp)
    {
        ld.Reset();
        target.Portion(ld);
        target.Lerp(ld, canSkipLerp);
    }

    public static void Portion<T>(this IReadOnlyList<T>? list, LerpData ld)
        where T : ILinkedLerping?
    {
        for (var i = (list?.Count ?? 0) - 1; i >= 0; i--)
            list![i]?.Portion(ld);
    }

    public static void Lerp<T>(this IReadOnlyList<T>? list, LerpData ld, bool canSkipLerp)
        where T : ILinkedLerping?
    {
        for (var i = (list?.Count ?? 0) - 1; i >= 0; i--)
            list![i]?.Lerp(ld, canSkipLerp);
    }

    /// <summary>Lets the value jump to its target.</summary>
    public static void SkipLerp(this ILinkedLerping obj, LerpData? ld = null) =>
        (ld ?? new(unscaledTime: true)).Update(obj, canSkipLerp: true);
}
