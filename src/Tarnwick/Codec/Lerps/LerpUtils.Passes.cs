namespace Tarnwick.Codec.Lerps;

// The two passes over linked values. Lists are walked from their end, and gaps in them are passed over.
public static partial class LerpUtils
{
    /// <summary>A whole frame for one value, or for something that hands the passes on to its parts.</summary>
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

    /// <summary>Jumps to the target.</summary>
    public static void SkipLerp(this ILinkedLerping obj, LerpData? ld = null) =>
        (ld ?? new(unscaledTime: true)).Update(obj, canSkipLerp: true);
}
