/*
 * Passes its four dependencies to the base class and offers a Claim that has no effect yet.
 */
namespace Tovlin.Progression.Achievements;

[Pending("achievements")]
public sealed class AchievementService(Context context, GameApi api, IPlatformGameManager platform,
    AchievementTriggerFabric achievementTriggerFabric) : PendingService(context, api, platform, achievementTriggerFabric)
{
    /// <summary>
    /// Discards the argument, so a caller gets neither a reward nor an error.
    /// </summary>
    public void Claim(AchievementDynamic achievement) => _ = achievement;
}
