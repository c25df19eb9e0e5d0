/*
 * Holds the table of achievements; List is a short way to its rows.
 */
namespace Tovlin.Progression.PlatformAchievements;

public sealed class AchievementStaticContainer
{
    public const string Path = "Achievements";

    public CollectionRepository<AchievementPrototype> Prototypes = new();

    public List<AchievementPrototype> List => Prototypes.List;
}
