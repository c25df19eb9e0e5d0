namespace Tovlin.Progression.Goals;

[Pending("goals")]
public sealed class GoalEntity;
