namespace Tovlin.Monetization.IncomeOffers;

/// <summary>
/// Keeps the income offers that the player has bought. Those from the store stay for all lives; the others end with the present life.
/// </summary>
public sealed class IncomeOffersService : IService
{
    private readonly IncomeOffersContainer.Static _static;
    private readonly List<IncomeOfferDynamic> _bought;

    public IncomeOffersService(Context context)
    {
        (_static, _bought) = (context.StaticData.IncomeOffers, context.DynamicData.IncomeOffers.List);
        var hooks = context.Events.SaveLoad;
        hooks.BeforeDataSave += data => data.IncomeOffers.List = [.. _bought.Select(offer => offer.Prototype.ID)];
        hooks.AfterDataLoaded += OnLoad;
        hooks.LoadAfterDeath += _ => _bought.RemoveAll(offer => !IsIap(offer));
    }

    public float Income => IncomeOf(_bought);

    public float SoftIncome => IncomeOf(BoughtOffers(iap: false));

    public float IapIncome => IncomeOf(BoughtOffers(iap: true));

    public static bool IsIap(IncomeOfferDynamic offer) => offer.Prototype.Iap.IsValid();

    public bool IsBought(string id) => _bought.Exists(offer => offer.Prototype.ID == id);

    public IncomeOfferDynamic[] BoughtOffers() => [.. _bought];

    public IncomeOfferDynamic[] BoughtOffers(bool iap) => [.. _bought.Where(offer => IsIap(offer) == iap)];

    public void Add(string id)
    {
        if (IsBought(id))
            return;
        if (_static.Repository.Data.TryGetValue(id, out var prototype))
            _bought.Add(new() { Prototype = prototype });
        else
            Log.Error("INCOME OFFER NOT FOUND: " + id);
    }

    private static float IncomeOf(IEnumerable<IncomeOfferDynamic> offers) => offers.Sum(offer => offer.Prototype.Income);

    /// <summary>Loads the offers. Those that the table doesn't contain are logged and skipped.</summary>
    private void OnLoad(PersistentData data)
    {
        _bought.Clear();
        data.IncomeOffers.List.ForEach(Add);
    }
}
