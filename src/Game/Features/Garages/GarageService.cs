namespace Tovlin.Features.Garages;

[Pending("the garage")]
public sealed class GarageService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
