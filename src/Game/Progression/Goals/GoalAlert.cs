namespace Tovlin.Progression.Goals;

/// <summary>Shown when the player has reached the present goal and can claim it.</summary>
public sealed class GoalAlert : YesNoAlert
{
    protected override bool IsOn() => Data.Goal.Goal is { Status: GoalStatus.Completed };
}
