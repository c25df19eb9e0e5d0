namespace Tovlin.Progression.Daily;

/// <summary>
/// The rewards for coming back each day. Every claim gives the next row of the table. The player loses nothing by a missed day or by a
/// death.
/// </summary>
public sealed class DailyRewardService : IService
{
    private const int RepeatedWeek = 1;

    private readonly DailyRewardEventContainer _events;
    private readonly DailyRewardDynamicContainer _dynamic;
    private readonly List<DailyRewardPrototype> _rows;
    private readonly GameApi _api;
    private readonly int _intervalSeconds;

    public DailyRewardService(Context context, GameApi api)
    {
        _events = context.Events.DailyReward;
        _dynamic = context.DynamicData.DailyReward;
        _rows = context.StaticData.DailyReward.DailyRewardPrototype.List;
        _api = api;
        _intervalSeconds = context.StaticData.GeneralSettings.DailyRewardInterval;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    /// <summary>The row that follows the last one. Weeks before it come only once.</summary>
    private int FirstRepeatedRow => Math.Max(0, _rows.FindIndex(row => row.Wheek == RepeatedWeek));

    public void Update(DateTime gameStartTime, bool firstTime)
    {
        _ = (gameStartTime, firstTime);
        if (_dynamic.CanClaim || GameClock.Now <= _dynamic.NextClaim)
            return;
        _dynamic.CanClaim = true;
        _events.OnDailyRewardCanClaim.OnNext(default);
    }

    public void Claim()
    {
        var index = _dynamic.RewardIndex;
        if (!_dynamic.CanClaim || _rows.ByIndexOrDefault(index) is not { } row)
            return;
        _api.Reward.ApplyDailyReward(row.Rewards, row, _dynamic.Cicle);
        _dynamic.CanClaim = false;
        BeginWait();
        if (++_dynamic.RewardIndex >= _rows.Count)
        {
            _dynamic.RewardIndex = FirstRepeatedRow;
            _dynamic.Cicle++;
        }

        _events.OnDailyRewardClaimed.OnNext(index);
    }

    public void SetRewardReady() => _dynamic.NextClaim = GameClock.Now;

    private void BeginWait() => _dynamic.NextClaim = GameClock.Now.AddSeconds(_intervalSeconds);

    private void OnLoad(PersistentData data)
    {
        var saved = data.DailyReward;
        // In case the table has fewer rows than when the game was saved.
        _dynamic.RewardIndex = _rows.ByIndexOrDefault(saved.RewardIndex) is null ? FirstRepeatedRow : saved.RewardIndex;
        _dynamic.Cicle = saved.Circle;
        _dynamic.NextClaim = saved.NextClaim;
    }

    private void OnSave(PersistentData data) =>
        data.DailyReward = new() { RewardIndex = _dynamic.RewardIndex, Circle = _dynamic.Cicle, NextClaim = _dynamic.NextClaim };
}
