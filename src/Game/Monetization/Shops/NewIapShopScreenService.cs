namespace Tovlin.Monetization.Shops;

[Pending("the shop")]
public sealed class NewIapShopScreenService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
