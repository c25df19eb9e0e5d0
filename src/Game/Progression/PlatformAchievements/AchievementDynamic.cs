namespace Tovlin.Progression.PlatformAchievements;

public sealed class AchievementDynamic(AchievementPrototype prototype)
{
    public AchievementPrototype Prototype = prototype;

    /// <summary>A gap stands for a trigger that doesn't exist, and never holds.</summary>
    public List<ICondition?> Triggers = [];
    public bool Achieved;
    public bool Claimed;

    public override string ToString() => Prototype.ID;
}
