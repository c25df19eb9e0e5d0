/*
 * Passes its constructor arguments on to PendingScreenService and adds no behaviour of its own.
 */
namespace Tovlin.Tutorials;

[Pending("the first steps of a new player (window)")]
public sealed class FtueFlyersWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
