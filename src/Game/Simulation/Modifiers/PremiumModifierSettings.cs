namespace Tovlin.Simulation.Modifiers;

/// <summary>A boost that lasts over all lives. The save holds all its values, so a later change of the tables doesn't change it.</summary>
public sealed class PremiumModifierSettings : IId
{
    public EPremiumModifierType ModifierType { get; set; }

    /// <summary>The factor or, for boosts that are added up, the amount.</summary>
    public float Multiplier { get; set; }

    public string ID { get; set; } = "";

    public string Key { get; set; } = "";

    public string Name { get; set; } = "";

    public string Description { get; set; } = "";
}

public enum EPremiumModifierType
{
    JobMultiplier = 0,
    AdditionalIncome = 1,
    OfflineIncomeMultiplier = 2,
    CashbackMultiplier = 3,
    DepositMultiplier = 4,
    EducationSpeedMultiplier = 5,
}
