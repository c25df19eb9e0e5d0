namespace Tovlin.Progression.Achievements;

/// <summary>Makes the conditions that complete achievements.</summary>
public sealed class AchievementTriggerFabric : FactoryGeneric<ICondition>;
