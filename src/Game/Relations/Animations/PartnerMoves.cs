namespace Tovlin.Relations.Animations;

/// <summary>What the figure of every partner starts with.</summary>
public sealed class PartnerMoves
{
    public List<SkinContainer> AnimationContainer = [];

    /// <summary>By the mood of the hero: nobody beams while he cries.</summary>
    public Dictionary<Emotion, List<WeightedAnimationName>> Idles = [];

    /// <summary>What goes with her words, by the mood of the hero.</summary>
    public Dictionary<Emotion, List<WeightedAnimationName>> Answers = [];

    /// <summary>While she bears him a grudge, and when he speaks to her then.</summary>
    public List<WeightedAnimationName> Hurt = [];
    public List<WeightedAnimationName> HurtAnswers = [];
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
