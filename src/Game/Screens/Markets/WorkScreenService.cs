/*
 * Passes its parameters to the pending screen's base and adds nothing else.
 */
namespace Tovlin.Screens.Markets;

[Pending("the market for jobs")]
public sealed class WorkScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
