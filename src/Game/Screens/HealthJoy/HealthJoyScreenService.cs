/*
 * Sells things that restore health or joy, as a grid of cards for money and a separate card for an
 * advert. ShowAsync sets _propertyType, on which the texts, values and things shown depend, then
 * opens the page or refills it. ReFill rebuilds everything and notes each grid card with its thing
 * in _dataList. Update goes through those pairs every day and after a purchase, and redraws gains
 * and buttons without binding the grid again. Buy checks cooldown and money before it pays, while
 * AdBonus gives its thing when the advert calls back.
 */
using System.Globalization;
using R3;

namespace Tovlin.Screens.HealthJoy;

/// <summary>The page that sells what restores health or joy. After a purchase, each thing isn't available for some days.</summary>
public sealed partial class HealthJoyScreenService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<HealthJoyScreenView>(context, api, ui)
{
    /// <summary>
    /// The cards of the grid only. The advert's card isn't here, so Update handles it separately.
    /// </summary>
    private readonly List<Entity> _dataList = [];
    private PropertyType _propertyType = PropertyType.Health;

    public override ViewType ViewType => TovlinViewType.HealthJoyScreenView;

    protected override bool RewardsFlyOver => true;

    /// <summary>If set, the cards don't change from day to day. For tutorials that explain them.</summary>
    public bool DisableUpdate { get; set; }

    private HealthJoyStoreService Store => _context.Services.HealthJoyStore;

    private PropertyLogicService Properties => _context.Services.Properies;

    private UiToolsHub Tools => _api.UiTools;

    /// <summary>The thing that the player gets for an advert.</summary>
    private HealthJoyStorePrototype? AdItem =>
        Store.GetRestorePrototypes(_propertyType).FirstOrDefault(item => item.StoreType == HealthJoyStoreType.Ad);

    public void ShowHealth() => Show(PropertyType.Health);

    public void ShowJoy() => Show(PropertyType.Joy);

    public void Show(PropertyType type) => ShowAsync(type).Forget($"opening the market for {type}");

    /// <summary>Shows the page for health or joy. A page that is open already changes to this kind.</summary>
    public async Task ShowAsync(PropertyType type)
    {
        // Set before anything is drawn, because ReFill and what it calls read it.
        _propertyType = type;
        // An open page with an empty collector hasn't got through DoFill's subscriptions yet. It
        // needs no refill here, since DoFill's own ReFill reads the new kind.
        if (!IsViewActive)
            await ShowAsyncInner();
        else if (_collector.Count > 0)
            ReFill();
    }

    protected override Task DoFill(HealthJoyScreenView view)
    {
        ReFill();
        // A change in the rates of either kind redraws the month line. FillMonth picks the values
        // of the kind on display, so the other kind's event does no harm.
        _collector.Add(Disposable.Combine(
            _context.Events.Cycle.DayObservable.Subscribe(_ => Update()),
            _context.Events.Health.OnRatesChanged.Merge(_context.Events.Joy.OnRatesChanged).Subscribe(_ => FillMonth())));
        WhenLanguageChanges(ReFill);
        return Task.CompletedTask;
    }

    protected override void DoRelease() => _dataList.Clear();

    private void ReFill()
    {
        var items = Store.GetRestorePrototypes(_propertyType);
        // The tutorial swaps the normal things for its own. Simple things are in the grid in both
        // cases, and the advert's thing never is.
        var special = _dynamic.Ftue.FtueEnabled ? HealthJoyStoreType.Tutorial : HealthJoyStoreType.Normal;
        _view.Titile.Text = Text(Properties.GetPropertyName(_propertyType));
        _spriteService.SetCategorySprite(_view.TitleIcon, _propertyType);
        _view.Wanted.Text = new RequirementTexts(_context).WantedLater(_propertyType);
        _view.Wanted.Object.SetActive(_view.Wanted.Text.Length > 0);
        FillAdNode(AdItem);
        FillMonth();
        _view.Worn.Text = Text($"health_joy_store.worn.{_propertyType}");
        _view.Worn.Object.SetActive(items.Any(IsWeaker));
        // The old pairs must go before the grid is bound, or Update would go on drawing old things
        // on the cards.
        _dataList.Clear();
        _view.GridView.Bind(items.Where(item => item.StoreType is HealthJoyStoreType.Simple || item.StoreType == special),
            (HealthJoyStorePrototype item, HealthJoyNodeView card) =>
        {
            _dataList.Add(new(card, item));
            card.Object.Name = item.ID;
            FillInfo(card, item);
            FillButton(card, item);
        });
        _view.ScrollRect.VerticalPosition = 1;
        CardEntrance.PlayEntrance(_view.GridView.Active.Prepend(_view.AdNode.Object));
    }

    private void FillInfo(HealthJoyNodeView card, HealthJoyStorePrototype item)
    {
        card.Title.Text = Text(item.Title);
        Tools.DoSprite(card.Image, item.Key);
        _spriteService.SetCategorySprite(card.ProfitIcon, _propertyType);
        card.Rest?.Text = item.Cooldown > 0 ? Text("health_joy_store.rest", item.Cooldown) : "";
        FillProfit(card, item);
    }

    private void FillProfit(HealthJoyNodeView card, HealthJoyStorePrototype item)
    {
        VitalDynamic vital = _propertyType == PropertyType.Health ? _dynamic.Health : _dynamic.Joy;
        // A thing that first gave 10 and now gives 8 shows "10 → 8 %", with the 10 in a pale
        // colour. One that hasn't weakened shows just "10 %".
        card.Profit.Text = $"{OriginalGain(item)}{GainOf(item)} %";
        // At the maximum, a note that the value is full takes the place of the description. This
        // is redrawn daily, as the value may have moved.
        card.Info?.Text = Text(vital.Value.Value >= vital.MaxValue ? "health_joy_store.full" : item.Description);
    }

    /// <summary>The original effect of a thing, if it has become weaker. Else empty.</summary>
    private string OriginalGain(HealthJoyStorePrototype item)
    {
        if (!IsWeaker(item))
            return "";
        var pale = World.Current.Views.Theme.Colors["ink-soft"].ToHex();
        return $"{Store.GetFirstValue(item).ToString(CultureInfo.InvariantCulture)} → ".ColoredTag(pale);
    }

    private bool IsWeaker(HealthJoyStorePrototype item) => Store.GetFirstValue(item) > Store.GetValue(item);

    private string GainOf(HealthJoyStorePrototype item) => Store.GetValue(item).ToString(CultureInfo.InvariantCulture);

    private void FillAdNode(HealthJoyStorePrototype? item)
    {
        _view.AdNode.Object.SetActive(item is not null);
        if (item is null)
            return;
        FillInfo(_view.AdNode, item);
        FillAdButton(item);
        // The action holds this very item, so it is bound again on each refill, when the kind may
        // have changed. Update redraws the text but leaves the binding.
        _view.AdNode.ButtonBuy.ReBind(() => AdBonus(item));
    }

    private void FillAdButton(HealthJoyStorePrototype item) =>
        Tools.ButtonAds(_view.AdNode.ButtonBuy, Tools.AdRawText($"+{GainOf(item)}%"));

    /// <summary>
    /// Shows exactly one of the two buttons: the price, or the days left. It needs a card with a
    /// cooldown button, so it is used for grid cards and not for the advert's card.
    /// </summary>
    private void FillButton(HealthJoyNodeView card, HealthJoyStorePrototype item)
    {
        var rest = Store.GetCooldownInterval(item);
        card.ButtonBuy.Object.SetActive(rest <= TimeSpan.Zero);
        card.ButtonCooldown!.Object.SetActive(rest > TimeSpan.Zero);
        if (rest > TimeSpan.Zero)
        {
            // Part of a day counts as a whole one: 1.2 days left shows 2, so the button never
            // shows 0 while the thing still rests.
            Tools.ButtonText(card.ButtonCooldown, Text("health_joy_store.button.days", Math.Ceiling(rest.TotalDays)));
            Tools.ButtonDisabled(card.ButtonCooldown);
            return;
        }

        Tools.ButtonText(card.ButtonBuy, Tools.MoneyText(Properties.PriceOf(item)));
        if (Properties.IsEnoughFor(item))
            Tools.ButtonBuy(card.ButtonBuy);
        else
            Tools.ButtonDisabled(card.ButtonBuy);
        // Bound even if the money is short, because Buy decides again at the tap and can lead to
        // the shop.
        card.ButtonBuy.ReBind(() => Buy(card, item));
    }

    private void Update()
    {
        if (DisableUpdate)
            return;
        foreach (var (card, item) in _dataList)
        {
            FillProfit(card, item);
            FillButton(card, item);
        }

        if (AdItem is not { } ad)
            return;
        FillProfit(_view.AdNode, ad);
        FillAdButton(ad);
    }

    /// <summary>Buys a thing, if it is available and the money is enough. Both may have changed since the button was drawn.</summary>
    private void Buy(HealthJoyNodeView card, HealthJoyStorePrototype item)
    {
        // The card may still show its price after the cooldown has begun. Drawing it again brings
        // up the days left, and nothing is paid.
        if (Store.GetCooldownInterval(item) > TimeSpan.Zero)
        {
            FillButton(card, item);
            return;
        }

        if (!Properties.IsEnoughFor(item))
        {
            Tools.GoToIapShopWithAlert();
            return;
        }

        _api.BuyProperty(item);
        // Must come before Update, which reads the cooldown to swap the price for the days left.
        Store.AddRestoreCooldown(item);
        Update();
    }

    private void AdBonus(HealthJoyStorePrototype item)
    {
        // Kept from before the advert, because the page can change to the other kind before the
        // reward arrives.
        var isHealth = _propertyType == PropertyType.Health;
        _api.Ad.ShowAd(isHealth ? AdRewardPlacement.health_increase : AdRewardPlacement.joy_increase, () =>
        {
            if (isHealth)
                _api.PlayerLife.BuyHealth(item);
            else
                _api.PlayerLife.BuyJoy(item);
        });
    }

    /// <summary>A card and the thing that it sells.</summary>
    public sealed record Entity(HealthJoyNodeView View, HealthJoyStorePrototype Prototype)
    {
        /// <summary>Whether the thing costs an advert. The page keeps that card apart from the others.</summary>
        public bool Ad { get; init; }

        public HealthJoyNodeView? AdView { get; init; }

        public string DynamicId => Prototype.ID;
    }
}
