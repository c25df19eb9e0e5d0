using System.Threading;

namespace Tovlin.Relations.Animations;

/// <summary>The hero's figure: it rests, plays a reaction once, repeats an emotion or stands frozen.</summary>
public sealed class DaskAnimation : GameBehaviour
{
    private const float StaticPoseTime = 0.2f;

    public Figure Skeleton = null!;

    /// <summary>Ends the wait for the reaction that is playing.</summary>
    private CancellationTokenSource? _token;
    private Tween? _freezing;

    public HeroMoves Moves { get; set; } = HeroLooks.Loaded.Hero;

    /// <summary>Not used.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The hero's age in years. Some animations are only for certain ages.</summary>
    public int Age { get; set; }

    /// <summary>The mood that the figure shows; null until it is dressed for the first time.</summary>
    public Emotion? Mood { get; set; }

    /// <summary>Whether a reaction is playing.</summary>
    public bool IsReacting => _token is { IsCancellationRequested: false };

    public bool HaveSkin(string skin) => Skeleton.Data?.Skins.ContainsKey(skin) == true;

    /// <summary>Sets the clothes and the face. If the figure doesn't have them, that is logged and it keeps the last ones.</summary>
    public void SetSkin(string skin, string head)
    {
        Reset();
        Skeleton.SetSkin($"{skin} {head}");
        Skeleton.UpdateNow();
    }

    /// <summary>Ends all animations and puts the figure into its basic pose.</summary>
    public void Reset()
    {
        _freezing?.Kill();
        _token?.Cancel();
        Skeleton.ClearTracks();
        Skeleton.SetToSetupPose();
        Skeleton.IsFrozen = false;
    }

    /// <summary>Freezes the figure in a happy pose, for lists that show it many times.</summary>
    public void AnimateStatic()
    {
        Reset();
        if (Moves.JoyIdle is [var first, ..])
            Skeleton.Play(first.Animation);
        _freezing = Tween.Later(StaticPoseTime, () => Skeleton.IsFrozen = true);
    }

    public void AnimateJoyIdle() => AnimateCycled(Moves.JoyIdle);

    public void AnimateNeutralIdle() => AnimateCycled(Moves.NeutralIdle);

    public void AnimateSadnessIdle() => AnimateCycled(Moves.SadnessIdle);

    /// <summary>Lets the hero rest happily, without a partner.</summary>
    public void AnimateSingleJoyIdle() => AnimateCycled(Moves.JoySingleIdle);

    /// <summary>Lets the hero rest without a partner.</summary>
    public void AnimateSingleNeutralIdle() => AnimateCycled(Moves.NeutralSingleIdle);

    /// <summary>Lets the hero rest sadly, without a partner.</summary>
    public void AnimateSingleSadnessIdle() => AnimateCycled(Moves.SadnessSingleIdle);

    public void AnimateCycled(WeightedAnimation animation) => AnimateCycled([animation]);

    /// <summary>Plays the first animation of the list, which is the calm one, and then others by chance that suit the hero's age.</summary>
    public void AnimateCycled(List<WeightedAnimation> animations)
    {
        Reset();
        PlayInTurn(animations, animations.FirstOrDefault());
    }

    public void AnimateDeath()
    {
        Reset();
        if (Moves.Death is { } death)
            Skeleton.Play(death, loop: true);
    }

    /// <summary>Does nothing. The hero talks with <see cref="AnimateNormalTalk"/> and <see cref="AnimateAngryTalk"/>.</summary>
    public void PlayTalk()
    {
    }

    public Task AnimateNormalTalk() => AnimateAfresh(Moves.NormalTalk.GetRandom());

    public Task AnimateAngryTalk() => AnimateAfresh(Moves.AngryTalk.GetRandom());

    public Task AnimateGoodThingHappen() => AnimateAfresh(Moves.GoodThingHappen.GetRandom());

    public Task AnimateCarBought() => AnimateAfresh(Moves.CarBought.GetRandom());

    public Task AnimateFoodBought() => AnimateAfresh(Moves.FoodBought.GetRandom());

    public Task AnimateHomeBought() => AnimateAfresh(Moves.HomeBought.GetRandom());

    public Task AnimateGirlBought() => AnimateAfresh(Moves.GirlBought.GetRandom());

    public Task AnimateEducationStart() => AnimateAfresh(Moves.EducationStart);

    public Task AnimateEducationEnd() => AnimateAfresh(Moves.EducationEnd);

    public Task PlayShopAnimation() => AnimateAfresh(Moves.ShopAnimation);

    public Task AnimateJoyLaugh() => Animate(Moves.JoyLaugh);

    public Task AnimateNeutralLaugh() => Animate(Moves.NeutralLaugh);

    public Task AnimateSadSighs() => Animate(Moves.SadSigh);

    /// <summary>Repeats the animation of an emotion until <see cref="Reset"/>.</summary>
    public void AnimateEmotion(string emotion)
    {
        Reset();
        if (Moves.Emotions.GetValueOrDefault(emotion) is { } animation)
            Skeleton.Play(animation, loop: true);
        else
            Log.Error($"Emotion not exist: {emotion}", this);
    }

    public Task Animate(string? anim, Action? callback = null) => AnimateAsync(anim, callback);

    /// <summary>Plays an animation once. If another one replaces it, the task is cancelled and the callback isn't called.</summary>
    public async Task AnimateAsync(string? anim, Action? callback = null)
    {
        if (anim is null)
            return;
        _token?.Cancel();
        var own = _token = new();
        var entry = Skeleton.Play(anim);
        await Flow.While(() => this.Exists() && !entry.IsComplete, own.Token);
        if (_token == own)
            _token = null;
        callback?.Invoke();
    }

    public void AnimateGoodThingHappenTest() => AnimateGoodThingHappen().Forget("trying the hero's cheer");

    public void AnimateJoyLaughTest() => AnimateJoyLaugh().Forget("trying the hero's laugh");

    public void AnimateNeutralLaughTest() => AnimateNeutralLaugh().Forget("trying the hero's chuckle");

    public void AnimateSadSighsTest() => AnimateSadSighs().Forget("trying the hero's sigh");

    public void AnimateEmotionTest()
    {
        if (Moves.Emotions.Keys.RandomElementByWeight(_ => 1) is not { } emotion)
            return;
        Log.Info(emotion);
        AnimateEmotion(emotion);
    }

    /// <summary>Ends all other animations, and then plays this one once.</summary>
    private Task AnimateAfresh(string? animation)
    {
        Reset();
        return Animate(animation);
    }

    /// <summary>
    /// Plays the next animation whenever one is complete. A track that is cleared or replaced never completes, which ends the cycle.
    /// </summary>
    private void PlayInTurn(List<WeightedAnimation> animations, WeightedAnimation? next)
    {
        if (next is not null)
            Skeleton.Play(next.Animation).Completed += () => PlayInTurn(animations, ChooseForAge(animations));
    }

    private WeightedAnimation? ChooseForAge(List<WeightedAnimation> animations) => TwGeneral.GetRandomByWeight(
        animations.FindAll(move => Age >= move.MinAge && Age <= move.MaxAge), move => move.Weight, World.Tweens.Chance);
}
