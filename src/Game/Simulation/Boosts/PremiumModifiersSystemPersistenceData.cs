namespace Tovlin.Simulation.Boosts;

[Pending("lasting boosts")]
public sealed class PremiumModifiersSystemPersistenceData
{
}
