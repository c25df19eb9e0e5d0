namespace Tovlin.Progression.PlatformAchievements;

/// <summary>Makes the conditions that complete achievements.</summary>
public sealed class AchievementTriggerFabric : FactoryGeneric<ICondition>;
