namespace Tovlin.Progression.Goals;

/// <summary>The present goal is reached and can be claimed.</summary>
public sealed class GoalAlert : YesNoAlert
{
    protected override bool IsOn() => Data.Goal.Goal is { Status: GoalStatus.Completed };
}
