/*
 * Holds a list of modifiers that starts empty, so a new instance can be enumerated at once.
 */
namespace Tovlin.Simulation.Boosts;

public sealed class PremiumModifiersSystemPersistenceData
{
    public List<PremiumModifierSettings> Modifiers = [];
}
