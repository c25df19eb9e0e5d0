namespace Tovlin.Simulation.Modifiers;

/// <summary>A bonus for good, kept over all lives. Owned ones are saved whole, so they keep the values they were granted with.</summary>
public sealed class PremiumModifierSettings : IId
{
    public EPremiumModifierType ModifierType { get; set; }

    /// <summary>The factor, or the amount for those that add up.</summary>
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
