namespace Tovlin.Screens.Businesses;

[Pending("the list of businesses")]
public sealed class BusinessScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
