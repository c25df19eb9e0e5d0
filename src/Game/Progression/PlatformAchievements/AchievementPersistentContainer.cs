/*
 * Holds the saved state of the achievements, matched to the table by id.
 */
namespace Tovlin.Progression.PlatformAchievements;

public sealed class AchievementPersistentContainer
{
    public AchievementPersistent[]? Achievements;
}

public sealed class AchievementPersistent
{
    public string Id = "";
    public bool Achieved;
    public bool Claimed;
}
