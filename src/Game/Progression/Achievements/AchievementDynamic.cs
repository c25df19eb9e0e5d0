/*
 * Holds an achievement's prototype, which begins as a blank object, not null.
 */
namespace Tovlin.Progression.Achievements;

[Pending("achievements")]
public sealed class AchievementDynamic
{
    public AchievementPrototype Prototype = new();
}
