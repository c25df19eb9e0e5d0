/*
 * Adds no members; PendingScreenService supplies whatever this dialog does.
 */
namespace Tovlin.Screens.Markets;

[Pending("the question before a purchase")]
public sealed class EnvironmentConfirmDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
