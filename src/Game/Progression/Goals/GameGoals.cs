using R3;

namespace Tovlin.Progression.Goals;

/// <summary>Asks for one of the small games.</summary>
public abstract class GameGoal : BaseGoalProgressManager
{
    public override GoalTarget Target => GoalTarget.MiniGames;
}

[Needs(typeof(SlotsService))]
public sealed class SlotsWins : GameGoal
{
    protected override Observable<double> Bind() => Context.Events.Slots.OnWin.Select(_ => 1.0);
}

[Needs(typeof(SlotsService))]
public sealed class SlotsSpins : GameGoal
{
    protected override Observable<double> Bind() => Context.Events.Slots.OnSpin.Select(_ => 1.0);
}

[Needs(typeof(DigGameService))]
public sealed class DigGameCount : GameGoal
{
    protected override Observable<double> Bind() => Context.Events.DigMiniGame.OnDig.Select(_ => 1.0);
}

[Needs(typeof(MoneyGunScreenService))]
public sealed class MoneyGunEarn : GameGoal
{
    protected override Observable<double> Bind() => Context.Events.MoneyGun.OnCollect.Select(collected => collected.Money);
}
