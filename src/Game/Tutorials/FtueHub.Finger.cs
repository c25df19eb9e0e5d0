namespace Tovlin.Tutorials;

/// <content>The finger that shows where to tap, and waiting for taps.</content>
public sealed partial class FtueHub
{
    private const float FingerScale = 0.9f;
    private const string GoalButton = "mainwindow_b_mini_goal";

    private bool IsFingerShown => _dynamic.UI.TapFinger is { Object.ActiveSelf: true };

    /// <summary>Finds the target with this id, also if it is hidden.</summary>
    public static TutorialTarget? FindTutorialTarget(string id) =>
        World.Current.Registry.FindAll<TutorialTarget>(includeInactive: true).Find(target => target.TutorialId == id);

    public static T? FindTutorialTarget<T>(string id)
        where T : Component => FindTutorialTarget(id)?.Get<T>();

    /// <summary>Ends when the player presses any key or button or touches the screen.</summary>
    public Task AnyClick() => _api.Input.AnyTouch();

    /// <summary>Points at the target until the player taps it.</summary>
    public void ShowFinger(string tutorialID)
    {
        if (FindTutorialTarget(tutorialID) is { } marker)
            ShowFinger(marker.Object);
    }

    public void HideFinger() => _ui.HideFinger();

    public Task ShowFingerWaitTap(string tutorialID) => ShowFingerWaitTap(TargetObject(tutorialID));

    public Task ShowFingerWaitTap(SceneObject target)
    {
        ShowFinger(target);

        // Other parts of the game use the same finger. When they hide it, it returns to this target.
        return WaitForTapOn(target, meanwhile: () =>
        {
            if (!IsFingerShown && target.IsActive)
                ShowFinger(target);
        });
    }

    public Task WaitForTapNoFinger(string tutorialID) => WaitForTapOn(TargetObject(tutorialID), meanwhile: null);

    /// <summary>Ends when the player taps anywhere.</summary>
    public Task WaitForTap() => _services.FtueWindow.WaitForTap();

    /// <summary>Lets the player hand out flyers by tapping, and starts the next scene in the street.</summary>
    public void ActivateTap() => _services.FtueFlyersWindow.ActivateTapArea();

    /// <summary>Ends handing out flyers by tapping.</summary>
    public void DeActivateTap() => _services.FtueFlyersWindow.DeActivateTapArea();

    /// <summary>Points at the present goal after a while. Waits longer if the finger is in use.</summary>
    public void FingerOnGoal()
    {
        if (_triggerService.IsActivated(GameTriggers.TutorialCompleted))
            PointAtGoalLater().Forget("pointing at the goal");
    }

    private static SceneObject TargetObject(string id) =>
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

        // SceneClicked, because the other listeners are removed whenever the view is filled again.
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
