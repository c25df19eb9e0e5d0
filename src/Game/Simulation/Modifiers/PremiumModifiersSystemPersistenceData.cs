/*
 * Holds the lasting boosts for the save; PremiumModifiersSystem copies the list both ways, but the
 * elements stay shared.
 */
namespace Tovlin.Simulation.Modifiers;

public sealed class PremiumModifiersSystemPersistenceData
{
    public List<PremiumModifierSettings> Modifiers = [];
}
