/*
 * Brings the hero and his speech bubble on stage and refreshes the home behind him. OnWake stores
 * the resting position, shrinks the bubble to nothing and shifts the hero down.
 * ShowAppearAnimationAsync undoes both, so it relies on OnWake having run. FillInternal loads the
 * home and subscribes to its changes.
 */
using System.Collections;
using System.Numerics;

namespace Tovlin.Ui.Widgets;

/// <summary>A banner with the hero in front of his home. He slides up and says something in a bubble.</summary>
public sealed class CharacterBannerWithBubble : TovlinInnerView
{
    private const float HiddenOffset = -500;

    public Placement Bubble = null!;
    public Placement Character = null!;
    public DaskAnimationController Animation = null!;
    public Label bubbleText = null!;
    public Image home = null!;

    private GameApi _api = null!;
    private DynamicData _dynamicData = null!;
    private Vector2 _originalPosition;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_api, _dynamicData) = (api, context.DynamicData);
        UpdateDaskAnimation();
    }

    public IEnumerator ShowAppearAnimation(string text)
    {
        yield return Pause.For(ShowAppearAnimationAsync(text));
    }

    /// <summary>Slides the hero up and opens the bubble. Ends when he has arrived; the bubble may still be opening.</summary>
    public async Task ShowAppearAnimationAsync(string text)
    {
        bubbleText.Text = text;
        await Character.MoveTo(_originalPosition, 0.3f).Ended;
        // Not awaited, so the caller goes on while the bubble still grows and the sound starts
        // along with it.
        Bubble.ScaleTo(1, 0.3f, Ease.OutBack).AddTCollector(Collector);
        _api.Audio.PlaySoundBubble();
    }

    public async Task ChangeBubbleText(string text)
    {
        // Waits until the bubble has shrunk to zero, so that the words change while nobody can see
        // them.
        await Bubble.ScaleTo(0, 0.2f, Ease.InBack).AddTCollector(Collector).Ended;
        bubbleText.Text = text;
        _api.Audio.PlaySoundBubble();
        await Bubble.ScaleTo(1, 0.3f, Ease.InBack).AddTCollector(Collector).Ended;
    }

    public void UpdateDaskAnimation() => _api.UpdateDaskAnimation(Animation);

    protected override void OnWake()
    {
        base.OnWake();
        // Must be read before the shift below, or the hero would later slide to the hidden place
        // instead of his resting one.
        _originalPosition = Character.AnchoredPosition;
        Bubble.LocalScale = Vector3.Zero;
        // Only Y moves: a resting Y of 40 becomes -460.
        Character.AnchoredPosition = _originalPosition with { Y = _originalPosition.Y + HiddenOffset };
    }

    protected override void FillInternal(TaskWaiter waiter)
    {
        Subscribe(_dynamicData.Environment[PropertyType.Home].CurrentID, () => ShowHome().Forget("showing the home"));
        // The first load is handed to the waiter, while loads after a change of home run
        // unawaited.
        waiter.Add(ShowHome());
        LateUpdateReaction(UpdateDaskAnimation);
        LateFrameBind(_dynamicData.Environment[PropertyType.Clothes].CurrentID);
        LateFrameBind(_dynamicData.PlayerInfo.GrowOldState);
    }

    private Task<IDisposable?> ShowHome() =>
        _api.Services.Sprites.SetHomeOnMainScreen(home, _dynamicData.Environment[PropertyType.Home].Current.Key);
}
