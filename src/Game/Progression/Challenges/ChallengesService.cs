/*
 * Runs one challenge at a time, from its start to a failure or a claimed reward. StartDay builds
 * an ActiveChallenge from a table row and watches for job changes; these and the second tick lead
 * to CheckActive, which calls Fail or Complete. Complete only stores the rewards as pending, and
 * ClaimActiveChallengeReward hands them out and moves on to the next row. The progress lives in
 * _dynamic, which OnLoad fills and OnSave writes out. Subscriptions aren't saved, so WatchTargets
 * runs again before the game starts.
 */
using R3;

namespace Tovlin.Progression.Challenges;

/// <summary>
/// Challenges: the hero must reach a better job within a time limit. They come in the order of the table. No screen starts one yet.
/// </summary>
public sealed class ChallengesService : IService
{
    private readonly ChallengeTargetFabric _fabric = new();
    private readonly ChallengeContainer.Static _static;
    private readonly ChallengeContainer.Dynamic _dynamic;
    private readonly ChallengeContainer.Events _events;
    private readonly Context _context;
    /// <summary>
    /// The subscriptions for the targets of the present challenge; WatchTargets replaces them as a
    /// whole.
    /// </summary>
    private readonly CompositeDisposable _targetWatches = [];
    private readonly RewardService _rewardService;
    private readonly GameApi _api;

    public ChallengesService(GameApi api, Context context, RewardService rewardService)
    {
        (_api, _context, _rewardService) = (api, context, rewardService);
        _static = context.StaticData.Challenges;
        _dynamic = context.DynamicData.Challenges;
        _events = context.Events.Challenges;
        context.Events.Lifecycle.OnSecondTick.Subscribe(_ => OnSecond());
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.SaveLoad.BeforeGameStart += WatchTargets;
    }

    /// <summary>
    /// Unix time in UTC, so a change of time zone doesn't move a deadline.
    /// </summary>
    private static long Now => GameClock.UtcNow.GetUnixTime();

    private List<ChallengePrototype> Rows => _static.ChallengePrototypes.List;

    /// <summary>
    /// The day is an index into Rows, counted from 0. An index outside the table changes nothing.
    /// </summary>
    public void StartDay(int day)
    {
        if (GetChallenge(day) is not { } challenge)
            return;
        challenge.State = EChallengeState.Active;
        _dynamic.CurrentDay = day;
        _dynamic.ActiveChallenge = challenge;
        // Must follow the lines above, because WatchTargets reads the challenge from _dynamic and
        // ignores it unless it is Active.
        WatchTargets();
        _events.ActiveChallenge.OnNext(challenge);
        _events.OnChallengeStateChanged.OnNext(EChallengeState.Active);
        _context.Services.Analytic.OnChallengesStart(day);
    }

    /// <summary>The challenge of this day as if it began now; null if the table has no such day.</summary>
    public ActiveChallenge? GetChallenge(int day) => Rows.ByIndexOrDefault(day) is not { } row ? null : new()
    {
        PrototypeId = row.ID,
        Prototype = row,
        StartTime = Now,
        EndTime = Now + row.Duration,
        Targets = [.. row.Targets.Select(CreateTarget).OfType<ChallengeTargetBase>()],
    };

    /// <summary>
    /// Null for a kind of target that the fabric doesn't support; GetChallenge drops these from its
    /// list.
    /// </summary>
    public ChallengeTargetBase? CreateTarget(ChallengeTargetPrototype record) =>
        _fabric.CreateTargetFromPrototype(_context, _fabric.Create(record));

    /// <summary>
    /// Also moves on to the next day and starts the cooldown when no rewards are pending.
    /// </summary>
    public void ClaimActiveChallengeReward()
    {
        _dynamic.ActiveChallenge = null;
        if (_dynamic.PendingRewards is { Count: > 0 } rewards)
        {
            // Emptied before the rewards are applied, so that a call made meanwhile can't hand
            // them out twice.
            _dynamic.PendingRewards = [];
            _api.Reward.ApplyChallegesReward(_dynamic.CurrentDay, rewards);
        }

        // Changes only after the rewards were applied under the old day. With 3 rows, day 1 leads
        // to 2, and day 2 leads back to 0.
        _dynamic.CurrentDay = _dynamic.CurrentDay + 1 < Rows.Count ? _dynamic.CurrentDay + 1 : 0;
        _events.CurrentDay.OnNext(_dynamic.CurrentDay);
        BeginCooldown();
        _events.OnRewardsChanged.OnNext(default);
    }

    /// <summary>The reward to show for the present challenge; null if it has none.</summary>
    public IReward? CreateRewardForCurrentChallange()
    {
        if (Rows.ByIndexOrDefault(_dynamic.CurrentDay) is not { } today)
            return null;
        // Rewards already earned come first, then those of the running challenge, then those of
        // the current row. Only the first of the list is shown.
        var rewards = _dynamic.IsHavePendingRewards ? _dynamic.PendingRewards : (_dynamic.ActiveChallenge?.Prototype ?? today).Rewards;
        return rewards is [var first, ..] ? _rewardService.CreateReward(first) : null;
    }

    /// <summary>The task as text. Only challenges for a job have one; for others it is null.</summary>
    public string? FormatString(ActiveChallenge challenge)
    {
        if (challenge.Targets is not [ChallengeWorkTarget target, ..])
            return null;
        // A Duration of 600 gives 10 minutes. Prototype is null if the row of a loaded challenge
        // has left the table; the saved times then give the length.
        var minutes = (challenge.Prototype?.Duration ?? challenge.EndTime - challenge.StartTime) / 60;
        // The job is named only if it is the single one of its level; otherwise the text gives the
        // level.
        return _context.StaticData.Work.Repository.List.FindAll(job => job.Level == target.WorkLevel) is [var only]
            ? Text("challenges.task.work.one", Text(only.Title), minutes)
            : Text("challenges.task.work.level", target.WorkLevel, minutes);
    }

    /// <summary>
    /// Finds an expired deadline even if no job change comes. Outside an active game cycle neither
    /// the unlocking nor the deadline is checked.
    /// </summary>
    private void OnSecond()
    {
        if (!_context.DynamicData.GameApi.IsGameCycleActive)
            return;
        // Only ever switches challenges on; the flag is saved, so it outlasts the session.
        if (_context.DynamicData.GameTrigger.IsActivate(GameTriggers.ChallangeUnlocked))
            _dynamic.IsChallengesEnabled.Value = true;
        CheckActive();
    }

    private void WatchTargets()
    {
        // Comes before the check of the state, so that old subscriptions go even if no challenge
        // is active. Clear disposes them but leaves the collection usable, which Dispose would
        // not.
        _targetWatches.Clear();
        if (_dynamic.ActiveChallenge is not { State: EChallengeState.Active } challenge)
            return;
        foreach (var target in challenge.Targets.OfType<ChallengeWorkTarget>())
        {
            // A null job fails this comparison, so having no job never reaches a target.
            _targetWatches.Add(_context.Events.Work.OnWorkChanged.Where(job => job?.Level >= target.WorkLevel).Subscribe(_ =>
            {
                target.IsReached = true;
                // Checked at once, so that the player needn't wait for the next tick.
                CheckActive();
            }));
        }
    }

    private void CheckActive()
    {
        // Ended challenges stop here, so neither a tick nor a leftover subscription can end one
        // twice.
        if (_dynamic.ActiveChallenge is not { State: EChallengeState.Active } challenge)
            return;
        // The deadline is tested first, so a target reached too late still fails. With an EndTime
        // of 1600, second 1600 still counts and 1601 doesn't.
        if (challenge.EndTime < Now)
            Fail(challenge);
        else if (challenge.Targets.TrueForAll(target => target.IsReached))
            Complete(challenge);
    }

    /// <summary>The day stays the same, so that the player can try this challenge again.</summary>
    private void Fail(ActiveChallenge challenge)
    {
        challenge.State = EChallengeState.Failed;
        _dynamic.ActiveChallenge = null;
        // CurrentDay stays, but the time of the next challenge is put off just as after a claim.
        BeginCooldown();
        _events.OnChallengeStateChanged.OnNext(EChallengeState.Failed);
        _events.ActiveChallenge.OnNext(null);
        _context.Services.Analytic.OnChallengesFail(_dynamic.CurrentDay);
    }

    private void Complete(ActiveChallenge challenge)
    {
        // The challenge stays in ActiveChallenge until the claim, but this state makes CheckActive
        // skip it, so its rewards are added only once.
        challenge.State = EChallengeState.Completed;
        (_dynamic.PendingRewards ??= []).AddRange(challenge.Prototype?.Rewards ?? []);
        _events.OnChallengeStateChanged.OnNext(EChallengeState.Completed);
        _events.OnRewardsChanged.OnNext(default);
    }

    /// <summary>
    /// Counts from the call, not from the start of the challenge: at 1000 with a cooldown of 300,
    /// the result is 1300.
    /// </summary>
    private void BeginCooldown() => _dynamic.NextChallengeTime = Now + _static.ChallengeCooldown;

    private void OnLoad(PersistentData data)
    {
        var saved = data.Challenges;
        _dynamic.CurrentDay = saved.CurrentDay;
        _dynamic.PendingRewards = saved.PendingRewards;
        _dynamic.NextChallengeTime = saved.NextChallengeTime;
        _dynamic.ActiveChallenge = saved.ActiveChallenge;
        // Links the saved challenge to its present row by ID. Find gives null if the row is gone,
        // which Complete treats as no rewards. Without a saved challenge the right side isn't
        // evaluated.
        _dynamic.ActiveChallenge?.Prototype = Rows.Find(row => row.ID == saved.ActiveChallenge!.PrototypeId);
        _dynamic.IsChallengesEnabled.Value = saved.IsChallengesEnabled;
    }

    private void OnSave(PersistentData data) => data.Challenges = new()
    {
        NextChallengeTime = _dynamic.NextChallengeTime,
        CurrentDay = _dynamic.CurrentDay,
        PendingRewards = _dynamic.PendingRewards,
        ActiveChallenge = _dynamic.ActiveChallenge,
        IsChallengesEnabled = _dynamic.IsChallengesEnabled.Value,
    };
}
