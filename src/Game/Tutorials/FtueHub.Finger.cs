namespace Tovlin.Tutorials;

/// <content>The finger that shows where to tap, and the waits for a tap.</content>
public sealed partial class FtueHub
{
    private const float FingerScale = 0.9f;
    private const string GoalButton = "mainwindow_b_mini_goal";
    private const double PointSeconds = 15;
    private const double RestSeconds = 45;
    private const double PatienceSeconds = 8;
    private const double BeginnersPatienceSeconds = 3;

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

    public Task ShowFingerWaitTap(SceneObject target) => PointUntilTapped(target, static () => false);

    public Task WaitForTapNoFinger(string tutorialID) => WaitForTapOn(Marked(tutorialID), static () => false);

    /// <param name="target">What to tap.</param>
    /// <param name="isNeedless">He has found another way.</param>
    private async Task PointUntilTapped(SceneObject target, Func<bool> isNeedless)
    {
        ShowFinger(target);
        var (turn, begin) = (_dynamic.UI.TapFinger?.Turn, Time.Elapsed);

        // There is one finger for all. When whoever has borrowed it is done, it comes back.
        await WaitForTapOn(target, () =>
        {
            if (isNeedless())
                return true;

            // Nobody has seen it beside a guest.
            if (_api.Story.HasVisitor)
                begin = Time.Elapsed;
            if (IsResting(Time.Elapsed - begin))
            {
                HideFingerOf(turn);
            }
            else if (!IsFingerShown && target.IsActive)
            {
                ShowFinger(target);
                turn = _dynamic.UI.TapFinger?.Turn;
            }

            return false;
        });
        if (isNeedless())
            HideFingerOf(turn);
    }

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

    /// <summary>
    /// Once the opening is over a player may have other plans, and a finger that never goes is in his way. Nor does it lie over a guest.
    /// </summary>
    private bool IsResting(double seconds) =>
        _triggerService.IsActivated(GameTriggers.TutorialCompleted)
            && (seconds % (PointSeconds + RestSeconds) > PointSeconds || _api.Story.HasVisitor);

    /// <summary>Leaves it to who has borrowed it since.</summary>
    private void HideFingerOf(int? turn)
    {
        if (IsFingerShown && _dynamic.UI.TapFinger?.Turn == turn)
            HideFinger();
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

    private async Task WaitForTapOn(SceneObject target, Func<bool> isNeedless)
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

        bool IsOver() => tap || !target.Exists() || isNeedless();
    }

    /// <summary>
    /// Whoever stands still although something waits for his tap is shown it: a reward that is ready, and in his first minutes also where
    /// he gets what the goal asks for. The next life begins this anew.
    /// </summary>
    private async Task HelpWhoHesitates()
    {
        Placement? deed = null;
        var since = Time.Elapsed;
        while (true)
        {
            await Until(IsPatienceOver);
            _ui.ShowFingerRaw(deed!, FingerScale);
            var (turn, end) = (_dynamic.UI.TapFinger?.Turn, Time.Elapsed + PointSeconds);
            await Until(() => Time.Elapsed >= end || _dynamic.UI.TapFinger?.Turn != turn || !IsStandingStill() || NextDeed() != deed);
            HideFingerOf(turn);
            since = Time.Elapsed < end || !_dynamic.Ftue.Completed ? Time.Elapsed : Time.Elapsed + RestSeconds;
        }

        bool IsPatienceOver()
        {
            var next = IsFingerShown || !IsStandingStill() ? null : NextDeed();
            if (next is null || next != deed)
                since = Math.Max(since, Time.Elapsed);
            deed = next;
            return deed is not null && Time.Elapsed - since >= (_dynamic.Ftue.Completed ? PatienceSeconds : BeginnersPatienceSeconds);
        }
    }

    private bool IsStandingStill() =>
        !World.Current.Input.IsAnythingHeld && (_dynamic.Ftue.Completed ? IsFree : _ui.IsMainScreen && _isHisTurn);

    /// <summary>None while the goal isn't in sight.</summary>
    private Placement? NextDeed() => _dynamic.Goal.Goal switch
    {
        _ when !View.MiniGoal.IsActive => null,
        { IsReadyToClaim: true } => FindTutorialTarget(GoalButton)?.Placement,
        { Status: GoalStatus.Active, ProgressManager: { } manager } when !_dynamic.Ftue.Completed =>
            _services.MainScreenService.FindGoalTarget(manager.Target),
        _ => null,
    };

    /// <summary>He learns already what the goal asks for, and a tap on it would bring nothing.</summary>
    private bool IsUnderWay(GoalEntity? goal) =>
        goal is { Status: GoalStatus.Active, ProgressManager.Target: GoalTarget.Education }
            && _dynamic.Education.State == EducationState.Active;

    private async Task PointAtGoalLater()
    {
        var delay = _static.GeneralSettings.FingerOnGoalDelaySec * 1000;
        await Wait(delay);
        for (var more = 0; more < 2 && IsFingerShown; more++)
            await Wait(delay);
        var goal = _dynamic.Goal.Goal;
        await Until(() => !IsUnderWay(goal) || _dynamic.Goal.Goal != goal);
        if (IsFingerShown || _dynamic.Goal.Goal != goal)
            return;
        ShowFinger(GoalButton);
        var (turn, begin) = (_dynamic.UI.TapFinger?.Turn, Time.Elapsed);
        await Until(() => IsResting(Time.Elapsed - begin));
        HideFingerOf(turn);
    }
}
