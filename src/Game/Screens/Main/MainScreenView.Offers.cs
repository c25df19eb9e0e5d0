using R3;

namespace Tovlin.Screens.Main;

/// <content>The icons of current offers.</content>
public sealed partial class MainScreenView
{
    private const int MostOfferIcons = 3;

    public UIButton AdsOfferTemplate = null!;
    public GridView OfferGrid = null!;
    public Placement OfferIconsNewContainer = null!;
    public IapOfferNewIconView OfferIconNewTemplate = null!;

    private bool _needOffersGreedUpdate;

    public void FillIapOffers()
    {
        _needOffersGreedUpdate = false;
        OfferGrid.Bind<OfferType, OfferIconView>(GetHighPrioritiesOffers(null, MostOfferIcons), (type, icon) =>
        {
            icon.Construct(_api, _context);
            icon.OfferType = type;
            icon.Fill(_dynamicData.Offers);
        });
    }

    /// <summary>The current offers, those with the highest priority first. Offers without a priority have no icon.</summary>
    /// <param name="ignored">Not used: all offers are considered.</param>
    /// <param name="count">The largest number of offers to return.</param>
    public List<OfferType> GetHighPrioritiesOffers(List<OfferType>? ignored, int count)
    {
        var slots = _dynamicData.Offers.All;
        var priorities = slots.Select(slot => slot.Current?.Prototype.Priority ?? 0).Where(priority => priority > 0).Distinct();
        return [.. priorities.OrderDescending().SelectMany(priority => GetByPriority(slots, priority, count)).Take(count)];
    }

    public static IEnumerable<OfferType> GetByPriority(List<IapOffersDynamicManagedData> offers, int targetPriority, int count) =>
        offers.Where(slot => slot.Current?.Prototype.Priority == targetPriority).Select(slot => slot.Current!.Prototype.Type).Take(count);

    private void FollowOffers()
    {
        foreach (var kind in _events.Offers.All)
            Collector.Add(kind.Available.Merge(kind.Disable).Subscribe(_ => _needOffersGreedUpdate = true));
        _needOffersGreedUpdate = true;
    }
}
