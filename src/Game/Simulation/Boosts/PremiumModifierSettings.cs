/*
 * Carries only an ID, which is empty until it is set.
 */
namespace Tovlin.Simulation.Boosts;

[Pending("lasting boosts")]
public sealed class PremiumModifierSettings : IId
{
    public string ID { get; set; } = "";
}
