namespace Tovlin.Features.BattlePasses;

[Pending("the battle pass (window)")]
public sealed class BattlePassOfferScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
