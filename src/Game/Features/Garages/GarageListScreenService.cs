namespace Tovlin.Features.Garages;

[Pending("the garage (window)")]
public sealed class GarageListScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
