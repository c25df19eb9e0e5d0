namespace Tovlin.Features.Businesses;

[Pending("businesses (window)")]
public sealed class BusinessManagerConfirmService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
