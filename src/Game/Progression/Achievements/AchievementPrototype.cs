/*
 * Gives an achievement an ID, which is empty until set.
 */
namespace Tovlin.Progression.Achievements;

[Pending("achievements")]
public sealed class AchievementPrototype : IId
{
    public string ID { get; set; } = "";
}
