/*
 * Passes its three dependencies to PendingService and adds no behaviour of its own.
 */
namespace Tovlin.Relations;

[Pending("the dialog with options")]
public sealed class ChooseOptionScreenService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
