/*
 * Hands context and api to PendingService and adds no members.
 */
namespace Tovlin.Monetization.Adverts;

[Pending("rows of adverts")]
public sealed class AdCascadeService(Context context, GameApi api) : PendingService(context, api);
