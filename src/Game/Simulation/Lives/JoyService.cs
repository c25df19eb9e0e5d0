namespace Tovlin.Simulation.Lives;

[Pending("joy")]
public sealed class JoyService(GameApi api, Context context) : PendingService(api, context);
