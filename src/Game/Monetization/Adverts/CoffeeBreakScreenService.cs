namespace Tovlin.Monetization.Adverts;

[Pending("the coffee break")]
public sealed class CoffeeBreakScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
