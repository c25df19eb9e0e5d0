/*
 * Has no members yet, so it saves nothing about achievements.
 */
namespace Tovlin.Progression.Achievements;

[Pending("achievements")]
public sealed class AchievementPersistentContainer
{
}
