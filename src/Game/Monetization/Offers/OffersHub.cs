namespace Tovlin.Monetization.Offers;

/// <summary>Opens the windows of timed offers that are due, and ends offers that the player has bought.</summary>
public sealed class OffersHub : IService, IHub
{
    /// <summary>The order in which offers are checked. Only the first one that is due opens.</summary>
    private static readonly OfferType[] OrderOfOffers =
    [
        OfferType.DoubleMoney, OfferType.Money, OfferType.Booster, OfferType.BoosterPack,
        OfferType.NoAdInStory, OfferType.NoInterstitial, OfferType.StarterPack,
    ];

    private Context _context = null!;
    private OffersDynamicData _offersDynamicData = null!;
    private OffersService _offersService = null!;
    private UiService _uiService = null!;
    private IapOffersEventsData _events = null!;

    public void Init(Context context)
    {
        (_context, _offersDynamicData, _events) = (context, context.DynamicData.Offers, context.Events.Offers);
        (_offersService, _uiService) = (context.Services.Offers, context.Services.Ui);
    }

    /// <summary>Does nothing: the time of these offers doesn't run at present.</summary>
    public void Update()
    {
    }

    /// <summary>Ends an offer after its product was bought.</summary>
    /// <param name="prototype">The offer.</param>
    /// <param name="screenType">The screen where the player bought it.</param>
    /// <param name="placement">1 or 2 if the offer has two lots, otherwise 0.</param>
    public void Buy(OfferPrototype prototype, ScreenType screenType, int placement)
    {
        BuyWithoutOfferPrice(prototype.ID, isPermanent: prototype.Type == OfferType.Booster);
        ResetAllNoInterstitial();
        MessageBus.Publish(new AnalyticInAppPurchaseCompletedOffer(prototype.ID, prototype.Type, placement, screenType.ToString()));
    }

    /// <summary>Ends an offer whose contents the player has got in another way.</summary>
    public void BuyWithoutOfferPrice(string id, bool isPermanent)
    {
        _offersService.CompleteOffer(id);
        if (isPermanent)
            _offersDynamicData.PermanentBoughtOffers.Add(id);
    }

    /// <summary>Shows the first offer that is due, and ends when its window has closed. Returns false if none is due.</summary>
    public async Task<bool> UiUpdate(bool important)
    {
        try
        {
            foreach (var type in OrderOfOffers)
            {
                if (await CheckOffer(_offersDynamicData.GetByType(type), important))
                    return true;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, "showing an offer that is due");
        }

        return false;
    }

    /// <summary>Shows the present offer of one kind if its window is due. Returns whether it was.</summary>
    public async Task<bool> CheckOffer(IapOffersDynamicManagedData? slot, bool important)
    {
        if (slot is not { NeedToShow: true, Current: { } offer } || !IsDue(offer, important))
            return false;
        (offer.Showed, slot.NeedToShow) = (true, false);
        MessageBus.Publish(new AnalyticOfferShow(offer.Prototype.ID, offer.Prototype.Type));
        await ShowView(offer);
        return true;
    }

    /// <summary>Shows the window of an offer, and ends when it has closed.</summary>
    public Task ShowView(OffersDynamicInfo offer) => offer.Prototype.Type switch
    {
        OfferType.Money => _uiService.ShowSingleOffer(new(offer, _events, _context.StaticData.IAP)),
        OfferType.DoubleMoney => _uiService.ShowDoubleOffer(new(offer, _events, _context.StaticData.IAP)),
        OfferType.StarterPack => _uiService.ShowBoosterPack(),
        _ => _uiService.ShowBoosterOffer(new(offer)),
    };

    /// <summary>Ends all offers to switch off the adverts between screens.</summary>
    public void ResetAllNoInterstitial()
    {
        var wasOnSale = _offersDynamicData.NoInterstitial.Current is not null;
        _offersService.ResetAllNoInterstitial();
        if (wasOnSale)
            _events.NoInterstitial.Disable.OnNext(null);
    }

    /// <summary>Takes an absence off the time of the offers that also run while the game is closed.</summary>
    public void ApplyOfflineTime(double offlineIntervalTotalSeconds)
    {
        foreach (var offer in _offersDynamicData.All.Select(slot => slot.Current).OfType<OffersDynamicInfo>())
        {
            var away = offer.Prototype.CheckOfflineTime ? offlineIntervalTotalSeconds : 0;
            offer.Cooldown = TimeSpan.FromSeconds(Math.Max(0, offer.Cooldown.TotalSeconds - away));
        }
    }

    public void HardShowOffer(string id) => HardShowOfferAsync(id).Forget($"showing the offer {id}");

    /// <summary>Makes an offer available regardless of its conditions, and shows it.</summary>
    public async Task HardShowOfferAsync(string id)
    {
        if (_context.StaticData.Offers.Repository.Get(id) is not { } prototype
            || _offersDynamicData.GetByType(prototype.Type) is not { } slot)
            return;
        var offer = new OffersDynamicInfo { Prototype = prototype, Cooldown = TimeSpan.FromSeconds(prototype.Delay), Showed = true };
        (slot.NeedToShow, slot.Current, slot.NextDelayed) = (false, offer, null);
        _events.GetByType(prototype.Type)!.Available.OnNext(offer);
        await ShowView(offer);
    }

    private bool IsDue(OffersDynamicInfo offer, bool important) =>
        _context.DynamicData.IAP.Initialized
        && offer.Prototype.Important == important
        && offer is { Showed: false, ForceShowConditions: { Count: > 0 } conditions }
        && conditions.TrueForAll(condition => condition.CheckCondition());
}
