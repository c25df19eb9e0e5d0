using System.Globalization;
using R3;

namespace Tovlin.Progression.Goals;

/// <summary>The chain of goals. The player has one at a time, in the order of the table. A new life begins with the first one.</summary>
public sealed partial class GoalService : IService
{
    private const float PulseScale = 1.2f;
    private const float PulseTime = 0.25f;
    private const int FingerMs = 1300;

    private readonly GameApi _api;
    private readonly Context _context;
    private readonly GoalContainer.Dynamic _dynamic;
    private readonly GoalContainer.Events _events;
    private readonly GoalsConditionFabric _conditions = new();

    public GoalService(GameApi api, Context context)
    {
        _api = api;
        _context = context;
        _dynamic = context.DynamicData.Goal;
        _events = context.Events.Goal;
        context.Events.SaveLoad.AfterDataLoaded += data => context.Events.SaveLoad.WhenAllLoaded(() => OnLoad(data));
        context.Events.SaveLoad.LoadAfterDeath += _ => context.Events.SaveLoad.WhenAllLoaded(() => ChangeGoal(0));
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    private List<GoalPrototype> Table => _context.StaticData.GoalPrototype.List;

    /// <summary>Whether this is the present goal and the player has reached it.</summary>
    public bool CanClaim(GoalEntity goal) => goal.Status == GoalStatus.Completed && goal == _dynamic.Goal;

    /// <summary>Goes on to the next goal if this one is reached. The caller pays the reward.</summary>
    public void Claim(GoalEntity goal)
    {
        if (!CanClaim(goal))
            return;

        // The chain moves on before the event: if a subscriber saves the game, the paid goal must not be in the save.
        MoveTo(_dynamic.GoalIndex + 1);
        _events.GoalCompleted.OnNext(Unit.Default);
        AnnounceGoal();
        GrantStartRewards(_dynamic.Goal?.Prototype);
    }

    public void Reset() => ChangeGoal(0);

    /// <summary>Jumps to the goal with this id, or to the first one if there is none.</summary>
    public void SetGoal(string id) => ChangeGoal(Math.Max(0, Table.FindIndex(row => row.ID == id)));

    public void SkipFtue(string id) => SetGoal(id);

    /// <summary>Stops counting the progress of the goal.</summary>
    public void ClearGoal(GoalEntity? goal) => goal?.ProgressManager?.Clear();

    /// <param name="goal">The present goal. Subscribers of the event read it from the data.</param>
    public void OnGoalProgress(GoalEntity goal)
    {
        _ = goal;
        _events.GoalsChanged.OnNext(Unit.Default);
    }

    public void OnGoalReady(GoalEntity goal)
    {
        _events.GoalReady.OnNext(Unit.Default);
        OnGoalProgress(goal);
    }

    /// <summary>
    /// Points at the place on the main screen where the player can work on the goal. If the goal is a story, shows that instead.
    /// </summary>
    public void GoToGoalTarget(GoalEntity goal)
    {
        if (goal.ProgressManager is StoryEndId { Story: var story })
            _api.Executor.AddToQueue(() => _api.Story.HardShow(story));
        else if (goal.ProgressManager is { } manager && _context.Services.MainScreenService.FindGoalTarget(manager.Target) is { } place)
            Higlight(place).Forget("pointing at the place of a goal");
    }

    private void GrantStartRewards(GoalPrototype? row)
    {
        if (row is { OnStart.Count: > 0 })
            _context.Services.Reward.GrantScoped(row.OnStart, new("quests", row.ID));
    }

    private async Task Higlight(Placement place)
    {
        place.StopAnimations();
        place.LocalScale = new(1);
        place.ScaleTo(PulseScale, PulseTime).ThereAndBack(2);
        _api.Ui.ShowFingerRaw(place, 0.6f);
        var finger = _context.DynamicData.UI.TapFinger;
        var turn = finger?.Turn;
        await Flow.Delay(FingerMs);

        // Another feature may have taken over the finger since.
        if (finger?.Turn == turn)
            _api.Ui.HideFinger();
    }

    private void ChangeGoal(int index)
    {
        MoveTo(index);
        AnnounceGoal();
    }

    private void MoveTo(int index)
    {
        ClearGoal(_dynamic.Goal);
        (_dynamic.GoalIndex, _dynamic.Goal) = (index, index < Table.Count ? CreateGoal(Table[index], GoalStatus.Active) : null);
    }

    /// <summary>Sends the events for a new goal. If the player has reached it already, it is completed at once.</summary>
    private void AnnounceGoal()
    {
        if (_dynamic.Goal is { Status: GoalStatus.Active, ProgressManager: { } manager })
            manager.OnProgress();
        else
            _events.GoalsChanged.OnNext(Unit.Default);
    }

    private GoalEntity CreateGoal(GoalPrototype row, GoalStatus status)
    {
        var goal = new GoalEntity(row, CreateProgressManager(row), status);
        if (goal.ProgressManager is not { } manager)
            return goal;
        manager.Init(_context, goal);
        manager.ResetTarget(Convert.ToString(row.Conditions[0].Value, CultureInfo.InvariantCulture)?.Trim() ?? "");
        manager.UpdateProgress();
        return goal;
    }

    /// <summary>Null if the condition is missing or unknown. The player can't reach such a goal, so the chain stops there.</summary>
    private BaseGoalProgressManager? CreateProgressManager(GoalPrototype row)
    {
        if (row.Conditions is not [var condition, ..])
        {
            Log.Error("Goal condition not found: " + row.ID);
            return null;
        }

        var manager = _conditions.Create(condition.Type);
        if (manager is null)
            Log.Error("have no goal condition " + condition.Type);
        return manager;
    }

    private void OnLoad(PersistentData data)
    {
        var saved = data.Goal;
        if (saved.Index >= Table.Count)
        {
            ChangeGoal(saved.Index);
            return;
        }

        ClearGoal(_dynamic.Goal);
        var goal = CreateGoal(Table[saved.Index], saved.Status);
        (_dynamic.GoalIndex, _dynamic.Goal) = (saved.Index, goal);

        // The first goal always counts from what the player has, not from the save.
        if (saved.Index > 0)
        {
            (goal.Progress.Start, goal.Progress.Current, goal.Progress.End) =
                (saved.ProgressStart, saved.ProgressCurrent, saved.ProgressEnd);
            goal.ProgressManager?.UpdateProgress();
        }

        AnnounceGoal();
    }

    private void OnSave(PersistentData data)
    {
        data.Goal.Index = _dynamic.GoalIndex;
        if (_dynamic.Goal is not { } goal)
            return;
        data.Goal.Status = goal.Status;
        data.Goal.ProgressStart = goal.Progress.Start;
        data.Goal.ProgressCurrent = goal.Progress.Current;
        data.Goal.ProgressEnd = goal.Progress.End;
    }
}
