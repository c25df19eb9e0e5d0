using System.Globalization;
using R3;

namespace Tovlin.Screens.HealthJoy;

/// <summary>Sells what restores health or joy. Each thing rests for a while after it was used.</summary>
public sealed partial class HealthJoyScreenService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<HealthJoyScreenView>(context, api, ui)
{
    private readonly List<Entity> _dataList = [];

    /// <summary>In the order in which they have come since the page was opened. A row that moved would be missed by the finger.</summary>
    private readonly List<HealthJoyStorePrototype> _rows = [];

    private PropertyType _propertyType = PropertyType.Health;

    public override ViewType ViewType => TovlinViewType.HealthJoyScreenView;

    /// <summary>For as long as a tutorial speaks about the cards, they change only with his money and with how he feels.</summary>
    public bool DisableUpdate { get; set; }

    private HealthJoyStoreService Store => _context.Services.HealthJoyStore;

    private UiToolsHub Tools => _api.UiTools;

    public void ShowHealth() => Show(PropertyType.Health);

    public void ShowJoy() => Show(PropertyType.Joy);

    public void Show(PropertyType type) => ShowAsync(type).Forget($"opening the market for {type}");

    /// <summary>A page that is open already changes over.</summary>
    public async Task ShowAsync(PropertyType type)
    {
        _propertyType = type;
        if (!IsViewActive)
            await ShowAsyncInner();
        else if (_collector.Count > 0)
            ReFill();
    }

    protected override Task DoFill(HealthJoyScreenView view)
    {
        ReFill();
        _collector.Add(Disposable.Combine(
            _context.Events.Cycle.DayObservable.Subscribe(_ => Update()),
            _context.Events.Health.OnChanged.Merge(_context.Events.Joy.OnChanged).Subscribe(_ => FillCards()),
            _context.Events.Health.OnRatesChanged.Merge(_context.Events.Joy.OnRatesChanged).Subscribe(_ => FillMonth()),
            _context.Events.Currency.OnCurrencyUpdated.ThrottleLastFrame(1).Subscribe(_ => FillPrices())));
        WhenLanguageChanges(ReFill);
        return Task.CompletedTask;
    }

    protected override void DoRelease()
    {
        _dataList.Clear();
        _rows.Clear();
    }

    private void ReFill()
    {
        var items = Store.GetRestorePrototypes(_propertyType);
        _view.Titile.Text = Text(_context.Services.Properies.GetPropertyName(_propertyType));
        _spriteService.SetCategorySprite(_view.TitleIcon, _propertyType);
        _view.Wanted.Text = new RequirementTexts(_context).WantedLater(_propertyType);
        _view.Wanted.Object.SetActive(_view.Wanted.Text.Length > 0);
        FillAdNode(items.FirstOrDefault(item => item.StoreType == HealthJoyStoreType.Ad));
        FillMonth();
        _view.Worn.Text = Text($"health_joy_store.worn.{_propertyType}");
        _view.Worn.Object.SetActive(items.Any(IsWorn));
        _rows.AddRange(NewRows());
        FillRows();
        _view.ScrollRect.VerticalPosition = 1;
        CardEntrance.PlayEntrance(_view.GridView.Active.Prepend(_view.AdNode.Object));
    }

    /// <summary>From small to great: what costs a share of his pay may have become dearer than the treats below it.</summary>
    private List<HealthJoyStorePrototype> NewRows() =>
        [.. Store.GetRestorePrototypes(_propertyType).Where(item => IsSold(item) && Store.IsOffered(item)).Except(_rows)
            .OrderBy(_context.Services.Properies.PriceOf)];

    private bool IsSold(HealthJoyStorePrototype item) => item.StoreType is HealthJoyStoreType.Simple
        || item.StoreType == (_dynamic.Ftue.FtueEnabled ? HealthJoyStoreType.Tutorial : HealthJoyStoreType.Normal);

    private void FillRows()
    {
        var items = Store.GetRestorePrototypes(_propertyType);
        _dataList.Clear();
        var rows = _rows.Where(item => IsSold(item) && items.Contains(item));
        _view.GridView.Bind(rows, (HealthJoyStorePrototype item, HealthJoyNodeView card) =>
        {
            _dataList.Add(new(card, item));
            card.Object.Name = item.ID;
            FillInfo(card, item);
            FillButton(card, item);
        });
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
        card.Profit.Text = $"{WhatItWas(item)}{GainOf(item)} %";
        card.Info?.Text = WordsFor(item);
    }

    /// <summary>What it is, or why it is of no use to him now.</summary>
    private string WordsFor(HealthJoyStorePrototype item)
    {
        VitalDynamic vital = _propertyType == PropertyType.Health ? _dynamic.Health : _dynamic.Joy;
        if (!Store.IsOffered(item))
            return Text("health_joy_store.below", item.Below);
        return Text(vital.Value.Value >= vital.MaxValue ? "health_joy_store.full" : item.Description);
    }

    /// <summary>Nobody wonders where the rest has gone.</summary>
    private string WhatItWas(HealthJoyStorePrototype item)
    {
        if (!IsWorn(item))
            return "";
        var pale = World.Current.Views.Theme.Colors["ink-soft"].ToHex();
        return $"{Store.GetFirstValue(item).ToString(CultureInfo.InvariantCulture)} → ".ColoredTag(pale);
    }

    private bool IsWorn(HealthJoyStorePrototype item) => Store.GetFirstValue(item) > Store.GetValue(item);

    private string GainOf(HealthJoyStorePrototype item) => Store.GetValue(item).ToString(CultureInfo.InvariantCulture);

    private void FillAdNode(HealthJoyStorePrototype? item)
    {
        _view.AdNode.Object.SetActive(item is not null);
        if (item is null)
            return;
        FillInfo(_view.AdNode, item);
        Tools.ButtonAds(_view.AdNode.ButtonBuy, Tools.AdRawText($"+{GainOf(item)}%"));
        _view.AdNode.ButtonBuy.ReBind(() => AdBonus(item));
    }

    private void FillButton(HealthJoyNodeView card, HealthJoyStorePrototype item)
    {
        var rest = Store.GetCooldownInterval(item);
        card.ButtonBuy.Object.SetActive(rest <= TimeSpan.Zero);
        card.ButtonCooldown!.Object.SetActive(rest > TimeSpan.Zero);
        if (rest > TimeSpan.Zero)
        {
            Tools.ButtonText(card.ButtonCooldown, Text("health_joy_store.button.days", Math.Ceiling(rest.TotalDays)));
            Tools.ButtonDisabled(card.ButtonCooldown);
            return;
        }

        FillPrice(card, item);
        card.ButtonBuy.ReBind(() => Buy(item));
    }

    private void FillPrice(HealthJoyNodeView card, HealthJoyStorePrototype item)
    {
        Tools.ButtonText(card.ButtonBuy, Tools.MoneyText(_context.Services.Properies.PriceOf(item)));
        if (Store.IsOffered(item) && _context.Services.Properies.IsEnoughFor(item))
            Tools.ButtonBuy(card.ButtonBuy);
        else
            Tools.ButtonDisabled(card.ButtonBuy);
    }

    private void Update()
    {
        if (DisableUpdate)
            return;
        if (NewRows() is { Count: > 0 } rows)
        {
            _rows.AddRange(rows);
            FillRows();
        }

        FillCards();
    }

    private void FillCards()
    {
        FillMonth();
        foreach (var (card, item) in _dataList)
        {
            FillProfit(card, item);
            FillButton(card, item);
        }
    }

    private void FillPrices()
    {
        foreach (var (card, item) in _dataList)
            FillPrice(card, item);
    }

    /// <summary>
    /// The purse may be emptier than when the button was drawn, and the thing in use already. What wasn't bought needs no rest.
    /// </summary>
    private void Buy(HealthJoyStorePrototype item)
    {
        if (!IsReady(item))
        {
            FillCards();
            return;
        }

        if (!_context.Services.Properies.IsEnoughFor(item))
        {
            Tools.GoToIapShopWithAlert();
            return;
        }

        _api.BuyProperty(item);
        Store.AddRestoreCooldown(item);
        Update();
    }

    private bool IsReady(HealthJoyStorePrototype item) => Store.IsOffered(item) && Store.GetCooldownInterval(item) <= TimeSpan.Zero;

    private void AdBonus(HealthJoyStorePrototype item)
    {
        var isHealth = _propertyType == PropertyType.Health;
        _api.Ad.ShowAd(isHealth ? AdRewardPlacement.health_increase : AdRewardPlacement.joy_increase, () =>
        {
            if (isHealth)
                _api.PlayerLife.BuyHealth(item);
            else
                _api.PlayerLife.BuyJoy(item);
        });
    }

    /// <summary>A card of the page and what it sells.</summary>
    public sealed record Entity(HealthJoyNodeView View, HealthJoyStorePrototype Prototype)
    {
        /// <summary>It costs a video. The page keeps that card apart from its rows.</summary>
        public bool Ad { get; init; }

        public HealthJoyNodeView? AdView { get; init; }

        public string DynamicId => Prototype.ID;
    }
}
