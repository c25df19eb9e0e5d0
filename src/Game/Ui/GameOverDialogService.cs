/*
 * Adds no members to PendingScreenService and only hands its three arguments on.
 */
namespace Tovlin.Ui;

[Pending("the end of a life")]
public sealed class GameOverDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
