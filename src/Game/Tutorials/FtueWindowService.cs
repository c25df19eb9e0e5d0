/*
 * Inherits all its behaviour and only hands its dependencies to the base.
 */
namespace Tovlin.Tutorials;

[Pending("the first steps of a new player (window)")]
public sealed class FtueWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
