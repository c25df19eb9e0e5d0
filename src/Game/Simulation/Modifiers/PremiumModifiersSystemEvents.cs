/*
 * Announces a lasting boost after PremiumModifiersSystem.AddModifier has stored it; loading and
 * duplicates send nothing.
 */
using R3;

namespace Tovlin.Simulation.Modifiers;

public sealed class PremiumModifiersSystemEvents
{
    public Subject<PremiumModifierSettings> OnModifierAdded = new();
}
