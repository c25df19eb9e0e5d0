namespace Tovlin.Progression.PlatformAchievements;

/// <summary>Creates the conditions of the platform's achievements.</summary>
public sealed class AchievementTriggerFabric : FactoryGeneric<ICondition>;
