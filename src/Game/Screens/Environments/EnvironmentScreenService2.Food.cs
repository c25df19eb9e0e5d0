/*
 * Fills the cards of food and carries out the taps on their buttons. FillFoodNode reads the state
 * of a food from Environment and chooses the look of the card, then fills the dishes, the search
 * button or the way back to an earlier search. The tap handlers ask Environment for the change
 * through a Try method, and redraw or close the page only if it returns true. Claiming a food
 * closes the page through CloseAndComment, which leaves a flag that ReleaseFood later turns into a
 * phrase of the hero.
 */
using System.Numerics;
using static Tovlin.Simulation.Environments.EnvironmentService;

namespace Tovlin.Screens.Environments;

/// <content>
/// The cards of food. Food isn't sold: the player prepares and collects all dishes of the present food, and can then search for the next
/// one.
/// </content>
public sealed partial class EnvironmentScreenService2
{
    /// <summary>
    /// Counts only for a prototype that isn't a FoodEnvironmentPrototype. A food prototype with a
    /// search duration of 0 keeps its 0, which means that the food is found at once.
    /// </summary>
    private const int DefaultSearchSeconds = 60;

    /// <summary>Whether the hero comments on his new food after the page has closed.</summary>
    private bool _forceFoodPhraseOnClose;

    /// <summary>
    /// Gives null for an invalid ID, for an unknown food, and for a row whose view doesn't exist at
    /// the moment. Delayed and timed refreshes look up the card by ID here, so they do nothing if
    /// it has gone in the meantime.
    /// </summary>
    public EnvironmentScreen.Entity? GetFoodEntity(string id) =>
        id.IsValid() ? _dataList.Find(
            row => row.EnvView.Exists() && row.EnvData is { Type: PropertyType.Food } food && food.ID == id) : null;

    /// <summary>
    /// The name of the food that must be found before this one. Null for food that the hero has had, and for the next one.
    /// </summary>
    private string? WhatComesBefore(EnvironmentDynamic food) =>
        food.Level > Data.Current.Level && !Environment.IsFoodSearchCandidate(food.ID)
            ? _dataList.Find(row => row.EnvData?.Level == food.Level - 1)?.EnvData!.Title
            : null;

    /// <summary>
    /// Default means that there are no dishes to show: the food isn't the present one or its
    /// prototype lists none. FillFoodUpgrades uses the same answer to hide the block. With 3
    /// dishes, 0 to 2 collected ones give ActiveStarsInProgress, and the third gives
    /// ActiveStarsComplete.
    /// </summary>
    private FoodRowHeightState ResolveFoodRowHeightState(EnvironmentDynamic food)
    {
        if (food.Prototype is not FoodEnvironmentPrototype { Upgrades.Count: > 0 } prototype || !Environment.IsCurrentFood(food.ID))
            return FoodRowHeightState.Default;
        return Environment.GetCollectedFoodUpgradesCount(food.ID) < prototype.Upgrades.Count
            ? FoodRowHeightState.ActiveStarsInProgress
            : FoodRowHeightState.ActiveStarsComplete;
    }

    /// <summary>
    /// Rows of other types and rows without a living view are left as they are, so this can be run
    /// over the whole of _dataList.
    /// </summary>
    private void FillFoodNode(EnvironmentScreen.Entity row)
    {
        if (row is not { EnvView: { IsDestroyed: false } card, EnvData: { Type: PropertyType.Food } food })
            return;
        var isCurrent = Environment.IsCurrentFood(food.ID);
        var isCandidate = Environment.IsFoodSearchCandidate(food.ID);
        var canRollback = Environment.CanRollbackFoodSearch(food.ID);
        var isAhead = food.Level > Data.Current.Level;
        // The order of these tests matters. The next food can have a higher level than the present
        // one, so it must be recognised as a candidate before isAhead would lock it. What is left
        // at the end is neither present, open nor ahead, and counts as done.
        card.Card.Look = isCurrent ? CardLook.Current : isCandidate
            || canRollback ? CardLook.Open : isAhead ? CardLook.Locked : CardLook.Done;
        card.Check.SetActive(isCurrent);
        card.Lock.SetActive(!isCurrent && !isCandidate && isAhead);
        card.Button.Object.SetActive(!isCurrent && (isCandidate || canRollback));
        // Food reacts to its buttons only, so the card itself gets no tap handler.
        card.Card.BindTap(null);
        // Must come before the return below, because the present food is the one that has dishes
        // to show. For other food this call hides the block.
        FillFoodUpgrades(card, food);
        if (isCurrent)
            return;
        if (isCandidate)
            FillFoodSearchButton(card.Button, food);
        else if (canRollback)
            FillFoodRollbackSearchButton(card.Button, food);
    }

    private static void HideFoodUpgrades(EnvironmentMarketNodeView card) => card.FoodUpgradesContainer?.Object.SetActive(false);

    /// <summary>Shows the dishes of the present food. Other food has none to show.</summary>
    private void FillFoodUpgrades(EnvironmentMarketNodeView card, EnvironmentDynamic food)
    {
        if (card.FoodUpgradesContainer is not { } block || ResolveFoodRowHeightState(food) == FoodRowHeightState.Default)
        {
            HideFoodUpgrades(card);
            return;
        }

        block.Object.SetActive(true);
        // The cast holds because a state other than Default is returned only for a
        // FoodEnvironmentPrototype with at least one dish.
        var upgrades = ((FoodEnvironmentPrototype)food.Prototype).Upgrades;
        var collected = Environment.GetCollectedFoodUpgradesCount(food.ID);
        var isComplete = collected >= upgrades.Count;
        block.FoodUpgradesCounter.Text = $"{collected}/{upgrades.Count}";
        block.FoodUpgradesHintText.Text = HintOf(food, upgrades);
        block.FoodUpgradesHintText.Object.SetActive(!isComplete);
        block.FoodUpgradesCheck.SetActive(isComplete);
        for (var i = 0; i < block.FoodStars.Count; i++)
        {
            // The view can have more stars than the food has dishes, and the surplus is hidden.
            // With 3 dishes and 1 collected, the stars 0 to 2 are shown and only star 0 is lit.
            block.FoodStars[i].Object.SetActive(i < upgrades.Count);
            block.FoodStars[i].Sprite = i < collected ? block.FoodActiveStar : block.FoodBgStar;
        }

        // Has to run before the loop, which relies on one bound view for each dish.
        EnsureFoodUpgradeViewsBound(block.FoodUpgradesGrid, upgrades);
        for (var i = 0; i < upgrades.Count; i++)
        {
            var view = GetFoodUpgradeButtonView(card, i)!;
            SetupFoodUpgradeButtonView(view, upgrades[i]);
            ApplyFoodUpgradeButtonState(view, food, i);
        }
    }

    /// <summary>
    /// Binds only if the number of views is wrong, so an ordinary refresh keeps the existing
    /// buttons. The callback is empty because FillFoodUpgrades fills the views right afterwards.
    /// </summary>
    private static void EnsureFoodUpgradeViewsBound(GridView grid, List<FoodUpgradePrototype> upgrades)
    {
        if (grid.Active.Count != upgrades.Count)
            grid.Bind(upgrades, static (_, _) => { });
    }

    /// <summary>
    /// Null if the card has no grid or no active view at this index. RefreshFoodUpgradeButton then
    /// skips the dish.
    /// </summary>
    private static FoodUpgradeButtonView? GetFoodUpgradeButtonView(EnvironmentMarketNodeView card, int index) =>
        card.FoodUpgradesGrid?.Active.ByIndexOrDefault(index)?.Get<FoodUpgradeButtonView>();

    private void SetupFoodUpgradeButtonView(FoodUpgradeButtonView view, FoodUpgradePrototype upgrade) =>
        view.Show(upgrade.Title, upgrade.Title, Tools);

    /// <summary>
    /// Hides the button by its alpha and its input instead of deactivating it, so the object itself
    /// stays active. The Group is added the first time it is needed.
    /// </summary>
    private static void SetFoodUpgradeButtonVisible(FoodUpgradeButtonView view, bool isVisible)
    {
        var group = view.Button.Object.GetOrAdd<Group>();
        group.Alpha = isVisible ? 1 : 0;
        group.Interactable = group.BlocksPointer = isVisible;
    }

    /// <summary>Tells which dish must be finished first, or what the dishes are for.</summary>
    private string HintOf(EnvironmentDynamic food, List<FoodUpgradePrototype> upgrades)
    {
        // A blocked dish alone isn't enough for the first text: without an active dish there is no
        // title to name, and the general hint is shown.
        var isBlocked = Enumerable.Range(0, upgrades.Count).Any(i => Environment.GetDishState(food.ID, i) == DishState.Blocked);
        return isBlocked && Environment.TryGetActiveFoodUpgrade(out _, out var first, out _)
            ? Text("ui.relation.need_previous", Text(upgrades[first].Title))
            : Text("food.block.hint");
    }

    /// <summary>
    /// Sets the button anew from the present DishState, without relying on what it showed before.
    /// That is why it can be called after a tap, after a delay and from the timer alike.
    /// </summary>
    private void ApplyFoodUpgradeButtonState(FoodUpgradeButtonView view, EnvironmentDynamic food, int index)
    {
        var upgrade = ((FoodEnvironmentPrototype)food.Prototype).Upgrades[index];
        var state = Environment.GetDishState(food.ID, index);
        view.SetComplete(state == DishState.Collected);
        view.DurationContainer.SetActive(state is DishState.Cooking or DishState.NotStarted or DishState.Blocked);
        // While a dish is being served, its button is already filled for collecting, but it is
        // invisible and takes no taps. The next refresh after the state has changed brings it
        // back.
        SetFoodUpgradeButtonVisible(view, state != DishState.Serving);
        view.Button.Interactable = state is DishState.Cooking or DishState.ReadyToCollect or DishState.NotStarted;
        // Only a cooking dish passes a remaining time. With null, ShowCooking shows the full
        // duration and an empty slider.
        ShowCooking(view, upgrade, state == DishState.Cooking ? Environment.GetFoodUpgradeRemaining(food.ID) : null);
        switch (state)
        {
            // In this mode one advert finishes the dish. Any other mode falls through to the next
            // case, where a tap takes off some seconds.
            case DishState.Cooking when upgrade.SpeedUpMode == FoodUpgradeSpeedUpMode.Ad:
                Tools.ButtonAdsNorm(view.Button, Tools.AdText("ui.button.get"));
                view.Button.ReBind(() => SkipFoodUpgradeByAd(food, index));
                break;
            case DishState.Cooking:
                Tools.ButtonText(view.Button, Text("ui.button.speed_up"));
                Tools.ButtonBlueNorm(view.Button);
                view.Button.ReBind(() => SpeedUpFoodUpgradeByTap(food, view, index));
                break;
            case DishState.Serving or DishState.ReadyToCollect:
                Tools.ButtonText(view.Button, Text("ui.button.collect"));
                Tools.ButtonGreenNorm(view.Button);
                view.Button.ReBind(() => CollectFoodUpgrade(food, view, index));
                break;
            default:
                var price = Services.Properies.PriceOf(upgrade);
                Tools.ButtonText(view.Button, Tools.MoneyText(price));
                // A dish that the player can't afford looks disabled but still takes taps, so that
                // StartFoodUpgrade reaches TryPay, which opens the shop. A blocked dish shows its
                // price too, but was made untappable above.
                if (state == DishState.NotStarted && IsEnough(price))
                    Tools.ButtonBlueNorm(view.Button);
                else
                    Tools.ButtonDisabledNorm(view.Button);
                view.Button.ReBind(() => StartFoodUpgrade(food, index));
                break;
        }
    }

    private static void ShowCooking(FoodUpgradeButtonView view, FoodUpgradePrototype upgrade, TimeSpan? remaining)
    {
        view.Duration.Text = (remaining ?? TimeSpan.FromSeconds(upgrade.Duration)).ToTimer();
        // Of a dish of 60 seconds with 15 left, the slider shows 1 - 15 / 60 = 0.75. A duration of
        // 0 or less counts as full, which avoids a division by zero.
        view.Slider.Fraction = remaining is not { } left ? 0 : upgrade.Duration <= 0 ? 1 : 1 - (float)left.TotalSeconds / upgrade.Duration;
    }

    private void StartFoodUpgrade(EnvironmentDynamic food, int index)
    {
        // The checks come before TryPay, so a tap on an outdated button, or one during a search,
        // costs nothing. If the payment fails, the start isn't reached.
        if (Environment.GetDishState(food.ID, index) == DishState.NotStarted && !Environment.IsAnyFoodSearchInProgress()
            && TryPay(
                Services.Properies.PriceOf(((FoodEnvironmentPrototype)food.Prototype).Upgrades[index]),
                new(AccountingType.food_upgrades, "FoodUpgrade", $"{food.ID}_{index}"))
            && Environment.TryStartFoodUpgrade(food.ID, index))
            RefreshFoodUpgradesBlock();
    }

    private void CollectFoodUpgrade(EnvironmentDynamic food, FoodUpgradeButtonView view, int index)
    {
        if (!Environment.TryCollectFoodUpgrade(food.ID, index))
            return;
        Celebrate();
        // Comes after the collecting, because FlyStar needs the new count, and before the refresh,
        // which may reload the rows and so move the button it starts from.
        FlyStar(food, view.Button.Placement.Position);
        RefreshFoodNodesAfterCollect(food.ID);
    }

    private void FlyStar(EnvironmentDynamic food, Vector3 from)
    {
        var block = GetFoodEntity(food.ID)?.EnvView?.FoodUpgradesContainer;
        // The count already includes the new dish: after the second one it is 2, and the star
        // flies to index 1. If there is no such star, the target is Vector3.Zero.
        var star = block?.FoodStars.ByIndexOrDefault(Environment.GetCollectedFoodUpgradesCount(food.ID) - 1);
        Services.FxService.CustomRewardFlyFx("Star", 1, from, star?.Placement.Position ?? Vector3.Zero, look: block?.FoodActiveStar);
    }

    /// <summary>
    /// The dish can finish by itself before the advert has been watched. So the condition is passed
    /// as a function that reads the state anew, and the reward changes nothing if Environment
    /// refuses the skip.
    /// </summary>
    private void SkipFoodUpgradeByAd(EnvironmentDynamic food, int index) => _api.Ad.ShowAdWhile(
        () => Environment.GetDishState(food.ID, index) == DishState.Cooking,
        AdRewardPlacement.food_upgrade_skip,
        () =>
        {
            if (!Environment.TrySkipFoodUpgradeByAd(food.ID, index))
                return;
            Celebrate();
            RefreshFoodUpgradesBlock();
        });

    private void SpeedUpFoodUpgradeByTap(EnvironmentDynamic food, FoodUpgradeButtonView view, int index)
    {
        if (!Environment.TrySpeedUpFoodUpgradeByTap(food.ID, index, _context.StaticData.GeneralSettings.FoodUpgradeTapSkipSeconds))
            return;
        _api.PlayHaptic(HapticType.Medium);
        _api.PlaySound("Process", 0.6f);
        Services.FxService.CustomRewardShortIconFx(
            ((FoodEnvironmentPrototype)food.Prototype).Upgrades[index].Title, view.Button.Placement.Position);
        RefreshFoodUpgradeButton(food.ID, index);
        // The tap may have finished the dish, whose button then stays hidden until the reveal
        // time. If that lies 2 seconds ahead, a second refresh follows after 2 seconds; if it has
        // passed, the refresh above was enough.
        var reveal = Environment.GetFoodUpgradeState(food.ID)!.ActiveUpgradeCollectRevealAt - GameClock.Now;
        if (reveal > TimeSpan.Zero)
            RefreshFoodUpgradeButtonAfterDelay(food.ID, index, reveal).Forget("serving a dish");
    }

    /// <summary>
    /// Tests a running or finished search first, then missing stars, then a search that can start.
    /// The timer calls this again and again, which moves the countdown and turns it into the accept
    /// button once the time is up.
    /// </summary>
    private void FillFoodSearchButton(UIButton button, EnvironmentDynamic food)
    {
        var remaining = Environment.GetFoodSearchRemaining(food.ID);
        // Only a running search switches the button off. With too few stars it looks disabled but
        // must take taps, because the tap explains what is missing.
        button.Interactable = true;
        if (Environment.IsFoodSearchInProgress(food.ID))
        {
            var isFound = remaining <= TimeSpan.Zero;
            Tools.ButtonText(button, isFound ? Text("ui.button.accept") : remaining.ToTimer());
            button.Interactable = isFound;
            if (isFound)
                Tools.ButtonGreen(button);
            else
                Tools.ButtonDisabled(button);
            button.ReBind(isFound ? () => CollectNextFood(food) : null);
            return;
        }

        if (Environment.IsFoodSearchLockedByUpgrades(food.ID, out var stars, out _))
        {
            Tools.ButtonText(button, Text("food.required", $"{stars}<sprite name=Star>"));
            Tools.ButtonDisabled(button);
            button.ReBind(() => Warn(Text("food.stars_alert")));
            return;
        }

        // With no search time the label is the one for accepting, because StartNextFoodSearch then
        // starts and claims the food in the same tap.
        var isThere = SearchSeconds(food) == 0;
        Tools.ButtonText(button, Text(isThere ? "ui.button.accept" : "btn.search"));
        if (isThere)
            Tools.ButtonGreen(button);
        else
            Tools.ButtonBuy(button);
        button.ReBind(() => StartNextFoodSearch(food));
    }

    private static int SearchSeconds(EnvironmentDynamic food) =>
        food.Prototype is FoodEnvironmentPrototype found ? found.SearchDuration.Clamp0() : DefaultSearchSeconds;

    private void StartNextFoodSearch(EnvironmentDynamic food)
    {
        var seconds = SearchSeconds(food);
        if (!Environment.TryStartFoodSearch(food.ID, seconds))
            return;
        // A search that takes time is redrawn as a countdown, and the player claims the food with
        // a later tap.
        if (seconds > 0)
            ReFill();
        else
            CollectNextFood(food);
    }

    private void CollectNextFood(EnvironmentDynamic food)
    {
        if (!Environment.TryClaimFoodSearch(food.ID))
            return;
        Celebrate();
        CloseAndComment();
    }

    private void FillFoodRollbackSearchButton(UIButton button, EnvironmentDynamic food)
    {
        button.Interactable = true;
        Tools.ButtonText(button, Text("ui.button.accept"));
        Tools.ButtonBuy(button);
        button.ReBind(() => RollbackFoodSearch(food));
    }

    private void RollbackFoodSearch(EnvironmentDynamic food)
    {
        if (!Environment.TryRollbackFoodSearch(food.ID))
            return;
        Celebrate();
        // Food with a monthly cost closes the page, as a newly found one does. Without such a cost
        // the page stays open and is only filled again.
        if (food.Monthly > 0)
            CloseAndComment();
        else
            ReFill();
    }

    private void CloseAndComment()
    {
        // Set before Hide, so that ReleaseFood finds the flag however soon it runs.
        _forceFoodPhraseOnClose = true;
        Hide();
    }

    private void Celebrate()
    {
        _api.PlayHaptic(HapticType.Medium);
        _api.Audio.PlayShortCelebrationUpgradeSound();
    }

    /// <summary>
    /// Starts the phrase without waiting for it, then clears the flag, so one claim leads to one
    /// phrase. The started task doesn't read the flag.
    /// </summary>
    private void ReleaseFood()
    {
        if (_forceFoodPhraseOnClose)
            ShowPendingFoodPhraseAfterClose().Forget("showing what the hero says about his food");
        _forceFoodPhraseOnClose = false;
    }

    private async Task ShowPendingFoodPhraseAfterClose()
    {
        var character = _dynamic.Character;
        // Stays true from before the wait until the finally block, which also resets it if there
        // is no phrase or something throws.
        character.IsPhraseInProcess.Value = true;
        try
        {
            await Flow.Until(() => !IsViewActive);
            if (character.PendingFoodBoughtPhrase is not { } phrase)
                return;
            // Taken out before it is spoken, so a failure while speaking doesn't leave it pending.
            character.PendingFoodBoughtPhrase = null;

            // Remove it from the hero's other phrases, too, or he would say it again after the next purchase.
            if (character.NextCharacterMainMenuDialog.GetValueOrDefault(phrase.Type) == phrase)
                character.NextCharacterMainMenuDialog.Remove(phrase.Type);
            await _api.Persona.DaskSay(phrase);
        }
        finally
        {
            character.IsPhraseInProcess.Value = false;
        }
    }
}
