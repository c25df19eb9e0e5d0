namespace Tovlin.Progression.Achievements;

[Pending("achievements")]
public sealed class AchievementNewPrototype : IId
{
    public string ID { get; set; } = "";
}
