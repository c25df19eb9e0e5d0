/*
 * Passes added modifiers to current subscribers; a Subject replays nothing to later ones.
 */
using R3;

namespace Tovlin.Simulation.Boosts;

public sealed class PremiumModifiersSystemEvents
{
    public Subject<PremiumModifierSettings> OnModifierAdded = new();
}
