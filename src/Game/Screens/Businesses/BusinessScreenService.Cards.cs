/*
 * Turns each business of the open tab into a card and keeps that card in step with the business.
 * FillCells links entries to cards, and Fill then picks the filler for the state that GetState
 * works out. A forced fill writes everything; an unforced one refreshes what moves with time, such
 * as the timer, the progress and the star button. The button handlers ask BusinessService, an ad
 * or a dialog to act and redraw nothing themselves; the handlers set up in Subscribe do that.
 */
namespace Tovlin.Screens.Businesses;

/// <content>Fills the cards by their state, and handles their buttons.</content>
public sealed partial class BusinessScreenService
{
    private void FillCells(int category)
    {
        // Only entries of the open tab may keep a card. Fill skips an entry whose View is null, so
        // a later redraw can't write a business from the closed tab onto a card that may now stand
        // for another.
        _entities.ForEach(entity => entity.View = null);
        _view.Grid.Bind(
            _entities.Where(entity => entity.Prototype.Category == category),
            (BusinessMarketEntity entity, BusinessScreenNodeView card) =>
            {
                entity.View = card;
                card.Object.Name = entity.Prototype.ID;
                card.Construct(_api, _context);
                Tools.SetSpriteImmediate(card.Image, entity.Prototype.Key);
                Fill(entity, force: true);
                BindCard(entity, card);
            });
    }

    private void BindCard(BusinessMarketEntity entity, BusinessScreenNodeView card)
    {
        card.Button.ReBind(() => OnClick(entity));
        card.ManagerButton.ReBind(ShowManagerInfo);
        card.LockedButton.ReBind(ShowLockedInfo);
        card.StarsInfoButton.ReBind(() => ShowUpgradeInfo(entity));
        card.GetStarButton.ReBind(() => GetNewStar(entity));

        // Up to three stars the buttons stand for the stars 1 to 3, and then for 4 to 6, like the pictures.
        foreach (var (i, button) in card.StarsButtons.Index())
            button.ReBind(() => ShowUpgradeInfo(entity, entity.Data?.Stars > card.Stars.Count ? i + card.Stars.Count : i));
    }

    /// <summary>
    /// A category has one level and one state, and that state describes only the business at that
    /// level. With info at level 3 and Opening, levels 1 and 2 are Active, 3 is Opening and 4 is
    /// Locked. Without info for the category, its businesses are Locked.
    /// </summary>
    private BusinessState GetState(BusinessPrototype prototype) => Businesses.InfoOf(prototype.Category) switch
    {
        { } info when prototype.Level < info.Level => BusinessState.Active,
        { } info when prototype.Level == info.Level => info.State,
        _ => BusinessState.Locked,
    };

    /// <param name="entity">The business. Nothing happens while it has no card.</param>
    /// <param name="force">Whether to redraw also what doesn't change from day to day.</param>
    private void Fill(BusinessMarketEntity entity, bool force)
    {
        if (entity is not { View: { } card, Prototype: var prototype })
            return;
        var state = GetState(prototype);
        card.TutorialTargetBuy.TutorialId = "business_node_buy_" + prototype.ID;
        card.Title.Text = card.Title2.Text = Text(prototype.Name);
        card.ShowState(state);
        // The texts for Locked and ReadyToOpen don't move with the days, so they are written only
        // when forced. An Active business whose Data is still null gets the right parts from
        // ShowState, but no figures until ReFillActiveBusiness finds its entity and a redraw
        // follows.
        if (state == BusinessState.Locked && force)
            FillLocked(card, prototype);
        else if (state == BusinessState.ReadyToOpen && force)
            FillReadyToOpen(card, prototype);
        else if (state == BusinessState.Opening)
            FillTimed(card, prototype, force);
        else if (state == BusinessState.Active && entity.Data is { } business)
            FillActive(card, business, force);
    }

    private void FillReadyToOpen(BusinessScreenNodeView card, BusinessPrototype prototype)
    {
        card.Description.Text = Text(prototype.ID.Replace('_', '.') + ".desc");
        Tools.ButtonBuy(card.Button);
        Tools.ButtonText(card.Button, Text("ui.button.open"));
    }

    private void FillTimed(BusinessScreenNodeView card, BusinessPrototype prototype, bool force)
    {
        if (force)
            Tools.ButtonAds(card.Button, Tools.AdText("ui.button.now"));
        card.OpenTimerText.Text = TimeToOpen(prototype).ToTimer();
    }

    private void FillActive(BusinessScreenNodeView card, BusinessEntity business, bool force)
    {
        var isManaged = Businesses.IsManaged(business);
        var waits = !business.HaveManager && business.IsReady;
        card.ManagerAlert.SetState(waits);
        card.ButtonAlert.SetState(waits);
        // The bar fills as the days run out: with a cycle of 10 days and 3 left it stands at 0.7.
        // The cast keeps the fraction, which a division of whole numbers would drop.
        card.BusinessProgress.Value = 1 - (float)business.DaysLeft / business.Prototype.CycleDays;
        card.Button.Object.SetActive(!isManaged && business.IsReady);

        // Not only if forced: when several managers collect on the same day, only the last one is reported.
        FillGetStarsButton(card, business);
        if (!force)
            return;
        card.FillStars(business.Stars);
        card.Income.Text = $"+{Businesses.TotalIncome(business).ToReadableString()}{Text("label_text_per_month")}";
        card.Pace.Text = Text("ui.business.pace", business.Prototype.CycleDays);
        card.ProgressButtonText.Text = Text(isManaged ? "ui.business.auto_collect" : "ui.button.collect");
        Tools.ButtonGreen(card.Button);
        Tools.ButtonText(card.Button, Text("ui.button.collect"));
        FillManagerIcon(card, isManaged);
    }

    private void FillManagerIcon(BusinessScreenNodeView card, bool isManaged)
    {
        card.ManagerIcon.Object.SetActive(isManaged);
        card.NoManagerIcon.SetActive(!isManaged);
        var manager = _dynamic.Business.HasGlobalManager ? Businesses.GetActiveGlobalManager() : Businesses.GetStandartManager();
        if (isManaged && manager is not null)
            Tools.DoSprite(card.ManagerIcon, manager.Key);
    }

    private void FillGetStarsButton(BusinessScreenNodeView card, BusinessEntity business)
    {
        var isFull = Businesses.MaxUpgrades(business);
        var needed = Businesses.CollectsToStar(business);
        // Collects beyond the need aren't shown: 7 where 5 are needed reads 5/5. With all stars
        // there is no next one, so the text is empty.
        card.CollectedTimes.Text = isFull ? "" : $"{Math.Min(business.CollectedTimes, needed)}/{needed}";
        card.Check.SetActive(isFull);
        card.GetStarButton.Object.SetActive(!isFull);
        card.StarInfo.SetActive(!isFull);

        var words = Text("ui.button.get") + "Star".SpriteTag();
        // Enough collects make this a plain green button; otherwise it offers the star for an ad.
        // GetNewStar makes the same choice on a tap, so the two tests must stay alike.
        if (Businesses.EnoughCollects(business))
        {
            Tools.ButtonGreen(card.GetStarButton);
            Tools.ButtonText(card.GetStarButton, words);
        }
        else
        {
            Tools.ButtonAds(card.GetStarButton, Tools.AdRawText(words));
        }
    }

    /// <summary>
    /// The subtraction comes before ??, so a category without info gives null and then zero. Once
    /// the end has passed the result is negative, which OnClick treats as nothing left to skip.
    /// </summary>
    private TimeSpan TimeToOpen(BusinessPrototype prototype) =>
        Businesses.InfoOf(prototype.Category)?.OpenTimeEnd - GameClock.Now ?? TimeSpan.Zero;

    /// <summary>
    /// The state is read at the tap, not at the last redraw. Cases that don't match, such as an
    /// Active business that isn't ready or a timer that has run out, do nothing.
    /// </summary>
    private void OnClick(BusinessMarketEntity entity)
    {
        var prototype = entity.Prototype;
        switch (GetState(prototype))
        {
            case BusinessState.Active when entity.Data is { IsReady: true } business:
                Businesses.CollectReward(business, BusinessService.DaysOfIncome, silent: false);
                break;
            case BusinessState.Opening when TimeToOpen(prototype) > TimeSpan.Zero:
                Businesses.SkipTimer(prototype.Category);
                break;
            case BusinessState.ReadyToOpen:
                Businesses.SetBusinessOpening(prototype.Category);
                break;
        }
    }

    private void GetNewStar(BusinessMarketEntity entity)
    {
        if (entity.Data is not { } business)
            return;
        if (Businesses.EnoughCollects(business))
            Businesses.GetStar(business, free: true);
        else
            _api.Ad.ShowAd(AdRewardPlacement.business_get_star, () => Businesses.GetStar(business, free: true));
    }

    private void ShowUpgradeInfo(BusinessMarketEntity entity, int? stars = null)
    {
        if (entity.Data is { } business)
            Services.BusinessInfoDialog.Show(business, stars ?? business.Stars);
    }

    private void ShowManagerInfo() => _ui.ShowConfirm("", "business.manager.open.info").Forget("explaining managers");

    private void ShowLockedInfo() => _ui.ShowConfirm("", "business.manager.locked.info").Forget("telling why a business is locked");

    /// <summary>
    /// Tells what unlocks the business: stars of the previous one, or, if the whole chapter is locked, the cars of the previous chapter.
    /// </summary>
    private void FillLocked(BusinessScreenNodeView card, BusinessPrototype prototype) =>
        card.Reason.Text = Businesses.InfoOf(prototype.Category) is null
            ? Text("garage.list.tab_warining", NameOf(prototype.Category - 1))
            : Text("ui.business.locked");
}
