/*
 * Switches its alert on while an uncollected achievement is ready.
 */
namespace Tovlin.Progression.Achievements;

public sealed class AchievementsAlert : YesNoAlert
{
    protected override bool IsOn() => Data.AchievementNew.IsAnyReady;
}
