namespace Tovlin.Relations.Animations;

/// <summary>The outfits and animations of all partners.</summary>
public sealed class PartnerMoves
{
    public List<SkinContainer> AnimationContainer = [];

    /// <summary>The partner's animations for each mood of the hero, so that she isn't cheerful while he is sad.</summary>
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

/// <summary>A skeleton and the outfits that it has.</summary>
public sealed class SkinContainer
{
    public string Name = "";
    public List<string> Skins = [];

    /// <summary>The folder of the skeleton below <c>assets/figures</c>.</summary>
    public string SkeletonDataRef = "";
}
