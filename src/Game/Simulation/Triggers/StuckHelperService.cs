namespace Tovlin.Simulation.Triggers;

[Pending("help for stuck players")]
public sealed class StuckHelperService(Context context) : PendingService(context);
