namespace Tovlin.Monetization.Adverts;

[Pending("the question about tickets")]
public sealed class AdTicketsDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
