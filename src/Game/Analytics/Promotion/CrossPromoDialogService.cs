/*
 * Passes its three dependencies to PendingScreenService and adds no behaviour.
 */
namespace Tovlin.Analytics.Promotion;

[Pending("other games by the maker (window)")]
public sealed class CrossPromoDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
