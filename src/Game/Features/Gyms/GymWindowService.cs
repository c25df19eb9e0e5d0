namespace Tovlin.Features.Gyms;

[Pending("the gym (window)")]
public sealed class GymWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
