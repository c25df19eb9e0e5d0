namespace Tovlin.Progression.PlatformAchievements;

public sealed class AchievementDynamic(AchievementPrototype prototype)
{
    public AchievementPrototype Prototype = prototype;

    /// <summary>The conditions of the achievement. Null stands for an unknown condition, which is never met.</summary>
    public List<ICondition?> Triggers = [];
    public bool Achieved;
    public bool Claimed;

    public override string ToString() => Prototype.ID;
}
