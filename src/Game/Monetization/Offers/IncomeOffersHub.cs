/*
 * Keeps no state: Add discards its id, and Income stays 0.
 */
namespace Tovlin.Monetization.Offers;

[Pending("income offers")]
public sealed class IncomeOffersHub : PendingHub
{
    public bool IsBought(string id) => id.Length == 0;

    public void Add(string id) => _ = id;

    public float Income => 0;
}
