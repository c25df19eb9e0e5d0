/*
 * Takes its whole behaviour from PendingHub and adds no members.
 */
namespace Tovlin.Monetization.Adverts;

[Pending("rows of adverts")]
public sealed class AdCascadeHub : PendingHub;
