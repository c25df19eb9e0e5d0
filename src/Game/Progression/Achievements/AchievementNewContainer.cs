namespace Tovlin.Progression.Achievements;

/// <summary>The data of achievements.</summary>
[Pending("achievements")]
public sealed class AchievementNewContainer
{
    public sealed class Static
    {
        public const string Path = "AchievementsNew";

        public CollectionRepository<AchievementNewPrototype> Repository = new();
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
