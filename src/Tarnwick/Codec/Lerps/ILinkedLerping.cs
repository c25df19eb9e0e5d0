namespace Tarnwick.Codec.Lerps;

/// <summary>
/// One of several values that reach their targets at the same time. In each frame, first <see cref="Portion"/> is called for all of them,
/// then <see cref="Lerp"/>.
/// </summary>
public interface ILinkedLerping
{
    /// <summary>Lowers the shared portion to what this value's speed allows.</summary>
    void Portion(LerpData ld);

    /// <param name="canSkipLerp">Whether the value jumps to its target.</param>
    void Lerp(LerpData ld, bool canSkipLerp);
}
