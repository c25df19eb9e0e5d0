namespace Tovlin.Features.Gyms;

[Pending("the gym")]
public sealed class GymService(Context context) : PendingService(context);
