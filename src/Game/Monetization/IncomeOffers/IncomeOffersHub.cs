/*
 * Passes calls about income offers on to the services, which Init must have supplied first.
 */
namespace Tovlin.Monetization.IncomeOffers;

public sealed class IncomeOffersHub : IHub
{
    private Services _services = null!;

    public float Income => _services.IncomeOffers.Income;

    public void Init(Context context) => _services = context.Services;

    public bool IsBought(string id) => _services.IncomeOffers.IsBought(id);

    public void Add(string id)
    {
        _services.IncomeOffers.Add(id);
        // Runs after Add, so that the update can count the new offer.
        _services.Income.UpdateIncome();
    }
}
