using R3;

namespace Tovlin.Screens.Environments;

/// <summary>The page for homes, clothes, transport, food or love. It shows one kind at a time.</summary>
public sealed partial class EnvironmentScreenService2 : BaseScreenService2<EnvironmentScreenWindowView>
{
    // The position on the screen of the row to which the list scrolls.
    private const float scrollerOffset = 0.42f;
    private const float cellOffset = 0.5f;
    private const int targetIndex = 6;

    private readonly IncomeOfferNodesService _incomeOfferNodes;
    private readonly EnvironmentButtons _buttons;
    private readonly List<EnvironmentScreen.Entity> _dataList = [];
    private ScrollerData<EnvironmentScreen.Entity>? _scrollerData;
    private PropertyType _propertyType;

    /// <summary>Waits for the pictures of the first cards while the page opens. Null after that.</summary>
    private TaskWaiter? _taskWaiter;

    public EnvironmentScreenService2(Context context, GameApi api, UiService ui)
        : base(context, api, ui)
    {
        _incomeOfferNodes = new(context);
        _buttons = new(context);
    }

    public override ViewType ViewType => TovlinViewType.EnvironmentScreenWindowView;

    private Services Services => _context.Services;

    private EnvironmentService Environment => _context.Services.Environment;

    private UiToolsHub Tools => _api.UiTools;

    private EnvironmentData Data => _dynamic.Environment[_propertyType];

    /// <param name="type">Homes, clothes, transport, food or relations.</param>
    /// <param name="focusLevel">Not used: the page scrolls to the thing that makes sense next.</param>
    public void Show(PropertyType type, int focusLevel)
    {
        if (IsViewActive)
            return;
        Environment.CheckExpiredOffers();
        ShowAsync(type, focusLevel).Forget($"opening the market for {type}");
    }

    public async Task ShowAsync(PropertyType type, int focusLevel)
    {
        _ = focusLevel;
        if (IsViewActive)
            return;
        _propertyType = type;
        await ShowAsyncInner();
    }

    /// <summary>Refreshes the visible cards. The list doesn't scroll.</summary>
    public void ReFill() => RefreshLayoutIfNeeded(null, refreshVisibleIfUnchanged: true);

    /// <summary>Loads the rows again if the height of one of them has changed.</summary>
    /// <param name="filter">Selects the rows that can have changed; null for all.</param>
    /// <param name="refreshVisibleIfUnchanged">Whether to refresh the visible cards if no height has changed.</param>
    public void RefreshLayoutIfNeeded(Func<EnvironmentScreen.Entity, bool>? filter, bool refreshVisibleIfUnchanged)
    {
        if (!IsViewActive || _scrollerData is null)
            return;
        var changed = UpdateLayoutStateCache(filter);
        if (changed.Count > 0)
            ReloadScrollerPreservePosition(changed);
        else if (refreshVisibleIfUnchanged)
            RefreshVisibleCells();
    }

    /// <summary>For developers: scrolls to the place that the fields of this service describe.</summary>
    public void _ScrollToIndex() => _view.OrNull()?.Scroller.JumpTo(targetIndex, scrollerOffset, cellOffset);

    /// <summary>Whether the next job needs this thing, or a better one of its kind than the hero has.</summary>
    public bool IsWorkRequirement(EnvironmentPropertyPrototype item) => Services.Work.GetNextWork() is { } next
        && (Services.Requirements.IsNowRequired(item, next) || !Services.Requirements.Check(next.GroupedRequirement, item.Type));

    public bool IsEnough(float cost) => _api.IsEnoughMoney(cost);

    public void GoToIapShop()
    {
        if (_dynamic.Ftue.FtueEnabled)
            Tools.ShowIapAlert();
        else
            Tools.GoToIapShopWithAlert();
    }

    protected override async Task DoFill(EnvironmentScreenWindowView view)
    {
        _taskWaiter = new();
        FillTitle();
        _spriteService.SetCategorySprite(_view.TitleIcon, _propertyType);
        FillRows();
        await Flow.NextFrame();
        ScrollToTarget();
        await Flow.NextFrame();
        await Flow.Until(_taskWaiter.IsComplete);
        _taskWaiter = null;
        _view.Scroller.PlayEntrance();
        FollowGame();
    }

    protected override void DoRelease()
    {
        ClearRows();
        ReleaseFood();
    }

    private void FillRows()
    {
        ClearRows();
        _dataList.AddRange(OfferRows());
        _dataList.AddRange(
            Data.All.Where(IsSold).Select(item => new EnvironmentScreen.Entity { CellType = CellTypeOf(item), EnvData = item }));
        PrimeLayoutStateCache();
        _scrollerData = new(_view.Scroller, _dataList, GetCellView, GetCellViewSize, row => row?.ForgetCell());
        _scrollerData.Load();
    }

    private void ClearRows()
    {
        foreach (var row in _dataList)
            row.ForgetCell();
        _dataList.Clear();
    }

    private IEnumerable<EnvironmentScreen.Entity> OfferRows() =>
        _dynamic.Ftue.FtueEnabled ? [] : _incomeOfferNodes.OffersOf(_propertyType)
        .Select(offer => new EnvironmentScreen.Entity
        {
            CellType = offer.Iap.IsValid() ? EnvironmentScreen.CellType.IapIncomeOffer : EnvironmentScreen.CellType.SoftIncomeOffer,
            OfferData = offer,
        });

    private bool IsSold(EnvironmentDynamic item) => item.Prototype.StoreType switch
    {
        EnvironmentStoreType.Active => true,
        EnvironmentStoreType.IAP => Data.OwnedPremiumEnv.Contains(item.ID) || Environment.HasActiveOffer(item.ID),
        _ => false,
    };

    private static EnvironmentScreen.CellType CellTypeOf(EnvironmentDynamic item) => item switch
    {
        { Prototype.StoreType: EnvironmentStoreType.IAP } => EnvironmentScreen.CellType.EnvOffer,
        { Cost: not 0 } => EnvironmentScreen.CellType.SoftCost,
        _ => EnvironmentScreen.CellType.NoPrice,
    };

    /// <summary>
    /// Scrolls to the level that the next job needs, but not below the present one. If the hero has just that level, it scrolls to the
    /// next.
    /// </summary>
    private void ScrollToTarget()
    {
        var current = Data.Current.Level;
        var required = Services.Requirements.NextRequiredLevel(_propertyType);
        var target = Math.Max(required == current ? required + 1 : required, current);
        var row = _dataList.FindLastIndex(row => row.EnvData?.Level == target);
        _view.Scroller.JumpTo(row < 0 ? _dataList.Count - 1 : row, scrollerOffset, cellOffset);
    }

    private void FollowGame()
    {
        var events = _context.Events.Environment;
        _collector.Add(_context.Events.Currency.OnCurrencyUpdated.Subscribe(_ => UpdateButtons()));
        _collector.Add(events.OnChanged.Subscribe(OnEnvironmentChanged));
        _collector.Add(events.OnOfferAdded.Merge(events.OnOfferRemoved).Where(offer => offer.Prototype.Type == _propertyType).Subscribe(
            _ => ReFill()));
        WhenLanguageChanges(() =>
        {
            FillTitle();
            ReFill();
        });
        _collector.Add(_context.Events.Lifecycle.OnSecondTick.Subscribe(_ => OnSecond()));
    }

    private void OnEnvironmentChanged(EnvironmentData data)
    {
        if (data == Data)
            RefreshLayoutIfNeeded(row => row.EnvData is not null, refreshVisibleIfUnchanged: true);
    }

    private void FillTitle() => _view.Title.Text = Text(Services.Properies.GetPropertyName(_propertyType));

    private void OnSecond()
    {
        UpdateEnvOfferTimers();
        UpdateFoodUpgradeTimers();
        UpdateHouseTimers();
    }
}
