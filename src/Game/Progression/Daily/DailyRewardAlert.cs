/*
 * Is on while a daily reward can be claimed, once daily rewards are unlocked.
 */
namespace Tovlin.Progression.Daily;

public sealed class DailyRewardAlert : YesNoAlert
{
    protected override bool IsOn() => IsUnlocked(GameTriggers.DailyRewardUnlocked) && Data.DailyReward.CanClaim;
}
