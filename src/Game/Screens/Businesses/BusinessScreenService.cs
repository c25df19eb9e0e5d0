/*
 * Runs the businesses page: it builds an entry for each prototype, shows one category of them at a
 * time and follows the business events. DoFill fills the page and then subscribes; FillList
 * recreates the entries, attaches the data of active businesses and opens the current chapter's
 * tab through OnTab. Events lead to a forced redraw, a light one, or the redraw of a single card.
 * _entities holds the whole table, but only entries of the open tab have a card, so redraws may
 * loop over them all and skip the rest.
 */
using System.Numerics;
using R3;

namespace Tovlin.Screens.Businesses;

/// <summary>The page with all businesses. The rules of businesses are in <see cref="BusinessService"/>.</summary>
public sealed partial class BusinessScreenService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<BusinessScreenView>(context, api, ui)
{
    private const int NoCategory = -1;

    /// <summary>
    /// The longest random delay before a manager's money flies, so that those who collect on the same day don't do so at once.
    /// </summary>
    private const int AutoCollectSpreadMs = 700;

    private readonly BusinessManagerNodeSetter _nodeSetter = new(api, context);
    private readonly List<BusinessMarketEntity> _entities = [];
    /// <summary>
    /// The offer shown on the global manager node. OnBuyManager reads it at the tap, so it must
    /// match what FillManager last drew.
    /// </summary>
    private BusinessManagerConfirmService.Entity? _managerEntity;
    private Tween? _businessIncomePulse;
    /// <summary>
    /// The category whose cards are bound. OnTab does nothing if asked for the same one, so
    /// NoCategory is set to force a refill.
    /// </summary>
    private int _activeCategory = NoCategory;

    public override ViewType ViewType => TovlinViewType.BusinessesScreenView;

    private Services Services => _context.Services;

    private BusinessService Businesses => Services.Business;

    private List<BusinessPrototype> Prototypes => _context.StaticData.Business.Prototypes.List;

    private UiToolsHub Tools => _api.UiTools;

    public void Show() => _api.Executor.AddToQueueOnce(ShowAsyncInner);

    /// <summary>Scrolls to the card of the business with this index in the table, if its tab is open.</summary>
    public void ScrollTo(int index)
    {
        if (_entities.ByIndexOrDefault(index)?.View is { } card)
            _view.ScrollRect.DoScrollToCenter(card.Placement, 0.5f);
    }

    protected override Task DoFill(BusinessScreenView view)
    {
        FillPage();
        Subscribe();
        WhenLanguageChanges(FillPage);
        return Task.CompletedTask;
    }

    protected override void DoRelease()
    {
        _activeCategory = NoCategory;
        _entities.Clear();
    }

    private void FillIncome() =>
        _view.BusinessIncome.Text = $"+{Tools.MoneyText(Businesses.TotalIncome())} {Text("label_text_per_month")}";

    private void FillManager()
    {
        if (Businesses.GetIapManager() is not { } manager || Services.BusinessManagerConfirm.CreateEntityIAP(manager) is not { } entity)
            return;
        _managerEntity = entity;
        entity.View = _view.GlobalManagerNode;
        entity.View.Object.SetActive(true);
        _nodeSetter.Fill(entity, OnBuyManager);
    }

    private void FillPage()
    {
        FillIncome();
        FillManager();
        FillList();
    }

    private void FillList()
    {
        // Forget the open tab, so that OnTab fills its cards with the new entries.
        _activeCategory = NoCategory;
        _entities.Clear();
        _entities.AddRange(Prototypes.Select(prototype => new BusinessMarketEntity(prototype)));
        // Data must be there before OnTab draws the cards, as an active card without it gets no
        // figures. OnTab can't refuse here, since IsAvailable accepts the current chapter.
        ReFillActiveBusiness();
        OnTab(CurrentChapter);
        ScrollToTab();
    }

    private void ReFillActiveBusiness()
    {
        // Entries that already have data keep it; only the missing ones are looked up. A business
        // that has just become active is picked up here.
        foreach (var entity in _entities)
            entity.Data ??= _dynamic.Business.ActiveBusinesses.Find(business => business.Id == entity.Prototype.ID);
    }

    private void Subscribe()
    {
        var events = _context.Events.Business;
        _view.Subscribe(events.OnStar, OnUpgradeBusiness);
        _view.Subscribe(events.OnOpen, FillManager);
        _view.Subscribe(events.OnChange, ForceReDraw);
        _view.Subscribe(events.OnUnlock, ForceReDraw);

        // If several businesses open at the same time, only the last is reported, and it may be on another tab. So redraw all.
        _view.Subscribe(events.OnOpeningTimerUpdate, () => RedrawAll(force: false));
        _view.Subscribe(events.OnProgress, RedrawActive);
        _view.Subscribe(events.OnRewardReady, business => ForceReDraw(business.Prototype));
        _view.Subscribe(events.OnRewardCollected, business => ForceReDraw(business.Prototype));
        _view.Subscribe(events.OnHireManager, business => ForceReDraw(business.Prototype));
        _view.Subscribe(events.OnRewardReady, FillTabAlerts);
        _view.Subscribe(events.OnRewardCollected, FillTabAlerts);
        _view.Subscribe(events.OnChange, FillTabAlerts);
        _view.Subscribe(events.OnIncomeUpdated, FillIncome);
        _view.Subscribe(events.OnHireGlobalManager, () =>
        {
            FillManager();
            RedrawAll(force: true);
        });
        _collector.Add(events.OnAutoRewardCollected.Subscribe(
            collected => OnAutoRewardCollected(collected.Business, collected.Amount).Forget("showing what a manager has collected")));
        _view.Subscribe(events.OnActiveBusinessChanges, () =>
        {
            // Data comes first, or the redraw would show a newly active business without its
            // figures.
            ReFillActiveBusiness();
            RedrawAll(force: true);
        });
    }

    private BusinessMarketEntity? EntityOf(BusinessPrototype prototype) => _entities.Find(entity => entity.Prototype == prototype);

    private void ForceReDraw(BusinessPrototype prototype)
    {
        if (EntityOf(prototype) is { } entity)
            Fill(entity, force: true);
    }

    private void RedrawAll(bool force)
    {
        foreach (var entity in _entities)
            Fill(entity, force);
    }

    private void RedrawActive()
    {
        foreach (var entity in _entities)
        {
            if (entity is { View: { } card, Data: { } business } && GetState(entity.Prototype) == BusinessState.Active)
                FillActive(card, business, force: false);
        }
    }

    private void OnBuyManager()
    {
        // Goes on only for an in-app offer whose manager isn't already the active one.
        if (_managerEntity is not { IsIap: true, Prototype: var manager } || _dynamic.Business.ActiveGlobalManagerId == manager.ID)
            return;
        _api.IAP.Buy(manager.Iap, OnResult, jobIncomeBucket: "iapShopPurchase", jobIncomeDetailId: manager.ID);

        void OnResult(PURCHASE_STATUS status)
        {
            // The result can arrive after the page has closed, so the view is checked before it is
            // touched. On success FillList recreates the entries and returns to the current
            // chapter's tab.
            if (status != PURCHASE_STATUS.SUCCESS || !_view.Exists())
                return;
            FillManager();
            FillList();
        }
    }

    private void OnUpgradeBusiness(BusinessPrototype prototype)
    {
        FillIncome();
        PulseIncome();
        if (EntityOf(prototype) is { Data: { } business } entity)
        {
            // Stars already counts the new one, and the dialog gets a zero-based index, as from
            // the star buttons: the fourth star is passed as 3.
            Services.BusinessInfoDialog.Show(business, business.Stars - 1);
            PlayBusinessStarFx(entity);
        }

        FillManager();
    }

    private void PulseIncome()
    {
        var content = _view.BusinessIncomeContent;
        // Another star may come while the pulse still runs. Stopping it and resetting the scale
        // keeps the new pulse from starting at a swollen size.
        _businessIncomePulse?.Kill();
        content.LocalScale = Vector3.One;
        _businessIncomePulse = content.ScaleTo(1.1f, 0.2f).ThereAndBack(4).OnComplete(() => content.LocalScale = Vector3.One);
    }

    private void PlayBusinessStarFx(BusinessMarketEntity entity)
    {
        if (entity is not { View: { Stars.Count: > 0 } card, Data.Stars: > 0 and var stars })
            return;
        // With three pictures, star 3 lands on index 2 in silver, and star 4 on index 0 in gold,
        // as in FillStars. The pattern above rules out an empty list, for which the remainder
        // would throw.
        var star = card.Stars[(stars - 1) % card.Stars.Count];
        var look = stars > card.Stars.Count ? card.GoldStar : card.SilverStar;
        Services.FxService.CustomRewardFlyFx("Star", 1, card.GetStarButton.Placement.Position, star.Placement.Position, look: look);
    }

    private async Task OnAutoRewardCollected(BusinessEntity business, double amount)
    {
        // The money flies only for a business of the open tab. The card isn't used after the
        // delay, so a change of tab meanwhile doesn't matter.
        if (EntityOf(business.Prototype)?.View is null)
            return;
        await Flow.Delay(World.Current.Tweens.Chance.Next(AutoCollectSpreadMs));
        Services.FxService.MoneyFx(amount, null, Vector3.Zero);
    }
}
