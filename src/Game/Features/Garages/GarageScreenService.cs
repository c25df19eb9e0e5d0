namespace Tovlin.Features.Garages;

[Pending("the garage (window)")]
public sealed class GarageScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
