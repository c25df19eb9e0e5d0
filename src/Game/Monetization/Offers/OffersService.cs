/*
 * Keeps the offer slots in step with the save. Both load events rebuild the list of offers and the
 * managers, then put the saved records into the slots; the save event collects them again.
 * Managers change the slots in OffersDynamicData directly, so the hub and the icons see the result
 * at once. For a new offer, SecondTick first chooses NextDelayed, and TrySetNextOffer then moves
 * it to Current.
 */
namespace Tovlin.Monetization.Offers;

/// <summary>
/// Loads and saves the timed offers, and ends those that were bought. They are inactive at present: <see
/// cref="OffersDynamicData.IapOffersInfo"/> is always empty, and their time doesn't run. Players get the offers of routes instead.
/// </summary>
public sealed partial class OffersService : IService
{
    /// <summary>
    /// With one booster bought the pack is still offered; with two different ids it isn't.
    /// </summary>
    private const int BoostersThatEndThePack = 2;

    private readonly Context _context;
    private readonly OffersConditionFactory _conditionFactory;
    private readonly OffersDynamicData _offersDynamicData;
    private readonly Dictionary<OfferType, OfferManager> _managers = [];

    public OffersService(Context context, OffersConditionFactory conditionFactory)
    {
        (_context, _conditionFactory, _offersDynamicData) = (context, conditionFactory, context.DynamicData.Offers);
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        // Needed before the first load, because OnSave and ResetAllNoInterstitial index the
        // dictionary, which throws on a missing key.
        CreateManagers();
    }

    /// <summary>Whether the booster pack still contains something that the player doesn't have.</summary>
    public bool BoosterPackIsWork =>
        _offersDynamicData.BoughtOffers.GetValueOrDefault(OfferType.Booster) is not { Count: >= BoostersThatEndThePack };

    /// <summary>
    /// Before the first load this gives a new empty list that isn't stored, so anything added to it
    /// would be lost.
    /// </summary>
    private List<OffersDynamicInfo> Infos => _offersDynamicData.IapOffersInfo ?? [];

    public OfferManager? ManagerOf(OfferType type) => _managers.GetValueOrDefault(type);

    public void InitializeOfferDynamic()
    {
        _offersDynamicData.IapOffersInfo = [];
        // The new managers work on the same slots, whose contents stay until Load or Reset changes
        // them.
        CreateManagers();
    }

    public void CompleteOffer(string id)
    {
        // An id that isn't in Infos is ignored, and nothing is recorded for it.
        if (Find(id)?.Prototype.Type is not { } type)
            return;
        _offersDynamicData.CompletedOffers.Add(id);
        // TryAdd keeps an existing set, so earlier purchases of this kind remain.
        _offersDynamicData.BoughtOffers.TryAdd(type, []);
        _offersDynamicData.BoughtOffers[type].Add(id);
        // The manager empties the slot and sends Disable only if this id is the present offer.
        ManagerOf(type)?.CompleteOffer(id);
    }

    public void ResetAllNoInterstitial()
    {
        foreach (var offer in Infos.Where(offer => offer.Prototype.Type == OfferType.NoInterstitial))
        {
            _offersDynamicData.CompletedOffers.Add(offer.Prototype.ID);
            offer.Showed = true;
        }

        // Reset sends no event, which is why OffersHub checks for a present offer beforehand and
        // raises Disable itself.
        _managers[OfferType.NoInterstitial].Reset();
    }

    /// <summary>
    /// An offer whose time runs out is added to CompletedOffers but not to BoughtOffers.
    /// </summary>
    public void SecondTick(OfferManager manager, List<OffersDynamicInfo> offers, OfferType type) =>
        manager.SecondTick(offers.FindAll(offer => offer.Prototype.Type == type), id => _offersDynamicData.CompletedOffers.Add(id));

    /// <summary>
    /// Makes the chosen offers available where there is no present one. The two offers of money never start at the same time.
    /// </summary>
    public void TrySetNextOffer()
    {
        // If both wait, Money starts in this call. In the next one its slot is taken, TrySet
        // returns false, and DoubleMoney can start.
        if (!TrySet(OfferType.Money))
            TrySet(OfferType.DoubleMoney);
        TrySet(OfferType.Booster);
        if (BoosterPackIsWork)
            TrySet(OfferType.BoosterPack);
        TrySet(OfferType.NoAdInStory);
        TrySet(OfferType.NoInterstitial);
        TrySet(OfferType.StarterPack);
    }

    public void SetStarterPackCheat(string id)
    {
        // An unknown id sets NextDelayed to null, so TrySet then changes nothing.
        _offersDynamicData.StarterPack.NextDelayed = Find(id);
        TrySet(OfferType.StarterPack);
    }

    public void OnLoad(PersistentData data)
    {
        // Must come first: Load looks up the saved ids in the new list.
        InitializeOfferDynamic();
        var saved = data.IapOffers;
        _offersDynamicData.CompletedOffers = saved.CompletedOffers ?? _offersDynamicData.CompletedOffers;
        _offersDynamicData.BoughtOffers = saved.BoughtOffers;
        _offersDynamicData.PermanentBoughtOffers = data.IapOffersGlobal.PermanentBoughtOffers;
        _managers[OfferType.Money].Load(saved.SingleOffer, Infos);
        _managers[OfferType.DoubleMoney].Load(saved.DoubleOffer, Infos);
        _managers[OfferType.Booster].Load(saved.BoosterOffer, Infos);
        _managers[OfferType.BoosterPack].Load(saved.BoosterPackOffer, Infos);
        _managers[OfferType.NoAdInStory].Load(saved.NoAdInStory, Infos);
        _managers[OfferType.NoInterstitial].Load(saved.NoInterstitial, Infos);
        _managers[OfferType.StarterPack].Load(saved.StarterPack, Infos);
        // Runs after the slots and sets are loaded, so that CompleteOffer can end a restored offer
        // the player owns. It must not change PermanentBoughtOffers, since adding to a set during
        // its enumeration throws.
        foreach (var id in _offersDynamicData.PermanentBoughtOffers)
            CompleteOffer(id);
    }

    public void OnSave(PersistentData data)
    {
        // An empty slot is saved as null. NextDelayed and LastId aren't saved.
        data.IapOffers = new()
        {
            BoughtOffers = _offersDynamicData.BoughtOffers,
            CompletedOffers = _offersDynamicData.CompletedOffers,
            SingleOffer = _managers[OfferType.Money].GetSave(),
            DoubleOffer = _managers[OfferType.DoubleMoney].GetSave(),
            BoosterOffer = _managers[OfferType.Booster].GetSave(),
            BoosterPackOffer = _managers[OfferType.BoosterPack].GetSave(),
            NoAdInStory = _managers[OfferType.NoAdInStory].GetSave(),
            NoInterstitial = _managers[OfferType.NoInterstitial].GetSave(),
            StarterPack = _managers[OfferType.StarterPack].GetSave(),
        };
        // Kept apart from IapOffers, which has just been replaced as a whole.
        data.IapOffersGlobal.PermanentBoughtOffers = _offersDynamicData.PermanentBoughtOffers;
    }

    private void CreateManagers()
    {
        foreach (var type in Enum.GetValues<OfferType>())
        {
            // Skips NoAd: its value 7 lies past the seven slots, which have the indexes 0 to 6.
            if (_offersDynamicData.GetByType(type) is { } slot)
                _managers[type] = new(slot, _context.Events.Offers.GetByType(type)!);
        }
    }

    private OffersDynamicInfo? Find(string id) => Infos.Find(offer => offer.Prototype.ID == id);

    /// <summary>
    /// The type must have a manager, so NoAd would throw here, whereas ManagerOf returns null for
    /// it.
    /// </summary>
    private bool TrySet(OfferType type) => _managers[type].TrySetDelayedOffer();
}
