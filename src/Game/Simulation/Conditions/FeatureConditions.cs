namespace Tovlin.Simulation.Conditions;

public sealed class TriggerActivated : GameCondition
{
    public string TriggerID { get; set; } = "";

    public override bool CheckCondition() => State.GameTrigger.IsActivate(TriggerID);

    protected override void Read(object? value) => TriggerID = Plain(value) is null ? "" : Text(value);
}

public sealed class InterstitialShowedCondition : CountCondition
{
    public override bool CheckCondition() => State.Ad.InterstitialCount >= Needed;
}

public sealed class AllChallengesFinished : GameCondition
{
    public override bool CheckCondition() => State.Challenges.CurrentDay >= Context.StaticData.Challenges.ChallengePrototypes.List.Count;
}

/// <summary>Whether the player has collected all daily rewards more often than the table says.</summary>
public sealed class DailyRewardsFinished() : TolerantCountCondition(1)
{
    public override bool CheckCondition() => State.DailyReward.Cicle - 1 >= Count;
}

/// <summary>Whether more than the given number of seconds has passed since the player tapped the recommendation of another game.</summary>
public sealed class TimeFromActivateCondition : GameCondition
{
    private string? _id;
    private int _seconds;

    /// <summary>The condition's value from the table, with the id of the recommendation that it belongs to.</summary>
    public sealed record ConditionData(string? Id, object? Value);

    public override bool CheckCondition() =>
        State.CrossPromo.Supplier.Suppliers.Find(supplier => supplier.Prototype.Id == _id) is { } supplier
        && (GameClock.Now - supplier.ActivateDateTime).TotalSeconds > _seconds;

    protected override void Read(object? value)
    {
        var data = value as ConditionData ?? throw new FormatException($"{GetType().Name} only goes with recommended games");
        (_id, _seconds) = (data.Id, Number(data.Value));
    }
}
