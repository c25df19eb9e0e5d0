/*
 * Adds nothing of its own: all behaviour comes from PendingScreenService.
 */
namespace Tovlin.Ui;

[Pending("typing a text")]
public sealed class InputFieldDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
