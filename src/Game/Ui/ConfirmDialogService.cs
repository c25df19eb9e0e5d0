/*
 * Leaves everything to PendingScreenService and is marked as pending.
 */
namespace Tovlin.Ui;

[Pending("questions")]
public sealed class ConfirmDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
