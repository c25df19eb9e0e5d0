/*
 * Takes its whole behaviour from PendingScreenService and adds nothing to it.
 */
namespace Tovlin.DigEvents;

[Pending("the digging event (window)")]
public sealed class DigEventShopWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
