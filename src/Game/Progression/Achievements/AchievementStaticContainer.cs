/*
 * Keeps the repository of achievement prototypes together with the path "Achievements".
 */
namespace Tovlin.Progression.Achievements;

[Pending("achievements")]
public sealed class AchievementStaticContainer
{
    public const string Path = "Achievements";

    public CollectionRepository<AchievementPrototype> Prototypes = new();
}
