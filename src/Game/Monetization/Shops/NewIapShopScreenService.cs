namespace Tovlin.Monetization.Shops;

[Pending("the shop")]
public sealed class NewIapShopScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
