/*
 * Turns the rows of _dataList into cells and tells the scroller how high each one is. GetCellView
 * takes a cell from the template of the row, ties it to the row, sets the picture and calls Fill,
 * which ends in FillState; UpdateButtons later repeats FillState alone. GetCellViewSize has to
 * pick the same template as GetCellView, or the height won't fit the cell. Since the height of
 * food and homes depends on their state, each row keeps a layout state key: PrimeLayoutStateCache
 * sets the keys, UpdateLayoutStateCache finds those that have changed, and such rows need a reload
 * of the scroller.
 */
namespace Tovlin.Screens.Environments;

/// <content>Fills the cards, and decides their height.</content>
public sealed partial class EnvironmentScreenService2
{
    // Ranges for the layout state keys of rows. Each kind of row has its own.
    private const int FoodKeys = 1000;
    private const int HouseKeys = 2000;
    private const int PlainKeys = 3000;
    private const int LoveKeys = 4000;

    /// <summary>How a food shows its dishes.</summary>
    public enum FoodRowHeightState
    {
        /// <summary>
        /// The card has its plain height, without a block below.
        /// </summary>
        Default = 0,
        ActiveStarsInProgress = 1,
        ActiveStarsComplete = 2,
    }

    /// <summary>How a home shows its upgrades and its rent.</summary>
    public enum HouseRowHeightState
    {
        /// <summary>The home isn't the hero's, or has no room to rent out.</summary>
        Default = 0,
        OwnedZeroStarsIncomplete = 1,
        OwnedZeroStarsAllTech = 2,
        /// <summary>
        /// One state for a home with stars, without their number, so a further star alone changes
        /// neither the key nor the height.
        /// </summary>
        OwnedStars = 3,
    }

    /// <summary>
    /// For example, (320, 200) gives 320 and (0, 200) gives 200.
    /// </summary>
    public static int HeightOrFallback(int height, int fallback) => height > 0 ? height : fallback;

    /// <summary>
    /// Both kinds share one large template, whatever the type of the thing. That is why the methods
    /// for height and template ask this before they look at the type.
    /// </summary>
    private static bool IsBig(EnvironmentScreen.Entity row) =>
        row.CellType is EnvironmentScreen.CellType.BigIapOffer or EnvironmentScreen.CellType.EnvOffer;

    /// <summary>
    /// Rows without a thing come first, because the later cases read EnvData. A separator gets 2, a
    /// food with complete stars 1002, a home with stars 2003 and a plain row with a price 3004. The
    /// states within a range must stay below 1000, or two layouts could share a key.
    /// </summary>
    private int GetLayoutStateKey(EnvironmentScreen.Entity row) => row switch
    {
        { EnvData: null } => (int)row.CellType,
        { EnvData.Type: PropertyType.Food } => FoodKeys + (int)ResolveFoodRowHeightState(row.EnvData),
        { EnvData.Type: PropertyType.Relations } => LoveKeys + (int)StepOf(row.EnvData),
        _ when IsHouseNodeWithUpgrades(row) => HouseKeys + (int)ResolveHouseRowHeightState(row.EnvData),
        _ => PlainKeys + (int)row.CellType,
    };

    /// <summary>
    /// Must run before the first comparison. A new row has int.MinValue as its key, which matches
    /// no layout, so UpdateLayoutStateCache would report it as changed.
    /// </summary>
    private void PrimeLayoutStateCache() => _dataList.ForEach(row => row.LayoutStateKey = GetLayoutStateKey(row));

    /// <summary>Updates the layout state keys of the selected rows, or of all. Returns the rows whose key has changed.</summary>
    private List<EnvironmentScreen.Entity> UpdateLayoutStateCache(Func<EnvironmentScreen.Entity, bool>? filter)
    {
        // Without a filter the call yields null, and null != false is true, so all rows are
        // checked. The search ends before any key is overwritten.
        var changed = _dataList.FindAll(row => filter?.Invoke(row) != false && row.LayoutStateKey != GetLayoutStateKey(row));
        changed.ForEach(row => row.LayoutStateKey = GetLayoutStateKey(row));
        // May be empty. ReloadScrollerPreservePosition must not get an empty list, as it takes the
        // first row if the current thing isn't among them.
        return changed;
    }

    /// <summary>Loads all rows again after the height of some has changed. The visible rows stay where they are.</summary>
    private void ReloadScrollerPreservePosition(List<EnvironmentScreen.Entity> changed) =>
        _scrollerData?.ReLoad(changed.Find(row => row.EnvData == Data.Current) ?? changed[0]);

    private void RefreshVisibleCells() => _scrollerData?.ReFresh();

    /// <summary>
    /// The test for large cards stands before food and homes, so a home on a large card gets the
    /// height of that card and not of the house template.
    /// </summary>
    private float GetCellViewSize(EnvironmentScreen.Entity row) => row switch
    {
        { CellType: EnvironmentScreen.CellType.IapIncomeOffer } => _view.IapIncomeOfferTemplate.Height,
        { CellType: EnvironmentScreen.CellType.SoftIncomeOffer } => _view.SoftIncomeOfferTemplate.Height,
        { CellType: EnvironmentScreen.CellType.Separator } => _view.SeparatorTemplate.Height,
        _ when IsBig(row) => _view.BigIapNodeTemplate.Height,
        { EnvData: { Type: PropertyType.Food } food } => HeightOf(_view.FoodNodeTemplate, ResolveFoodRowHeightState(food)),
        { EnvData: { Type: PropertyType.Home } home } => HeightOf(_view.HouseNodeTemplate, ResolveHouseRowHeightState(home)),
        _ => TemplateOf(row).Height,
    };

    /// <summary>
    /// Falls back in steps. With a card of 200 and a progress height of 320, a missing height for
    /// complete stars gives 320; if both are missing, it gives 200.
    /// </summary>
    private static int HeightOf(EnvironmentMarketNodeView card, FoodRowHeightState state) => state switch
    {
        FoodRowHeightState.ActiveStarsInProgress => HeightOrFallback(card.FoodStarsInProgressHeight, card.Height),
        FoodRowHeightState.ActiveStarsComplete =>
            HeightOrFallback(card.FoodStarsCompleteHeight, HeightOf(card, FoodRowHeightState.ActiveStarsInProgress)),
        _ => card.Height,
    };

    /// <summary>
    /// Unlike for food, each state falls back straight to the plain height and not to that of
    /// another state.
    /// </summary>
    private static int HeightOf(EnvironmentMarketNodeView card, HouseRowHeightState state) => state switch
    {
        HouseRowHeightState.OwnedZeroStarsIncomplete => HeightOrFallback(card.HouseZeroStarsIncompleteHeight, card.Height),
        HouseRowHeightState.OwnedZeroStarsAllTech => HeightOrFallback(card.HouseZeroStarsCompleteHeight, card.Height),
        HouseRowHeightState.OwnedStars => HeightOrFallback(card.HouseOneStarsHeight, card.Height),
        _ => card.Height,
    };

    private IListCell GetCellView(EnvironmentScreen.Entity row)
    {
        // Ends the subscriptions made for the former cell, before a soft offer adds new ones to
        // the same collector. Clear leaves the collector usable, which Dispose wouldn't.
        row.Collector.Clear();
        switch (row.CellType)
        {
            case EnvironmentScreen.CellType.IapIncomeOffer:
                row.OfferView = _view.Scroller.TakeCell(_view.IapIncomeOfferTemplate);
                _incomeOfferNodes.FillIapOffer(row.OfferView, row.OfferData!, ReFill);
                return row.OfferView;
            case EnvironmentScreen.CellType.SoftIncomeOffer:
                row.OfferView = _view.Scroller.TakeCell(_view.SoftIncomeOfferTemplate);
                _incomeOfferNodes.FillSoftOffer(row.OfferView, row.OfferData!, ReFill, GoToIapShop, row.Collector);
                return row.OfferView;
            case EnvironmentScreen.CellType.Separator:
                row.SeparatorView = _view.Scroller.TakeCell(_view.SeparatorTemplate);
                row.SeparatorView.Text.Text = "";
                return row.SeparatorView;
            default:
                // The row must know its cell before Fill runs, because Fill takes the card from
                // the row and returns if there is none.
                row.EnvView = _view.Scroller.TakeCell(TemplateOf(row));
                row.EnvView.OnRefresh = () => Fill(row);
                // The picture is set here and not in Fill, so a refresh of the card doesn't load
                // it again.
                FillArt(row.EnvView, row.EnvData!.Prototype);
                Fill(row);
                return row.EnvView;
        }
    }

    /// <summary>
    /// For love, the template depends on the step the relationship has reached, so a change of step
    /// can change the height too. Its keys contain the step for that reason.
    /// </summary>
    private EnvironmentMarketNodeView TemplateOf(EnvironmentScreen.Entity row) => row switch
    {
        _ when IsBig(row) => _view.BigIapNodeTemplate,
        { EnvData.Type: PropertyType.Home } => _view.HouseNodeTemplate,
        { EnvData.Type: PropertyType.Food } => _view.FoodNodeTemplate,
        { EnvData: { Type: PropertyType.Relations } step } => TemplateOf(StepOf(step)),
        _ => _view.NodeTemplate,
    };

    private void Fill(EnvironmentScreen.Entity row)
    {
        // A refresh can come after the row has given up its cell or the card was destroyed. Then
        // there is nothing to fill.
        if (row is not { EnvView: { IsDestroyed: false } card, EnvData: { } item })
            return;
        card.Object.Name = $"{_propertyType}_{item.ID}";
        card.Title.Text = Text(item.Title);
        card.FoodTitle?.Text = card.Title.Text;
        card.HouseTitle?.Text = card.Title.Text;
        card.Level.Text = Text("lvl", item.Level);
        card.TimeTextContainer?.SetActive(item.IsPremium);
        FillMonthly(card, item);
        if (card.Invitation is { } invitation)
            Invite(invitation, item);
        FillIapDescriptions(card, item);
        FillState(row, card, item);
    }

    /// <summary>Fills everything that may change while the page is open.</summary>
    private void FillState(EnvironmentScreen.Entity row, EnvironmentMarketNodeView card, EnvironmentDynamic item)
    {
        // The kind of cell decides before the type of the thing, so an offer for clothes follows
        // the rule for offers and not the one for clothes.
        if (row.CellType == EnvironmentScreen.CellType.EnvOffer)
            FillEnvOffer(row, card, item);
        else
            RuleOf(item.Type)(row);
        if (IsHouseNodeWithUpgrades(row))
            FillHouseNode(row);
        FillCommonAlert(card, item);
        card.Info.Text = item.IsPremium ? "" : InfoOf(item);
        // An empty line is switched off. InfoOf can therefore return an empty text to hide it.
        card.Info.Object.SetActive(card.Info.Text.Length > 0);
    }

    /// <summary>Marks the thing that the next job needs.</summary>
    private void FillCommonAlert(EnvironmentMarketNodeView card, EnvironmentDynamic item) =>
        card.Alert.SetState(Services.Requirements.IsNowRequired(item.Prototype, Services.Work.GetNextWork()));

    /// <summary>
    /// Homes have no case of their own and share the last one with any type not named here.
    /// </summary>
    private Action<EnvironmentScreen.Entity> RuleOf(PropertyType type) => type switch
    {
        PropertyType.Food => FillFoodNode,
        PropertyType.Clothes => FillClothes,
        PropertyType.Transport => FillTransport,
        PropertyType.Relations => FillRelations,
        _ => FillCommon2,
    };

    private void FillArt(EnvironmentMarketNodeView card, EnvironmentPropertyPrototype item)
    {
        var image = new ThingArt(card.All, card.Relation_Clothes, card.Transport, card.Home).Show(item.Type);
        // With a task waiter, the loading is added to it as a task. Without one, the picture is
        // requested and nothing here keeps track of it.
        if (_taskWaiter is null)
            Tools.DoSprite(image, item.Key);
        else
            _taskWaiter.Add(_spriteService.SetSprite(image, item.Key));
    }

    /// <summary>Shows the monthly cost. Hidden for food that costs nothing.</summary>
    private void FillMonthly(EnvironmentMarketNodeView card, EnvironmentDynamic item)
    {
        // The cost is a positive number and is shown as a loss: 500 goes into the text as -500. A
        // cost of zero is hidden for food but shown for other things.
        var cost = Services.Properies.MonthlyCostOf(item.Prototype);
        card.RewardPerMonth.Object.SetActive(_propertyType != PropertyType.Food || cost > 0);
        card.RewardPerMonth.Text = $"{(-cost).ToReadableString()}{Text("label_text_per_month")}";
        if (_propertyType != PropertyType.Food)
            card.HouseRewardPerMonth?.Text = card.RewardPerMonth.Text;
    }

    private static void FillIapDescriptions(EnvironmentMarketNodeView card, EnvironmentDynamic item) => card.IAPDescriptions?.Bind(
        item.Prototype.IapDescriptions, (key, line) => line.GetInChildren<Label>(includeInactive: true)!.Text = Text(key));

    /// <summary>The line about a thing: which job needs it, what must come first, or what it does for the hero.</summary>
    private string InfoOf(EnvironmentDynamic item)
    {
        // The first reason that fits wins. A relationship that is over shows its description,
        // whatever the next job or the hero's age would say.
        if (item.Type == PropertyType.Relations && StepOf(item) == LoveStep.Had)
            return Text(item.Prototype.Description);
        // A running search hides even the hint that the next job needs this food.
        if (item.Type == PropertyType.Food && Environment.GetFoodSearchRemaining(item.ID) > TimeSpan.Zero)
            return Text("food.card.searching");
        if (Services.Work.GetNextWork() is { } next && Services.Requirements.IsNowRequired(item.Prototype, next))
            return $"{"Work".SpriteTag()} {Text("env.card.wanted").Format(Text(next.Title))}";
        if (item.Type == PropertyType.Food)
        {
            // Food with nothing missing before it goes on to the bonus below.
            if (WhatComesBefore(item) is { } before)
                return Text("ui.relation.need_previous", Text(before));
        }
        else if (item.Level > Data.Current.Level && _buttons.Of(item) != EnvironmentButton.Apply)
        {
            // The cast relies on IsTooYoung being true just for relationships.
            if (_buttons.IsTooYoung(item))
                return Text("env.card.age").Format(((RelationshipEnvironmentPrototype)item.Prototype).MinAge);
            // For love the line stays empty and is hidden. Buy still names the missing step when
            // the player taps the card.
            if (_buttons.WhatComesFirst(item) is { } first)
                return item.Type == PropertyType.Relations ? "" : Text("ui.relation.need_previous", Text(first.Title));
        }

        // The bonus is described in relation to the current thing. A job that will want the thing
        // later is added just for things above the current level. If the bonus is empty, TrimStart
        // removes the space left before the icon.
        var bonus = EnvironmentBonus.Describe(item.Prototype, Data.Current.Prototype);
        return item.Level > Data.Current.Level && Services.Work.FirstToWant(item.Type, item.Level) is { } later
            ? $"{bonus} {"Work".SpriteTag()} {Text("env.card.later", later.Level)}".TrimStart()
            : bonus;
    }

    /// <summary>Refreshes the visible cards after the player's money has changed.</summary>
    private void UpdateButtons()
    {
        foreach (var row in _dataList)
        {
            // Rows out of view have no cell and are skipped; they get the new state when
            // GetCellView fills them. Title, picture and monthly cost aren't touched here.
            if (row is { EnvView: { IsDestroyed: false } card, EnvData: { } item })
                FillState(row, card, item);
        }
    }
}
