/*
 * Adds nothing to PendingScreenService; the hub awaits its Show before pointing the finger.
 */
namespace Tovlin.DigEvents;

[Pending("the digging event (window)")]
public sealed class DigEventIntroWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
