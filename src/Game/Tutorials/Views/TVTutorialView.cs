using System.Collections;

namespace Tovlin.Tutorials.Views;

/// <summary>The view that the game's tutorials use. It lets the hero speak himself, and after a while offers a way out.</summary>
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

    /// <summary>Keeps the height.</summary>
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
        DelayedShowSkip().Forget("offering a way out of a tutorial");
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

    /// <summary>A double of the hero above the shade, just where he stands. None when he isn't there.</summary>
    public SceneObject? AddDask()
    {
        if (World.Root.FindTagged("Player") is not { IsActive: true } hero)
            return null;
        _daskOver ??= World.Views.Copy(hero, AnchorsView.GetTransform(PersonalAnchor).Object);
        _daskOver.Tag = "";
        _daskOver.Placement.LocalScale = hero.Placement.LocalScale;
        _daskOver.Placement.Position = hero.Placement.Position with { Z = 0 };

        // A copy comes as the template has it.
        if (_daskOver.Get<DaskAnimationController>() is { } figure)
            _api.UpdateDaskAnimation(figure);

        // He may be in the middle of a gesture, and his arms would show behind the double.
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
