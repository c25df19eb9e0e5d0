namespace Tovlin.Progression.Achievements;

[Pending("achievements")]
public sealed class AchievementsAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}
