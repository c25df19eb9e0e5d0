namespace Tovlin.Features.Businesses;

/// <summary>
/// Lists the managers that a business can have: its own, and the one that the store sells. The game doesn't open this list yet, but the
/// market uses <see cref="CreateEntityIAP"/> for its own row.
/// </summary>
public sealed class BusinessManagerConfirmService(Context context, GameApi api, UiService ui)
    : BaseDialogService<BusinessManagerConfirmView>(context, api, ui)
{
    private readonly BusinessManagerNodeSetter _nodeSetter = new(api, context);
    private List<Entity> _entities = [];
    private BusinessEntity _business = null!;
    private Action? _redraw;

    public override ViewType ViewType => TovlinViewType.BusinessManagerConfirmView;

    private BusinessService Businesses => _context.Services.Business;

    private Group? Background => (_baseView as BusinessManagerConfirmView).OrNull()?.BgCanvasGroup;

    /// <param name="business">The business whose managers are listed.</param>
    /// <param name="redraw">Called when the player has hired one of them.</param>
    public void Show(BusinessEntity business, Action? redraw)
    {
        if (IsViewActive)
            return;
        (_business, _redraw) = (business, redraw);
        ShowImpl();
    }

    /// <summary>Creates the row of a manager with his price; null when the store doesn't sell him.</summary>
    public Entity? CreateEntityIAP(BusinessManagerPrototype manager)
    {
        if (ProductOf(manager) is not { } product)
            return null;
        var price = _api.UiTools.IapPriceText(product);
        return new(manager)
        {
            Iap = product,
            Active = RunsAll(manager),
            PriceString = price,
            ButtonText = price,
            ButtonActive = !RunsAll(manager),
        };
    }

    public void ReFill() => _entities.ForEach(Fill);

    protected override async Task<BaseDialogView?> CreateView()
    {
        var view = await base.CreateView();
        (view as BusinessManagerConfirmView)?.BgCanvasGroup.Alpha = 0;
        return view;
    }

    protected override void BgFadeIn() => Background?.FadeTo(1, BgFadeInTime, BgFadeInEase);

    protected override Task BgFadeOut() => Background?.FadeTo(0, BgFadeTime, Ease.Linear).After(BgFadeDelay).Ended ?? Task.CompletedTask;

    protected override Task DoFill(BusinessManagerConfirmView view)
    {
        _entities =
            [.. _context.StaticData.Business.Managers.Where(manager => manager.Type != BusinessManagerType.Timed).Select(CreateEntity)];
        view.GridView.Bind(_entities, (Entity entity, BusinessGlobalManagerNode node) =>
        {
            entity.View = node;
            Fill(entity);
        });
        return Task.CompletedTask;
    }

    private IapProductInfo? ProductOf(BusinessManagerPrototype manager) =>
        manager.Iap.IsValid() ? _api.IAP.GetIapProductInfo(manager.Iap) : null;

    private bool RunsAll(BusinessManagerPrototype manager) => _dynamic.Business.ActiveGlobalManagerId == manager.ID;

    private Entity CreateEntity(BusinessManagerPrototype manager) => new(manager)
    {
        Iap = ProductOf(manager),
        Purchased = Businesses.IsManagerPurchased(manager.ID),
        Active = _business.HaveManager || RunsAll(manager),
        ButtonActive = manager.Type == BusinessManagerType.Iap
            ? !RunsAll(manager)
            : !_business.HaveManager && _dynamic.Business.GlobalManagerState != BusinessContainer.EGlobalManagerState.Endless,
    };

    private void Fill(Entity entity) => _nodeSetter.Fill(entity, () => Buy(entity));

    private void Buy(Entity entity)
    {
        if (!entity.IsIap)
            return;
        if (entity.Purchased)
        {
            Businesses.SetEndlessGlobalManager(entity.Prototype.ID);
            OnHired();
            return;
        }

        _api.IAP.Buy(entity.Prototype.Iap, status =>
        {
            if (status == PURCHASE_STATUS.SUCCESS)
                OnHired();
        });
    }

    private void OnHired()
    {
        _redraw?.Invoke();
        Hide();
    }

    /// <summary>A manager and how his row offers him.</summary>
    public sealed class Entity(BusinessManagerPrototype prototype)
    {
        public BusinessGlobalManagerNode View { get; set; } = null!;

        public BusinessManagerPrototype Prototype { get; } = prototype;

        public IapProductInfo? Iap { get; init; }

        /// <summary>Whether the player has bought the manager before.</summary>
        public bool Purchased { get; init; }

        /// <summary>Whether the manager runs the business now.</summary>
        public bool Active { get; init; }

        public string PriceString { get; init; } = "";

        public bool IsIap => Iap is not null;

        public string ButtonText { get; init; } = "";

        public bool ButtonActive { get; init; }

        public bool DisableButton { get; init; }
    }
}
