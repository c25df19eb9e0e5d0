namespace Tovlin.Features.Businesses;

[Pending("businesses (window)")]
public sealed class BusinessInfoDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
