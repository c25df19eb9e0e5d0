namespace Tovlin.Tutorials;

/// <content>The finger that shows where to tap, and the waits for a tap.</content>
public sealed partial class FtueHub
{
    private const float FingerScale = 0.9f;
    private const string GoalButton = "mainwindow_b_mini_goal";

    private bool IsFingerShown => _dynamic.UI.TapFinger is { Object.ActiveSelf: true };

    /// <summary>The marker of that id, seen or not.</summary>
    public static TutorialTarget? FindTutorialTarget(string id) =>
        World.Current.Registry.FindAll<TutorialTarget>(includeInactive: true).Find(target => target.TutorialId == id);

    public static T? FindTutorialTarget<T>(string id)
        where T : Component => FindTutorialTarget(id)?.Get<T>();

    /// <summary>Ends when any key, button or touch is held.</summary>
    public Task AnyClick() => _api.Input.AnyTouch();

    /// <summary>Points at a marker until it is tapped.</summary>
    public void ShowFinger(string tutorialID)
    {
        if (FindTutorialTarget(tutorialID) is { } marker)
            ShowFinger(marker.Object);
    }

    public void HideFinger() => _ui.HideFinger();

    public Task ShowFingerWaitTap(string tutorialID) => ShowFingerWaitTap(Marked(tutorialID));

    public Task ShowFingerWaitTap(SceneObject target)
    {
        ShowFinger(target);

        // There is one finger for all. When whoever has borrowed it is done, it comes back.
        return WaitForTapOn(target, meanwhile: () =>
        {
            if (!IsFingerShown && target.IsActive)
                ShowFinger(target);
        });
    }

    public Task WaitForTapNoFinger(string tutorialID) => WaitForTapOn(Marked(tutorialID), meanwhile: null);

    /// <summary>A tap anywhere.</summary>
    public Task WaitForTap() => _services.FtueWindow.WaitForTap();

    public void ActivateTap() => _services.FtueFlyersWindow.ActivateTapArea();

    public void DeActivateTap() => _services.FtueFlyersWindow.DeActivateTapArea();

    /// <summary>After a while, and only when the finger has nothing else to show, points at what to do next.</summary>
    public void FingerOnGoal()
    {
        if (_triggerService.IsActivated(GameTriggers.TutorialCompleted))
            PointAtGoalLater().Forget("pointing at the goal");
    }

    private static SceneObject Marked(string id) =>
        FindTutorialTarget(id)?.Object ?? throw new InvalidOperationException($"No view has the marker {id}");

    private void ShowFinger(SceneObject target)
    {
        if (target.Get<Button>() is { } button)
            _ui.ShowFinger(button, FingerScale);
        if (target.Get<UiTapArea>() is { } area)
            _ui.ShowFinger(area, FingerScale);
    }

    private async Task WaitForTapOn(SceneObject target, Action? meanwhile)
    {
        var (button, area) = (target.Get<Button>(), target.Get<UiTapArea>());
        if (button is null && area is null)
            throw new InvalidOperationException($"Nobody can tap {target.Name}");
        var tap = false;

        // Among the listeners of the template, because the others go when the view is filled anew.
        button?.SceneClicked += OnTap;
        area?.OnClick += OnTap;
        try
        {
            await Until(IsOver);
        }
        finally
        {
            button?.SceneClicked -= OnTap;
            area?.OnClick -= OnTap;
        }

        void OnTap() => tap = true;

        bool IsOver()
        {
            if (tap || !target.Exists())
                return true;
            meanwhile?.Invoke();
            return false;
        }
    }

    private async Task PointAtGoalLater()
    {
        var delay = _static.GeneralSettings.FingerOnGoalDelaySec * 1000;
        await Wait(delay);
        for (var more = 0; more < 2 && IsFingerShown; more++)
            await Wait(delay);
        if (!IsFingerShown)
            ShowFinger(GoalButton);
    }
}
