namespace Tovlin.Progression.Goals;

[Pending("goals")]
public sealed class GoalPrototype : IId
{
    public string ID { get; set; } = "";
}
