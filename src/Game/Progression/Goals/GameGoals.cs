/*
 * Counts what the player does in the small games, from the start of the goal. Each event adds 1,
 * except in MoneyGunEarn, which adds an amount of money.
 */
using R3;

namespace Tovlin.Progression.Goals;

/// <summary>Asks the player to play one of the small games.</summary>
public abstract class GameGoal : BaseGoalProgressManager
{
    public override GoalTarget Target => GoalTarget.MiniGames;
}

public sealed class SlotsWins : GameGoal
{
    protected override Observable<double> Bind() => Context.Events.Slots.OnWin.Select(_ => 1.0);
}

public sealed class SlotsSpins : GameGoal
{
    protected override Observable<double> Bind() => Context.Events.Slots.OnSpin.Select(_ => 1.0);
}

public sealed class DigGameCount : GameGoal
{
    protected override Observable<double> Bind() => Context.Events.DigMiniGame.OnDig.Select(_ => 1.0);
}

/// <summary>
/// The number to reach is a sum of money: for 500, collecting 200 and then 300 is enough.
/// </summary>
public sealed class MoneyGunEarn : GameGoal
{
    protected override Observable<double> Bind() => Context.Events.MoneyGun.OnCollect.Select(collected => collected.Money);
}
