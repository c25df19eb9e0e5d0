namespace Tovlin.Screens.Markets;

[Pending("the markets for things")]
public sealed class EnvironmentScreenService2(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
