using R3;

namespace Tovlin.Tutorials;

/// <content>The finger that shows where to tap, and what the scenes wait for.</content>
public sealed partial class FtueHub
{
    private const float FingerScale = 0.9f;

    /// <summary>Seconds until a player who does nothing is shown the same goal again.</summary>
    private const int RemindSeconds = 60;

    private const int GoalSeconds = 15;

    private int _quietSeconds;
    private (GoalEntity?, GoalStatus) _shown;

    private bool IsFingerShown => _dynamic.UI.TapFinger is { Object.ActiveSelf: true };

    public bool IsOnMainScreen() => !_dynamic.UI.OpenedViewTypesList.Overlaps(WaitMainScreenTypes);

    public Task WaitMainScreen() => Flow.Until(IsOnMainScreen);

    /// <summary>The page is open, on top or not.</summary>
    public bool IsOpened(ViewType type) => _dynamic.UI.OpenedViewTypesList.Contains(type);

    /// <summary>Points at a button until it is tapped, or until it is no longer needed.</summary>
    public async Task ShowFingerWaitTap(Button target, Func<bool> isDone)
    {
        await Flow.While(() => IsFingerShown && !isDone());
        var isTapped = false;
        target.SceneClicked += Tap;
        while (!isTapped && !isDone() && target.Exists())
        {
            // Others may borrow the finger for a moment.
            _api.Ui.ShowFingerRaw(target.Placement, FingerScale);
            await Flow.While(() => IsFingerShown && !isTapped && !isDone());
        }

        target.SceneClicked -= Tap;
        if (!isTapped)
            _api.Ui.ResetFinger();

        // At once: what the tap does may need the finger.
        void Tap()
        {
            isTapped = true;
            _api.Ui.ResetFinger();
        }
    }

    /// <summary>After a while, and only when the finger has nothing else to show, points at what to do next.</summary>
    public void FingerOnGoal()
    {
        if (_triggerService.IsActivated(GameTriggers.TutorialCompleted))
            PointAtGoalLater().Forget("pointing at the goal");
    }

    private async Task PointAtGoalLater()
    {
        var delay = _context.StaticData.GeneralSettings.FingerOnGoalDelaySec * 1000;
        await Flow.Delay(delay);
        for (var more = 0; more < 2 && IsFingerShown; more++)
            await Flow.Delay(delay);
        PointAtGoal();
    }

    private void PointAtGoal()
    {
        if (IsFingerShown || View?.MiniGoal.GetInChildren<Button>() is not { } goal)
            return;
        var end = Time.Elapsed + GoalSeconds;
        ShowFingerWaitTap(goal, () => Time.Elapsed > end).Forget("pointing at the goal");
    }

    /// <summary>In the first minutes nobody is left alone: who does nothing for a while is shown what comes next.</summary>
    private void FollowGoals()
    {
        _context.Events.Lifecycle.OnUpdate.Subscribe(_ => _quietSeconds = World.Current.Input.IsAnythingHeld ? 0 : _quietSeconds);
        _context.Events.Lifecycle.OnSecondTick.Subscribe(_ => Remind());
    }

    private void Remind()
    {
        if (_dynamic.Goal.Goal is not { } goal || !IsBeginner() || !IsFree() || IsFingerShown || !_welcome.IsCompleted)
        {
            _quietSeconds = 0;
            return;
        }

        var next = (goal, goal.Status);
        if (++_quietSeconds < (_shown == next ? RemindSeconds : _context.StaticData.GeneralSettings.FingerOnGoalDelaySec))
            return;
        _shown = next;
        PointAtGoal();
    }

    private bool IsBeginner()
    {
        var last = _context.StaticData.GeneralSettings.FtueFingerUntilGoal;
        return _ftueDynamic.Completed && _dynamic.Goal.GoalIndex < _context.StaticData.GoalPrototype.List.FindIndex(row => row.ID == last);
    }

    /// <summary>Nothing lies over the main screen, and it can be tapped.</summary>
    private bool IsFree() => _api.Ui.IsMainScreen && IsOnMainScreen() && _dynamic.Input.Enable;
}
