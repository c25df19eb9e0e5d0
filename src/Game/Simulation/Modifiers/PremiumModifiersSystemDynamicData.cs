namespace Tovlin.Simulation.Modifiers;

/// <summary>The lasting boosts that the player owns, with the values that they had when they were given.</summary>
public sealed class PremiumModifiersSystemDynamicData
{
    public List<PremiumModifierSettings> Modifiers = [];

    /// <summary>All factors of a kind together; 1 without any.</summary>
    public float GetMultiplier(EPremiumModifierType type)
    {
        var product = 1f;
        foreach (var modifier in Modifiers)
            product *= modifier.ModifierType == type ? modifier.Multiplier : 1;
        return product;
    }

    /// <summary>All amounts of a kind together.</summary>
    public float GetValue(EPremiumModifierType type)
    {
        var sum = 0f;
        foreach (var modifier in Modifiers)
            sum += modifier.ModifierType == type ? modifier.Multiplier : 0;
        return sum;
    }
}
