namespace Tovlin.Simulation.Modifiers;

/// <summary>The lasting boosts that the player owns, with the values that they had when he got them.</summary>
public sealed class PremiumModifiersSystemDynamicData
{
    public List<PremiumModifierSettings> Modifiers = [];

    /// <summary>The product of all factors of this kind; 1 if there are none.</summary>
    public float GetMultiplier(EPremiumModifierType type)
    {
        var product = 1f;
        foreach (var modifier in Modifiers)
            product *= modifier.ModifierType == type ? modifier.Multiplier : 1;
        return product;
    }

    /// <summary>The sum of all amounts of this kind.</summary>
    public float GetValue(EPremiumModifierType type)
    {
        var sum = 0f;
        foreach (var modifier in Modifiers)
            sum += modifier.ModifierType == type ? modifier.Multiplier : 0;
        return sum;
    }
}
