/*
 * Waits for MaxClicks taps and answers each with a pulse of the bed and one more heart, then adds
 * three pulses by itself and ends with the big heart. Play doesn't prepare the scene, so Reset has
 * to run before it to hide the hearts and restore the scales.
 */
using System.Numerics;

namespace Tovlin.Relations.Windows;

/// <summary>A short scene with a bed and hearts, which the player moves on by tapping.</summary>
public sealed class RelationSexPlayable : Component
{
    private const int LastBounces = 3;
    private const float BounceScale = 1.2f;
    private const float TapTime = 0.125f;
    private const float LastBounceTime = 0.15f;
    private const float HeartTime = 0.225f;

    public Placement Content = null!;
    public Placement BedTransform = null!;
    public Placement BigHeart = null!;
    public Button Bed = null!;

    /// <summary>One heart for each tap.</summary>
    public List<SceneObject> Hearts = null!;

    private Tween? _tween;

    /// <summary>
    /// Play uses each number below this as an index into Hearts, so 5 needs at least five hearts in
    /// the list.
    /// </summary>
    public int MaxClicks { get; set; } = 5;

    public void Reset()
    {
        Hearts.ForEach(heart => heart.SetActive(false));
        BedTransform.LocalScale = Vector3.One;
        BigHeart.LocalScale = Vector3.Zero;
    }

    public async Task Play(Action onClick, Action done)
    {
        var taps = 0;
        using var listening = ReactiveUtils.BindClick(Bed, () => taps++);
        for (var i = 0; i < MaxClicks; i++)
        {
            // Taps are counted, not awaited one at a time, so three quick taps satisfy the first
            // three rounds. The second condition ends the wait when the scene is removed.
            await Flow.Until(() => taps > i || !this.Exists());
            if (!this.Exists())
                return;
            _tween = Pulse(TapTime);
            onClick();
            Hearts[i].SetActive(true);
        }

        for (var i = 0; i < LastBounces; i++)
        {
            await Pulse(LastBounceTime).Ended;
            onClick();
        }

        Content.ScaleTo(0, TapTime, Ease.OutBack);
        await BigHeart.ScaleTo(1, HeartTime, Ease.InBack).Ended;
        // Runs before the heart's last animations, so the caller hears of the end earlier than the
        // task completes.
        done();
        await BigHeart.ScaleTo(1.1f, HeartTime).ThereAndBack(6).Ended;
        await BigHeart.ScaleTo(0, HeartTime, Ease.OutBack).Ended;
    }

    private Tween Pulse(float seconds)
    {
        // Stops the pulse of the last tap and restores the scale, so that quick taps don't enlarge
        // the bed step by step.
        _tween?.Kill();
        BedTransform.LocalScale = Vector3.One;
        return BedTransform.ScaleTo(BounceScale, seconds).ThereAndBack();
    }
}
