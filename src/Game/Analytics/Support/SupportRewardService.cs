namespace Tovlin.Analytics.Support;

[Pending("support codes")]
public sealed class SupportRewardService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
