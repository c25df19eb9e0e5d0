using System.Collections;

namespace Tovlin.Tutorials.Views;

/// <summary>
/// The view of all tutorials in this game. It can let the hero say the text, and offers to skip the tutorial after a while.
/// </summary>
public sealed class TVTutorialView : TutorialView
{
    private const string PersonalAnchor = "personalBubble";
    private const float PersonalTextWidth = 646;
    private const float TextWidth = 775;
    private const double SkipSeconds = 15;

    [Wired]
    private UIButton _skipTutorial = null!;

    private Services _services = null!;
    private bool _completed;
    private SceneObject? _daskOver;
    private Group? _hiddenDask;

    /// <summary>Changes only the width.</summary>
    public static void SetWidth(Placement element, float width)
    {
        element.SetSize(new(width, element.Height));
        element.Object.Get<LayoutItem>()?.PreferredWidth = width;
    }

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _services = context.Services;
        (Bubble as TVTutorialActor)?.Setup();
        _skipTutorial.Deactivate();
        BindClick(_skipTutorial, _services.Tutorial.SkipTutorial);
        DelayedShowSkip().Forget("showing the skip button of a tutorial");
    }

    public override IEnumerator FillAsync(TutorialStepPrototype data)
    {
        _services.Analytic.LogTutorialStep(data.Id);
        yield return base.FillAsync(data);
        SetWidth(Bubble.Text.Placement, data.PersonalBubble ? PersonalTextWidth : TextWidth);
        if (!data.PersonalBubble)
            yield break;
        AddDask();
        Bubble.Disabled += HideDask;
        (Bubble as TVTutorialActor)?.LeaveWordsToHero();
        SetParent(AnchorsView.GetTransform(PersonalAnchor), Bubble.Placement);
    }

    public override IEnumerator OnHide()
    {
        _completed = true;
        return base.OnHide();
    }

    public async Task DelayedShowSkip()
    {
        _completed = false;
        var deadline = Time.Elapsed + SkipSeconds;
        while (!_completed && Time.Elapsed < deadline)
            await Flow.Delay(100);
        if (!_completed)
            _skipTutorial.Activate();
    }

    /// <summary>Shows a copy of the hero above the shadow, exactly at his position. Returns null if he isn't visible.</summary>
    public SceneObject? AddDask()
    {
        if (World.Root.FindTagged("Player") is not { IsActive: true } hero)
            return null;
        _daskOver ??= World.Views.Copy(hero, AnchorsView.GetTransform(PersonalAnchor).Object);
        _daskOver.Tag = "";
        _daskOver.Placement.LocalScale = hero.Placement.LocalScale;
        _daskOver.Placement.Position = hero.Placement.Position with { Z = 0 };

        // The copy has the default appearance, so it must be updated.
        if (_daskOver.Get<DaskAnimationController>() is { } figure)
            _api.UpdateDaskAnimation(figure);

        // Hides the hero himself, because otherwise his arms could be visible behind the copy.
        _hiddenDask = hero.GetOrAdd<Group>();
        _hiddenDask.SetAlpha(0);
        return _daskOver;
    }

    public void HideDask()
    {
        _daskOver.Deactivate();
        if (_hiddenDask.Exists())
            _hiddenDask.SetAlpha(1);
        _hiddenDask = null;
    }

    protected override IEnumerator FillImpl(TutorialStepPrototype step)
    {
        ApplyButton.Object.SetActive(step.HasApplyButton);
        return base.FillImpl(step);
    }
}
