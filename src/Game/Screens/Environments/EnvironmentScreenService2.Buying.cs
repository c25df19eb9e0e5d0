/*
 * Decides how the button of a card looks and carries out the tap on it. FillButton asks a rule of
 * _buttons for the state of a thing, draws the card from it and binds Buy to both the button and
 * the card; FillEnvOffer does the same for offers with a time limit. Buy doesn't trust what was
 * drawn but asks _buttons again, and then goes to the store, changes to an owned thing, warns, or
 * opens the confirm dialog. After a change, ReFill brings the cards up to date.
 */
namespace Tovlin.Screens.Environments;

/// <content>The button of each card, and what a tap on it does.</content>
public sealed partial class EnvironmentScreenService2
{
    public static void SetCompleted(EnvironmentMarketNodeView card)
    {
        card.Button.Object.SetActive(false);
        card.Check.SetActive(false);
    }

    /// <summary>Hides the button of things of this level or higher.</summary>
    public static void HideButton(EnvironmentMarketNodeView card, EnvironmentDynamic item, int level) =>
        card.Button.Object.SetActive(item.Level < level);

    /// <summary>
    /// Sets the look and the label but binds no action itself, so the caller has to bind what a tap
    /// should do.
    /// </summary>
    public void FillSellButton(EnvironmentMarketNodeView card)
    {
        card.Check.SetActive(false);
        card.Button.Object.SetActive(true);
        Tools.ButtonSell(card.Button);
        Tools.ButtonText(card.Button, Text("ui.button.sell"));
    }

    /// <summary>
    /// The dialog ignores the call while it is already open, so a second tap doesn't replace the
    /// thing it shows.
    /// </summary>
    public void ShowMarketDialog(EnvironmentDynamic item) => Services.EnvironmentConfirmDialog.Show(item.Prototype);

    /// <summary>Fills the button of a home, or of a thing without its own rule.</summary>
    private void FillCommon2(EnvironmentScreen.Entity row) => FillButton(row, _buttons.OfHome);

    private void FillClothes(EnvironmentScreen.Entity row) => FillButton(row, _buttons.OfClothes);

    private void FillTransport(EnvironmentScreen.Entity row) => FillButton(row, _buttons.OfTransport);

    private void FillRelations(EnvironmentScreen.Entity row) => FillButton(row, _buttons.OfRelation);

    /// <summary>
    /// Needs a row with both a cell and a thing. Fill and UpdateButtons check this before they get
    /// here.
    /// </summary>
    private void FillButton(EnvironmentScreen.Entity row, Func<EnvironmentDynamic, EnvironmentButton> rule)
    {
        var (card, item) = (row.EnvView!, row.EnvData!);
        var button = rule(item);
        // Nothing has two meanings, told apart by level. With a current thing of level 3, a thing
        // of level 5 with Nothing is locked, and one of level 2 is settled.
        var isLocked = button == EnvironmentButton.Locked || (button == EnvironmentButton.Nothing && item.Level > Data.Current.Level);
        var isSettled = !isLocked && button is (EnvironmentButton.Check or EnvironmentButton.Nothing);
        // The first match wins, so the current thing looks current even if its button state would
        // make it locked or done.
        card.Card.Look =
            Environment.IsCurrent(item) ? CardLook.Current : isLocked ? CardLook.Locked : isSettled ? CardLook.Done : CardLook.Open;
        card.Check.SetActive(button == EnvironmentButton.Check);
        card.Lock.SetActive(isLocked);
        card.Button.Object.SetActive(!isLocked && !isSettled);
        FillBuyButton(card.Button, button, item);
        card.Button.ReBind(() => Buy(row));
        // A settled card takes no tap. A locked one keeps it, because Buy then tells the player
        // why the thing can't be had yet.
        card.Card.BindTap(isSettled ? null : () => Buy(row));
    }

    /// <summary>
    /// Without product information from the store there is no price to show, so the label is a
    /// single space. Apply and Free both end in the general label.
    /// </summary>
    private string ButtonLabelOf(EnvironmentButton button, EnvironmentDynamic item) => button switch
    {
        EnvironmentButton.Price => Tools.MoneyText(Services.Properies.PriceOf(item.Prototype)),
        EnvironmentButton.Store => _api.IAP.GetIapProductInfo(item.Prototype.IapId) is { } product ? Tools.IapPriceText(product) : " ",
        _ => Text("ui.button.accept"),
    };

    /// <summary>
    /// Fills the button. It looks disabled if the player's money isn't enough, but a tap still works and leads to the shop.
    /// </summary>
    private void FillBuyButton(UIButton view, EnvironmentButton button, EnvironmentDynamic item)
    {
        Tools.ButtonText(view, ButtonLabelOf(button, item));
        // Apply and Store are handled before the money check, since the player's money in the game
        // has no part in either.
        if (button == EnvironmentButton.Apply)
            Tools.ButtonApply(view);
        else if (button == EnvironmentButton.Store)
            Tools.ButtonBuyInStore(view);
        else if (Services.Properies.IsEnoughFor(item.Prototype))
            Tools.ButtonBuy(view);
        else
            Tools.ButtonDisabled(view);
    }

    /// <summary>
    /// The order of the checks matters. An owned thing is changed to before any check of level or
    /// age. Clothes and vehicles below the level that work requires are then dropped without a
    /// message: level 4 with a required level of 5 does nothing. Age is tested before the missing
    /// predecessor, so a hero who fails both hears about his age.
    /// </summary>
    private void Buy(EnvironmentScreen.Entity row)
    {
        // Food, the thing in use and rows without a thing end here.
        if (row.EnvData is not { Type: not PropertyType.Food } item || Environment.IsCurrent(item))
            return;
        // On a large card, a premium thing goes to the store even if its rule says Locked. On a
        // normal card, a locked one falls through to the checks below, which may give a warning.
        if (item.IsPremium && (IsBig(row) || _buttons.Of(item) != EnvironmentButton.Locked))
            BuyIapOffer(item);
        else if (_buttons.Of(item) == EnvironmentButton.Apply)
            SwitchTo(item);
        else if (item.Type is PropertyType.Clothes or PropertyType.Transport && item.Level < Services.Work.RequiredLevel(item.Type))
            return;
        else if (_buttons.IsTooYoung(item))
            Warn(Text("ui.relation.low_age", ((RelationshipEnvironmentPrototype)item.Prototype).MinAge));
        else if (item.Level > Data.Current.Level && _buttons.WhatComesFirst(item) is { } first)
            Warn(Text("ui.relation.need_previous", Text(first.Title)));
        else if (_buttons.Of(item) is EnvironmentButton.Price or EnvironmentButton.Free)
            ConfirmPurchase(item);
    }

    /// <summary>
    /// Nothing is paid here. The dialog checks the money again by itself, against the price or the
    /// monthly cost, whichever is higher, before it buys.
    /// </summary>
    private void ConfirmPurchase(EnvironmentDynamic item)
    {
        if (Services.Properies.IsEnoughFor(item.Prototype))
            ShowMarketDialog(item);
        else
            GoToIapShop();
    }

    /// <summary>Changes to clothes or a vehicle that the hero owns already.</summary>
    private void SwitchTo(EnvironmentDynamic item)
    {
        // The environment changes first, then the API and the listeners learn of it. ReFill comes
        // last, because the cards work out which thing is current while they are filled.
        var changed = Environment.ChangeProperty(item.Type, item.ID);
        _api.ChangeProperty(changed);
        _api.PlayHaptic(HapticType.Medium);
        _context.Events.Properties.OnAnyPropertyChanged.OnNext(new(changed.ID, item.Type));
        ReFill();
    }

    private void BuyIapOffer(EnvironmentDynamic item)
    {
        // A thing that is already paid for skips the store, so the player isn't charged twice.
        if (Environment.IsPremiumBought(item))
            UseAndLeave(item);
        else
            _api.IAP.Buy(item.Prototype.IapId, OnResult, false, "iapShopPurchase", item.ID);

        void OnResult(PURCHASE_STATUS status)
        {
            // With any other status, the thing isn't put to use and the page stays as it is.
            if (status == PURCHASE_STATUS.SUCCESS)
                UseAndLeave(item);
        }
    }

    /// <summary>Puts a thing to use that was bought with real money, so there is nothing left to pay. The page closes.</summary>
    private void UseAndLeave(EnvironmentDynamic item)
    {
        // Passes the type of this page, whereas the confirm dialog passes null after it has closed
        // the page itself.
        _api.BuyPropertyFromShop(item.Prototype, ViewType).Forget("buying a belonging");
        ReFill();
    }

    private void Warn(string text) =>
        _ui.ShowConfirm(new() { Title = Text("alert_title_warning"), Info = text }).Forget("telling why a thing can't be bought");

    /// <summary>
    /// An offer has three states. Not owned, it shows the time left and the store price; owned but
    /// not in use, it shows a button to apply it; owned and in use, it shows the check and no
    /// button. The level plays no part, so the lock stays hidden.
    /// </summary>
    private void FillEnvOffer(EnvironmentScreen.Entity row, EnvironmentMarketNodeView card, EnvironmentDynamic item)
    {
        var isOwned = Environment.IsPremiumBought(item);
        var isCurrent = Environment.IsCurrent(item);
        // Overrides what Fill has set just before, where the timer was shown for any premium
        // thing.
        card.TimeTextContainer?.SetActive(!isOwned);
        card.Bg.Look = card.IapOfferBg;
        card.Check.SetActive(isOwned && isCurrent);
        card.Lock.SetActive(false);
        card.Button.Object.SetActive(!(isOwned && isCurrent));
        Tools.ButtonText(card.Button, ButtonLabelOf(isOwned ? EnvironmentButton.Apply : EnvironmentButton.Store, item));
        if (isOwned)
            Tools.ButtonBuy(card.Button);
        else
            Tools.ButtonBuyInStore(card.Button);
        card.Button.ReBind(() => Buy(row));
        // The card stays bound even for the thing in use, as Buy returns at once for that.
        card.Card.BindTap(() => Buy(row));
        ShowTimeLeft(card, item);
    }

    private void UpdateEnvOfferTimers()
    {
        foreach (var row in _dataList)
        {
            // Rows without a living cell are skipped. Just the time is written, so the rest of the
            // card isn't filled again for it.
            if (row is { CellType: EnvironmentScreen.CellType.EnvOffer, EnvView: { IsDestroyed: false } card, EnvData: { } item })
                ShowTimeLeft(card, item);
        }
    }

    private void ShowTimeLeft(EnvironmentMarketNodeView card, EnvironmentDynamic item)
    {
        // If the offer is no longer active, the label keeps its last text.
        if (card.TimeText is { } label && Environment.GetActiveOffer(_propertyType, item.ID) is { } offer)
            label.Text = offer.TimeRemaining.ToTimer();
    }
}
