using System.Threading;

namespace Tovlin.Relations.Animations;

/// <summary>Shows a partner or a friend in a view.</summary>
public sealed class RelationAnimationController : Component
{
    public Figure Skeleton = null!;

    public List<SkinContainer> AnimationContainer { get; set; } = Usual.AnimationContainer;

    public List<WeightedAnimationName> Actions { get; set; } = Usual.Actions;

    public List<WeightedAnimationName> Idles { get; set; } = Usual.Idles.GetValueOrDefault(Emotion.Neutral) ?? [];

    public List<WeightedAnimationName> StaticIdles { get; set; } = Usual.StaticIdles;

    public List<string> Emotions { get; set; } = Usual.Emotions;

    public WeightedAnimationName Kiss { get; set; } = Usual.Kiss;

    /// <summary>The skeleton in use. At first it is the one that the template has loaded.</summary>
    public SkinContainer? CurrentSkinContainer
    {
        get => field ??= AnimationContainer.Find(container => container.SkeletonDataRef == Skeleton.Source);
        set;
    }

    public string? CurrentSkin { get; set; }

    /// <summary>Not used: animations end with their track.</summary>
    public CancellationTokenSource? Token { get; set; }

    /// <summary>The key of the relationship that the figure shows.</summary>
    public string? Key { get; set; }

    private static PartnerMoves Usual => HeroLooks.Loaded.Partner;

    public void PlayTest(string name) => Skeleton.Play(name);
}
