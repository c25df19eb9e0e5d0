/*
 * Checks that the statistics of a finished life come from the snapshot taken when its last day
 * began, not from the values at the moment of death.
 */
namespace Tovlin.Game.Tests.Simulation.PlayerInfo;

public sealed class StatisticTests : IDisposable
{
    private readonly FrameOfGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_facts_of_a_life_are_those_of_its_last_morning()
    {
        var data = game.Context.DynamicData;
        game.Context.Events.Loading.OnLoadStep.OnNext(5);
        game.Context.Events.Loading.OnLoadStep.OnNext(5);
        data.Health.Value.Value = 40;
        data.Currency.Money.Value = 7;
        // Starting the day stores health 40 and money 7. The 0 and 9 set afterwards must not reach
        // the record.
        game.Context.Services.Cycle.CycleProcess();
        (data.Health.Value.Value, data.Currency.Money.Value) = (0, 9);
        game.Context.Services.Statistic.Death(DeathType.Health);

        var record = game.Context.Services.Statistic.GetPlayerStatistic();
        Assert.Equal((40, 7, false, DeathType.Health, data.Cycle.CurrentDate),
            (record.Health, record.Money, record.IsAlive, record.DeathType, record.GameDate));

        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        game.Context.Events.SaveLoad.OnGameStart!();
        // The record obtained earlier shows the new life's values, so it is refilled in place.
        // Code that needs the old figures must copy them before the next game start. IsAlive stays
        // false here.
        Assert.Equal((100, 0, false), (record.Health, record.Money, record.IsAlive));
    }
}
