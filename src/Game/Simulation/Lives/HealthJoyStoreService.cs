/*
 * Gives the shop for health and joy a service that relies wholly on PendingService.
 */
namespace Tovlin.Simulation.Lives;

[Pending("the shop for health and joy")]
public sealed class HealthJoyStoreService(Context context, GameApi api) : PendingService(context, api);
