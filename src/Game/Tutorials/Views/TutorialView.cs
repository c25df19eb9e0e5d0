using System.Collections;

namespace Tovlin.Tutorials.Views;

/// <summary>The view of a step: a shadow over the game, the targets above it, a speech bubble and a button to continue.</summary>
public class TutorialView : TutorialViewBase
{
    /// <summary>
    /// The distance between the bubble and the button. The button moves with the bubble, so that both leave the same area free.
    /// </summary>
    private const float ButtonBelowBubble = 270;

    public UIButton ApplyButton = null!;
    public Group FadeGroup = null!;
    public AnchorsView AnchorsView = null!;

    /// <summary>Shows a blurred picture of the screen.</summary>
    public Image Bg = null!;
    public Graphic ShadowBg = null!;

    protected GameApi _api = null!;

    public static void SetParent(Placement parent, Placement element)
    {
        element.Object.SetParent(parent.Object);
        element.Reset();
    }

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _api = api;
    }

    public override IEnumerator FillAsync(TutorialStepPrototype data)
    {
        FadeGroup.Alpha = 1;
        yield return base.FillAsync(data);
        var anchor = AnchorsView.GetTransform(data.AnchorType);
        SetParent(anchor, Bubble.Placement);
        ApplyButton.Placement.AnchoredPosition = anchor.AnchoredPosition with { Y = anchor.AnchoredPosition.Y - ButtonBelowBubble };
        Bg.Color = Color.White.WithAlpha(0);
        BlockImage.Object.SetActive(data.HasBlock || data.HasApplyButton);
        if (data is { HasBlock: true, BlockAndWait: > 0 })
            yield return Pause.Seconds(data.BlockAndWait);
        ApplyButton.Object.SetActive(data.HasApplyButton);
        if (data.HasBlur)
            yield return Blur();
        ShadowBg.Color = Shadow.WithAlpha(0);
        if (data.HasShadow)
            ShadowBg.ColorTo(Shadow, 0.4f);
        BindClick(ApplyButton, Report);
        World.Routines.Start(FillImpl(data));
    }

    /// <summary>Hides the view. Can be called twice, because both the step and the service do it.</summary>
    public override IEnumerator OnHide()
    {
        Bubble.Deactivate();
        if (Object.IsActive)
            yield return FadeGroup.FadeTo(0, 0.125f);
        this.Deactivate();
        yield return DropClone();
    }

    /// <summary>Moves the targets back; the rest of the view stays.</summary>
    public void ResetClone() => _clone.OrNull()?.Reset();

    protected virtual IEnumerator FillImpl(TutorialStepPrototype step)
    {
        Bubble.Object.SetActive(step.BodyText.Length > 0);
        if (step.BodyText.Length > 0)
        {
            Bubble.ShowText(step.BodyText, step.HeaderText);
            _api.Audio.PlaySoundBubble();
        }

        if (step.HighlighterType != HighlightTypeEnum.none)
        {
            yield return MakeClone().FillAsync(step);
        }
        else if (!step.HasApplyButton)
        {
            yield return Pause.Seconds(step.DelayAfterText);
            Report();
        }
    }

    protected override void OnEnabled() => Bg.Color = Color.White.WithAlpha(0);

    protected override void OnDisabled() => Collector.Clear();

    private IEnumerator Blur()
    {
        if (Singleton.Get<Singleton_ScreenBlur>().OrNull() is { } blur)
        {
            var isTaken = false;
            blur.RequestUpdate(() => isTaken = true, Singleton_ScreenBlur.ProcessCommand.Blur, updateBackground: true);
            yield return Pause.Until(() => isTaken);
            Bg.Material = Singleton_ScreenBlur.CreateMaterial();
        }

        Bg.FadeTo(1, 0.25f);
    }
}
