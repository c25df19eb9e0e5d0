/*
 * Hands its three arguments to PendingScreenService, which does the work.
 */
namespace Tovlin.Screens.Markets;

[Pending("the question before a job")]
public sealed class WorkConfirmDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
