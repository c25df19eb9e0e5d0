using System.Threading;

namespace Tovlin.Relations.Animations;

/// <summary>The figure of a partner or a friend, wherever one is shown.</summary>
public sealed class RelationAnimationController : Component
{
    public Figure Skeleton = null!;

    public List<SkinContainer> AnimationContainer { get; set; } = Usual.AnimationContainer;

    public List<WeightedAnimationName> Actions { get; set; } = Usual.Actions;

    public List<WeightedAnimationName> Idles { get; set; } = Usual.Idles.GetValueOrDefault(Emotion.Neutral) ?? [];

    public List<WeightedAnimationName> StaticIdles { get; set; } = Usual.StaticIdles;

    public List<string> Emotions { get; set; } = Usual.Emotions;

    public WeightedAnimationName Kiss { get; set; } = Usual.Kiss;

    /// <summary>At first the one whose skeleton the template has loaded.</summary>
    public SkinContainer? CurrentSkinContainer
    {
        get => field ??= AnimationContainer.Find(container => container.SkeletonDataRef == Skeleton.Source);
        set;
    }

    public string? CurrentSkin { get; set; }

    /// <summary>For whoever wants to break off what the figure does. The moves themselves end with their track.</summary>
    public CancellationTokenSource? Token { get; set; }

    /// <summary>The key of the relation that it shows.</summary>
    public string? Key { get; set; }

    private static PartnerMoves Usual => HeroLooks.Loaded.Partner;

    public void PlayTest(string name) => Skeleton.Play(name);
}
