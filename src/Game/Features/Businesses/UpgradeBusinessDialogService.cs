/*
 * Takes its behaviour from PendingScreenService and adds only the Pending mark.
 */
namespace Tovlin.Features.Businesses;

[Pending("business upgrades")]
public sealed class UpgradeBusinessDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
