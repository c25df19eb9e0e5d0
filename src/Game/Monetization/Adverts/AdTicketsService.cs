namespace Tovlin.Monetization.Adverts;

[Pending("advert tickets")]
public sealed class AdTicketsService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
