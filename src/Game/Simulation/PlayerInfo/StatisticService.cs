/*
 * Copies name, age, money, health and joy from the live data into one PlayerStatistic, at game
 * start and then at each new day. Loading step 5 calls Bind, which starts the daily copying. The
 * record moves between the live data and the save on load and save.
 */
using R3;

namespace Tovlin.Simulation.PlayerInfo;

/// <summary>Keeps the main facts of the present life.</summary>
public sealed class StatisticService : IService
{
    private readonly StatisticContainer.Dynamic _dynamic;
    private readonly DynamicData _dynamicData;
    private readonly CycleContainer.Events _cycle;
    private IDisposable? _days;

    public StatisticService(Context context)
    {
        _dynamicData = context.DynamicData;
        _dynamic = context.DynamicData.Statistic;
        _cycle = context.Events.Cycle;
        // The live data takes over the loaded object itself, so later updates change that same
        // object.
        context.Events.SaveLoad.AfterDataLoaded += data => _dynamic.PlayerStatistics = data.Statistic.PlayerStatistics;
        context.Events.SaveLoad.BeforeDataSave += data => data.Statistic.PlayerStatistics = _dynamic.PlayerStatistics;
        context.Events.SaveLoad.OnGameStart += () => Update(_dynamicData.Cycle.CurrentDate);
        context.Events.Loading.OnLoadStep.Where(step => step == 5).Subscribe(_ => Bind());
    }

    /// <summary>Updates the facts at the beginning of every day from now on, before the rules of the day run.</summary>
    public void Bind()
    {
        // Without this, a second Bind would make Update run twice a day.
        _days?.Dispose();
        _days = _cycle.DayObservable.Subscribe(Update);
    }

    public void Update(DateTime gameDate)
    {
        var player = _dynamicData.PlayerInfo;
        var statistic = _dynamic.PlayerStatistics;
        statistic.GameDate = gameDate;
        statistic.LastActiveTime = Time.LocalNow;
        statistic.Name = player.Name;
        statistic.Age = player.Age;
        statistic.Money = _dynamicData.Currency.Money.Value;
        statistic.Health = _dynamicData.Health.Value.Value;
        statistic.Joy = _dynamicData.Joy.Value.Value;
    }

    /// <summary>
    /// Update doesn't touch these two fields, so a later day leaves the mark in place.
    /// </summary>
    public void Death(DeathType type) => (_dynamic.PlayerStatistics.IsAlive, _dynamic.PlayerStatistics.DeathType) = (false, type);

    public PlayerStatistic GetPlayerStatistic() => _dynamic.PlayerStatistics;
}
