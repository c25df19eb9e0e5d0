namespace Tarnwick.Codec;

/// <summary>The four bones that move a point of a figure, each with the strength of its effect.</summary>
public readonly record struct BoneWeight(
    int Index0, float Weight0, int Index1, float Weight1, int Index2, float Weight2, int Index3, float Weight3);
