/*
 * Sells the goods of one tab at a time. DoFill binds the tab buttons and calls ShowTab, which
 * destroys the present cards and builds new ones from the rows of the chosen tab. A click on a lot
 * goes to the hub, and if that succeeds, Refresh redraws the counters and the tab. Lots that cost
 * an advert are also updated in place every second, because their waiting time runs down while the
 * window is open.
 */
using R3;

namespace Tovlin.DigEvents.Windows;

/// <summary>
/// The shop of the digging event, where the player pays with fish and pearls. <see cref="DigEventHub"/> does the selling.
/// </summary>
public sealed class DigEventShopWindowService(Context context, GameApi api, UiService ui)
    : DigEventDialogService<DigEventShopWindowView>(context, api, ui)
{
    private const string Fish = "Fish";
    private const string Pearl = "Pearl";

    /// <summary>
    /// Owns the cards on screen. They are copies of templates, so a card that is dropped from here
    /// without Dispose would stay in the window.
    /// </summary>
    private readonly List<Entity> _entities = [];
    /// <summary>
    /// The tab to show when the window is filled; _activeTab follows the player's clicks, so that
    /// Refresh stays on the tab in use.
    /// </summary>
    private string _openTab = Fish;
    private string _activeTab = Fish;

    public override ViewType ViewType => TovlinViewType.DigEventShopWindowView;

    public Task Show(string openTab)
    {
        // If the window is already open, the request is ignored and the player stays on the
        // present tab.
        if (IsViewActive)
            return Task.CompletedTask;
        _openTab = openTab;
        return ShowAndWait();
    }

    /// <summary>
    /// Does nothing while there is no view, so callers needn't check whether the window is open.
    /// </summary>
    public void UpdateCounters() =>
        _view.OrNull()?.ResourceViews.ForEach(counter => counter.View.Show(() => Hub.GetResource(Hub.NameToId(counter.ResourceName))));

    public void UpdateCounters(string resourceName, int resourceId, bool animated) => _view.OrNull()?.ResourceViews
        .Find(counter => counter.ResourceName == resourceName)?.View.Show(() => Hub.GetResource(resourceId), animated);

    protected override Task DoFill(DigEventShopWindowView view)
    {
        view.FishTab.ReBind(() => ShowTab(Fish));
        view.FishPlusButton.ReBind(() => ShowTab(Fish));
        view.PearlTab.ReBind(() => ShowTab(Pearl));
        view.PearlPlusButton.ReBind(() => ShowTab(Pearl));
        UpdateCounters();
        ShowTab(_openTab);
        // Comes after ShowTab, so the cards exist by the first tick.
        _collector.Add(_context.Events.Lifecycle.OnSecondTick.Subscribe(_ => UpdateAdLots()));
        return Task.CompletedTask;
    }

    protected override void DoRelease() => ClearCards();

    private static T Card<T>(T template, SceneObject container)
        where T : Component
    {
        // The copy is switched on explicitly, so the template itself can stay inactive.
        var card = template.World.Views.Copy(template, container);
        card.Object.SetActive(true);
        return card;
    }

    private void ClearCards()
    {
        _entities.ForEach(entity => entity.Dispose());
        _entities.Clear();
    }

    private void ShowTab(string tab)
    {
        _activeTab = tab;
        // Without this, the new cards would be added next to those of the previous tab.
        ClearCards();
        _view.FishTab.GetInChildren<Panel>()?.Look = tab == Fish ? _view.ActiveSprite : _view.InactiveSprite;
        _view.PearlTab.GetInChildren<Panel>()?.Look = tab == Pearl ? _view.ActiveSprite : _view.InactiveSprite;
        var rows = _context.StaticData.DigEvent.ShopRepository.List.Where(row => row.Tab == tab);
        // The query runs here, so AddRange is what creates the cards, in table order. Rows for
        // which AddCard returns null leave no card.
        _entities.AddRange(rows.Select(AddCard).OfType<Entity>());
    }

    /// <summary>Creates the card of a row; null if the row can't be sold.</summary>
    private Entity? AddCard(DigEventShopPrototype row) => FirstReward(row) is not { Info: not null } reward ? null : row.Type switch
    {
        "Offer" => AddOffer(row, reward),
        "Lot" => AddLot(row, reward),
        "Ads" => AddAdLot(row, reward),
        _ => null,
    };

    private OfferEntity? AddOffer(DigEventShopPrototype row, IReward reward)
    {
        // An offer whose product isn't known has no price to show, so it gets no card.
        if (_api.IAP.GetIapProductInfo(row.OfferIapId) is not { } product)
            return null;
        var card = Card(row.Tab == Fish ? _view.FishOfferTemplate : _view.PearlOfferTemplate, _view.OfferContainer);
        _api.UiTools.SetSprite(card.Icon, reward.Info!.Icon);
        card.Count.Text = _api.UiTools.Caption(reward);
        card.Title.Text = Text(row.Title);
        ShowPrice(card.BuyButton, product);
        // The click just starts the purchase, so nothing is redrawn here.
        card.BuyButton.ReBind(() => BuyOffer(product));
        return new(row, card);
    }

    private LotEntity AddLot(DigEventShopPrototype row, IReward reward)
    {
        // The tab decides both the look and the currency; anything but "Fish" is paid in pearls.
        var (template, currency) = row.Tab == Fish ? (_view.FishLotTemplate, Fish) : (_view.PearlLotTemplate, Pearl);
        var card = Card(template, _view.LotsContainer);
        FillLotReward(card, reward);
        _api.UiTools.ButtonText(card.BuyButton, $"{row.Cost}");
        card.BuyButton.ReBind(() => TryExchange(row, currency));
        UpdateLotView(card, row, currency);
        return new(row, card);
    }

    private LotEntity AddAdLot(DigEventShopPrototype row, IReward reward)
    {
        var card = Card(_view.AdsLotTemplate, _view.LotsContainer);
        FillLotReward(card, reward);
        card.BuyButton.ReBind(() => GetByAds(row));
        UpdateAdLotView(card, row);
        return new(row, card);
    }

    private void FillLotReward(DigEventShopLotView card, IReward reward)
    {
        var description = _api.UiTools.RewardText(reward.Info!).Description;
        card.Count.Text = _api.UiTools.Caption(reward);
        _api.UiTools.SetSprite(card.Icon, reward.Info!.Icon);
        // Rewards without a description get no info button, as it would open an empty message.
        card.InfoButton.Object.SetActive(description.IsValid());
        card.InfoButton.ReBind(() => _ui.ShowConfirmRaw(null, description, 0).Forget("explaining a lot"));
    }

    private void UpdateLotView(DigEventShopLotView card, DigEventShopPrototype row, string currency)
    {
        // CanExchange sets just the look of the button. The click asks TryExchange, and a refusal
        // leaves the window as it is.
        card.UseCountText.Text = Stock(row);
        if (Hub.CanExchange(row, currency))
            _api.UiTools.ButtonGreen(card.BuyButton);
        else
            _api.UiTools.ButtonDisabled(card.BuyButton);
    }

    /// <summary>Updates the goods that cost an advert. Makes them available again when their waiting time is over.</summary>
    private void UpdateAdLotView(DigEventShopLotView card, DigEventShopPrototype row)
    {
        var state = _dynamic.DigEvent;
        // A row without an entry gets the default time, long past, so the result is negative and
        // the row isn't waiting. With an end at 12:05:00, 30 seconds are left at 12:04:30; at
        // 12:05:00 the wait is over.
        var cooldown = state.ShopLotTimeouts.GetValueOrDefault(row.ID) - GameClock.Now;
        var isOnCooldown = cooldown > TimeSpan.Zero;
        // Remove returns true just once per waiting time, so the use count is reset when the wait
        // ends and not again on every later tick.
        if (!isOnCooldown && state.ShopLotTimeouts.Remove(row.ID))
            state.ShopLotUseCount[row.ID] = 0;
        card.UseCountText.Text = isOnCooldown ? cooldown.ToTimer() : Stock(row);
        // Both checks are needed: a lot that has reached its limit stays disabled even if no
        // waiting time is stored for it.
        if (!isOnCooldown && Hub.UseCount(row) < row.Limit)
            _api.UiTools.ButtonAds(card.BuyButton);
        else
            _api.UiTools.ButtonDisabled(card.BuyButton);
    }

    private void UpdateAdLots()
    {
        // Covers the cards of the present tab. Lots on the other tab catch up when ShowTab builds
        // their cards.
        foreach (var lot in _entities.OfType<LotEntity>().Where(lot => lot.Prototype.Type == "Ads"))
            UpdateAdLotView(lot.View, lot.Prototype);
    }

    /// <summary>
    /// Shows what is left, not what was used: a limit of 3 with 1 use gives "2/3".
    /// </summary>
    private string Stock(DigEventShopPrototype row) => "{0}/{1}".Format(row.Limit - Hub.UseCount(row), row.Limit);

    private void TryExchange(DigEventShopPrototype row, string currency)
    {
        if (Hub.TryExchange(row, currency))
            Refresh();
    }

    private void GetByAds(DigEventShopPrototype row)
    {
        if (Hub.AddByAds(row))
            Refresh();
    }

    /// <summary>
    /// Redraws the whole tab, because paying for one lot can make others too expensive.
    /// </summary>
    private void Refresh()
    {
        UpdateCounters();
        ShowTab(_activeTab);
    }

    /// <summary>
    /// Dispose holds the destroy call of the card's object, so ClearCards can treat offers and lots
    /// alike.
    /// </summary>
    private abstract record Entity(DigEventShopPrototype Prototype, Action Dispose);

    private sealed record OfferEntity(DigEventShopPrototype Prototype, DigEventShopOfferView View) : Entity(Prototype, View.Object.Destroy);

    private sealed record LotEntity(DigEventShopPrototype Prototype, DigEventShopLotView View) : Entity(Prototype, View.Object.Destroy);
}
