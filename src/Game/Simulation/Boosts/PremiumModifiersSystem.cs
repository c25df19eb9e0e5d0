/*
 * Hands the context and the api to PendingService and adds nothing.
 */
namespace Tovlin.Simulation.Boosts;

[Pending("lasting boosts")]
public sealed class PremiumModifiersSystem(Context context, GameApi api) : PendingService(context, api);
