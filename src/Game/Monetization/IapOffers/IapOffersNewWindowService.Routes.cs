namespace Tovlin.Monetization.IapOffers;

/// <content>Which offer of a route the player gets, and when.</content>
public sealed partial class IapOffersNewWindowService
{
    private const string RouteId = "iap_lvl2";
    private const int AfterStartMs = 10_000;
    private const int AfterRewardMs = 30_000;
    private const int SettleMs = 100;
    private const int EnoughTickets = 11;

    /// <summary>
    /// Offers to switch off adverts, which wait for the next advert between screens. One is shown after each advert, the oldest first.
    /// </summary>
    private readonly Queue<IapOffersNewPrototype> _adDelayed = [];

    private IapOffersNewContainer.Static Tables => _context.StaticData.IapOffersNew;

    public void Show(string routeId)
    {
        if (Tables.RouteMap.TryGetValue(routeId, out var route))
            Schedule(route, AfterRewardMs);
    }

    public void ShowOfferDirect(string offerId)
    {
        if (Tables.Map.TryGetValue(offerId, out var offer))
            _api.Executor.AddToQueue(() => Show(offer));
    }

    /// <summary>For developers: shows the next offer of a route.</summary>
    public void _Show() => Show(RouteId);

    /// <summary>The first offer of the route with something that the player doesn't have. If he has everything, the last one.</summary>
    public string? GetOfferIdFromRoute(IapOffersRoutesPrototype route) => route.OffersList.Find(id =>
        Tables.Map.TryGetValue(id, out var offer) && (id == route.OffersList[^1] || !CheckUserHasOfferItems(offer.ContainsList)));

    public bool CheckUserHasOfferItems(List<IapOfferContainType>? items) => items is { Count: > 0 } && items.TrueForAll(IsOwned);

    private bool IsOwned(IapOfferContainType item) => item switch
    {
        IapOfferContainType.NoAds => _dynamic.IAP.NoInterstitialBought,
        IapOfferContainType.Tickets => _dynamic.Currency.Tickets.Value >= EnoughTickets,
        IapOfferContainType.x2Salary => _dynamic.IAP.X2SalaryBought,
        IapOfferContainType.TimeControl => _dynamic.IAP.TimeControlBought,
        IapOfferContainType.Elixir => _dynamic.IAP.ElixirBought,
        IapOfferContainType.BusinessManager => _dynamic.IAP.BusinessManagerBought,
        _ => false,
    };

    /// <summary>Schedules an offer from each route that fits the player's job. Called once, when the game has started.</summary>
    private void CheckOffers()
    {
        try
        {
            var level = _dynamic.Work.Level;
            foreach (var route in Tables.RouteMap.Values)
            {
                if (route is { FromLevel: not 0, UntilLevel: not 0 } && route.FromLevel <= level && level <= route.UntilLevel)
                    Schedule(route, AfterStartMs);
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, "looking for offers");
        }
    }

    private void Schedule(IapOffersRoutesPrototype route, int delayMs)
    {
        if (GetOfferIdFromRoute(route) is not { } id)
            return;
        var offer = Tables.Map[id];
        if (offer.ContainsList.Contains(IapOfferContainType.NoAds))
            DelayWithInterstitial(offer);
        else
            DoShowWithDelay(offer, delayMs).Forget($"offering {id}");
    }

    private async Task DoShowWithDelay(IapOffersNewPrototype offer, int delayMs)
    {
        Log.Info($"IAPOFFERS: ShowWithDelay {delayMs} {offer.ID}");
        await Flow.Delay(delayMs, _dynamic.GameApi.Life);
        _api.Executor.AddToQueue(() => ShowOnMainScreen(offer));
    }

    private void DelayWithInterstitial(IapOffersNewPrototype offer)
    {
        Log.Info("IAPOFFERS: DelayWithInterstitial " + offer.ID);
        _adDelayed.Enqueue(offer);
    }

    private void OnInterstitialComplete()
    {
        if (_adDelayed.TryDequeue(out var offer))
            _api.Executor.AddToQueueBegin(() => ShowOnMainScreen(offer));
    }

    private async Task ShowOnMainScreen(IapOffersNewPrototype offer)
    {
        await _api.Ftue.WaitMainScreen();
        await Flow.Delay(SettleMs);
        await Show(offer);
    }
}
