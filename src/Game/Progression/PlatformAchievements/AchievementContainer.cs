using R3;

namespace Tovlin.Progression.PlatformAchievements;

/// <summary>The data of the achievements in the player's account with the platform.</summary>
public static class AchievementContainer
{
    public sealed class Dynamic
    {
        public Dictionary<string, AchievementDynamic> Achievements = [];
    }

    public sealed class Events
    {
        public Subject<AchievementDynamic> OnComplete = new();
        public Subject<AchievementDynamic> OnClaimed = new();
    }
}
