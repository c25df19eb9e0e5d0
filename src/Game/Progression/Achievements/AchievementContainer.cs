/*
 * Declares two empty nested classes, so it keeps no achievement data yet.
 */
namespace Tovlin.Progression.Achievements;

/// <summary>The data of achievements.</summary>
[Pending("achievements")]
public sealed class AchievementContainer
{
    public sealed class Dynamic
    {
    }

    public sealed class Events
    {
    }
}
