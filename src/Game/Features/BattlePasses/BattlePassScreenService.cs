namespace Tovlin.Features.BattlePasses;

[Pending("the battle pass (window)")]
public sealed class BattlePassScreenService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
