/*
 * Hands context, api and ui to PendingScreenService, adding no members.
 */
namespace Tovlin.Monetization.Adverts;

[Pending("rows of adverts (window)")]
public sealed class AdCascadeWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
