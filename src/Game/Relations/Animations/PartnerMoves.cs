namespace Tovlin.Relations.Animations;

/// <summary>What the figure of every partner starts with.</summary>
public sealed class PartnerMoves
{
    public List<SkinContainer> AnimationContainer = [];

    /// <summary>By the mood of the hero: nobody beams while he cries.</summary>
    public Dictionary<Emotion, List<WeightedAnimationName>> Idles = [];
    public List<WeightedAnimationName> Actions = [];
    public List<WeightedAnimationName> StaticIdles = [];
    public List<string> Emotions = [];
    public WeightedAnimationName Kiss = new();
}

public sealed class WeightedAnimationName
{
    public string Animation = "";
    public float Weight;
}

/// <summary>A skeleton, and the outfits that it carries.</summary>
public sealed class SkinContainer
{
    public string Name = "";
    public List<string> Skins = [];

    /// <summary>The folder below <c>assets/figures</c>.</summary>
    public string SkeletonDataRef = "";
}
