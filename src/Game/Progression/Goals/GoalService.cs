using System.Globalization;
using R3;

namespace Tovlin.Progression.Goals;

/// <summary>The chain of goals: one at a time, in the order of their table. A new life begins with the first one again.</summary>
public sealed partial class GoalService : IService
{
    private const float PulseScale = 1.2f;
    private const float PulseTime = 0.25f;
    private const float FingerSeconds = 1.3f;

    /// <summary>So long the hand takes to press a door once.</summary>
    private const float PressSeconds = 0.7f;
    private const int PointingTimes = 3;
    private const int PointingPauseMs = 300;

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

    /// <summary>The next job, and all that has to be bought for it.</summary>
    public Purchase? NextJob => _context.Services.Work.GetNextWork() is { } next
        ? new(next.Title, _context.Services.Requirements.PriceOfWayTo(next), next.Key, PropertyType.Work, next.Level)
        : null;

    private List<GoalPrototype> Table => _context.StaticData.GoalPrototype.List;

    /// <summary>It is reached, and the chain still stands on it.</summary>
    public bool CanClaim(GoalEntity goal) => goal.Status == GoalStatus.Completed && goal == _dynamic.Goal;

    /// <summary>Moves on from a goal that is reached. What it pays is the caller's business.</summary>
    public void Claim(GoalEntity goal)
    {
        if (!CanClaim(goal))
            return;

        // The chain moves before anybody hears of it: a listener that saves must not keep a goal that is paid already.
        MoveTo(_dynamic.GoalIndex + 1);
        _events.GoalCompleted.OnNext(Unit.Default);
        Begin();
        GrantStartRewards(_dynamic.Goal?.Prototype);
    }

    /// <summary>What he can't pay for yet: what the present goal asks for, or else his next job.</summary>
    /// <param name="price">Of something that he buys now.</param>
    public Purchase? SavesFor(double price = 0)
    {
        var money = _context.DynamicData.Currency.Money.Value - price;
        return _context.DynamicData.Ftue.Completed
            ? new[] { _dynamic.Goal?.ProgressManager?.ToBuy, NextJob }.FirstOrDefault(thing => thing?.Price > money)
            : null;
    }

    /// <summary>Reached before their turn: they pay as soon as the present goal has paid.</summary>
    public IEnumerable<GoalPrototype> WaitingBehind() => Table.Skip(_dynamic.GoalIndex + 1).TakeWhile(IsReached);

    public void Reset() => ChangeGoal(0);

    /// <summary>Jumps to a goal; to the first one when there is none of that id.</summary>
    public void SetGoal(string id) => ChangeGoal(Math.Max(0, Table.FindIndex(row => row.ID == id)));

    public void SkipFtue(string id) => SetGoal(id);

    /// <summary>The goal stops following the game.</summary>
    public void ClearGoal(GoalEntity? goal) => goal?.ProgressManager?.Clear();

    /// <param name="goal">The present one; listeners find it in the data.</param>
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
    /// Leads the player to where he can go on with the goal: the hand presses the door, and it opens. In the first minutes each goal is a
    /// step of the story, and he presses its door himself.
    /// </summary>
    public void GoToGoalTarget(GoalEntity goal)
    {
        if (goal.ProgressManager is StoryEndId { Story: var story })
            _api.Executor.AddToQueue(() => _api.Story.HardShow(story));
        else if (goal.ProgressManager is { } manager)
            (_context.DynamicData.Ftue.Completed ? Lead(manager.NextStep) : Higlight(manager.Target)).Forget("leading to a goal's place");
    }

    private bool IsReached(GoalPrototype row)
    {
        var goal = CreateGoal(row, GoalStatus.Active);
        ClearGoal(goal);
        return row.Category == CategoryType.Simple && goal.Progress.ProgressRatio >= 1;
    }

    private void GrantStartRewards(GoalPrototype? row)
    {
        if (row is { OnStart.Count: > 0 })
            _context.Services.Reward.GrantScoped(row.OnStart, new("quests", row.ID));
    }

    private async Task Lead(GoalStep step)
    {
        if (await PointAt(step.Place, PressSeconds) && !_api.Story.HasVisitor)
            _context.Services.MainScreenService.View?.Enter(step);
    }

    /// <summary>Once is soon overlooked.</summary>
    private async Task Higlight(GoalTarget target)
    {
        for (var times = 0; times < PointingTimes && await PointAt(target, FingerSeconds); times++)
            await Flow.Delay(PointingPauseMs);
    }

    /// <summary>Returns whether the player is still looking for it.</summary>
    private async Task<bool> PointAt(GoalTarget target, float seconds)
    {
        if (_context.Services.MainScreenService.FindGoalTarget(target) is not { } place)
            return false;
        place.StopAnimations();
        place.LocalScale = new(1);
        place.ScaleTo(PulseScale, PulseTime).ThereAndBack(2);
        _api.Ui.ShowFingerRaw(place, 0.6f);
        var finger = _context.DynamicData.UI.TapFinger;
        var (turn, end) = (finger?.Turn, Time.Elapsed + seconds);
        await Flow.Until(() => Time.Elapsed > end || !_api.Ui.IsMainScreen);

        // Somebody else may be pointing with it by now.
        if (finger?.Turn != turn)
            return false;
        _api.Ui.HideFinger();
        return _api.Ui.IsMainScreen;
    }

    private void ChangeGoal(int index)
    {
        MoveTo(index);
        Begin();
    }

    private void MoveTo(int index)
    {
        ClearGoal(_dynamic.Goal);
        (_dynamic.GoalIndex, _dynamic.Goal) = (index, index < Table.Count ? CreateGoal(Table[index], GoalStatus.Active) : null);
    }

    /// <summary>Tells of the goal. One that asks for what is there already is ready at once.</summary>
    private void Begin()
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

    /// <summary>None when the condition is missing or unknown. The chain ends at such a row, until the table is mended.</summary>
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
        var index = PlaceOf(saved);

        // Behind the last goal, or where another one stands now: what was done for the old one says nothing about it.
        if (index >= Table.Count || (saved.Id.Length > 0 && saved.Id != Table[index].ID))
        {
            ChangeGoal(index);
            return;
        }

        ClearGoal(_dynamic.Goal);
        var goal = CreateGoal(Table[index], saved.Status);
        (_dynamic.GoalIndex, _dynamic.Goal) = (index, goal);

        // The first goal begins with what the player has.
        if (index > 0)
        {
            (goal.Progress.Start, goal.Progress.Current, goal.Progress.End) =
                (saved.ProgressStart, saved.ProgressCurrent, saved.ProgressEnd);
            goal.ProgressManager?.UpdateProgress();
        }

        Begin();
    }

    private int PlaceOf(GoalPersistentContainer saved)
    {
        if (Table.FindIndex(row => row.ID == saved.Id) is >= 0 and var place)
            return place;
        if (saved.Id.Length > 0)
            return Math.Min(saved.Index, Table.Count);
        var known = Table.FindAll(row => !row.IsLater);
        return saved.Index < known.Count ? Table.IndexOf(known[saved.Index]) : Table.Count;
    }

    private void OnSave(PersistentData data)
    {
        (data.Goal.Index, data.Goal.Id) = (_dynamic.GoalIndex, _dynamic.Goal?.Prototype.ID ?? "");
        if (_dynamic.Goal is not { } goal)
            return;
        data.Goal.Status = goal.Status;
        data.Goal.ProgressStart = goal.Progress.Start;
        data.Goal.ProgressCurrent = goal.Progress.Current;
        data.Goal.ProgressEnd = goal.Progress.End;
    }
}
