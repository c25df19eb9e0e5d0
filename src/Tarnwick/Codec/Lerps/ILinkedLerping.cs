namespace Tarnwick.Codec.Lerps;

/// <summary>One of a group of values that arrive together. In each frame all are asked for their portion, and then all move.</summary>
public interface ILinkedLerping
{
    /// <summary>Lowers the shared portion to what its own speed allows.</summary>
    void Portion(LerpData ld);

    /// <param name="canSkipLerp">Jumps to the target.</param>
    void Lerp(LerpData ld, bool canSkipLerp);
}
