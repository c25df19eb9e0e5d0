/*
 * Shows the upgrades, stars and rent of a home that the hero owns, and carries out the taps on
 * them. FillHouseNode resolves the state of the row and fills the parts of the block from it;
 * UpdateHouseTimers repeats this as time passes, so that countdowns and sliders move. The tap
 * handlers ask Environment for the change and hand its answer to ReFillIf or CelebrateIf, which
 * redraw only on success. An upgrade goes from not started through upgrading and ready to
 * collected, and rent can start once its button is no longer locked.
 */
using static Tovlin.Simulation.Environments.EnvironmentService;

namespace Tovlin.Screens.Environments;

/// <content>The upgrades of the hero's home, the room that he rents out, and the stars that raise the rent.</content>
public sealed partial class EnvironmentScreenService2
{
    // From these levels on, the upgrades have other names: such homes already have simple things like hot water.
    private const int FineHomeLevel = 7;
    private const int GrandHomeLevel = 13;

    /// <summary>
    /// Doesn't ask whether the hero owns the home. For one that he doesn't own,
    /// ResolveHouseRowHeightState gives Default and FillHouseNode hides the block.
    /// </summary>
    private static bool IsHouseNodeWithUpgrades(EnvironmentScreen.Entity row) =>
        row.EnvData?.Type == PropertyType.Home && !IsBig(row);

    /// <summary>Finishes an upgrade at once, for an advert. No button uses this.</summary>
    public void SkipHouseUpgradeByAd(EnvironmentDynamic home, int index) =>
        _api.Ad.ShowAd(AdRewardPlacement.house_rent_upgrade_skip, () => ReFillIf(Environment.TrySkipHouseUpgradeByAd(home.ID, index)));

    /// <summary>
    /// Stars are tested first: once there is one, the state of the upgrades no longer matters for
    /// the row. Without a star, a locked rent button means that the grid of upgrades is still
    /// needed, and any other state means that it can go.
    /// </summary>
    private HouseRowHeightState ResolveHouseRowHeightState(EnvironmentDynamic home)
    {
        if (home.Prototype is not HomeEnvironmentPrototype { IsHouseRentFeatureAvailable: true } || !Environment.IsHouseOwned(home.ID))
            return HouseRowHeightState.Default;
        if (Environment.GetRentStars(home.ID) > 0)
            return HouseRowHeightState.OwnedStars;
        return Environment.GetHouseRentButtonState(home.ID) == HouseRentButtonState.Locked
            ? HouseRowHeightState.OwnedZeroStarsIncomplete
            : HouseRowHeightState.OwnedZeroStarsAllTech;
    }

    private void FillHouseNode(EnvironmentScreen.Entity row)
    {
        // The type of the row isn't tested, only that its card has the block and is alive. A
        // prototype that isn't a home ends in Default below.
        if (row is not { EnvView: { HouseUpgradesContainer: { } block, IsDestroyed: false } card, EnvData: { } home })
            return;
        var state = ResolveHouseRowHeightState(home);
        if (state == HouseRowHeightState.Default)
        {
            HideHouseUpgrades(card);
            return;
        }

        block.Object.SetActive(true);
        FillHouseStars(block, home);
        FillHouseUpgrades(block, home, state);
        FillHouseRentButton(block.HouseRentButton, home);
        // Only a home with at least one star shows the rent that has built up.
        FillHouseAccumulation(block, home, state == HouseRowHeightState.OwnedStars);
    }

    private static void HideHouseUpgrades(EnvironmentMarketNodeView card) => card.HouseUpgradesContainer?.Object.SetActive(false);

    private void FillHouseStars(HouseBlockView block, EnvironmentDynamic home)
    {
        var stars = Environment.GetRentStars(home.ID);
        block.HouseStarsBlock.SetActive(stars > 0);
        // Names the next star: with 1 star the key is house.star_hint_2. HouseUpgradesCount also
        // serves as the highest number of stars, and from there on the title of the home takes the
        // place of the hint.
        block.StarsHintText.Text = stars < HouseUpgradesCount ? Text($"house.star_hint_{stars + 1}") : Text(home.Title);
        block.HouseStarsText.Text = Text("house.stars", stars);
        block.HouseStarsCheck.SetActive(stars >= HouseUpgradesCount);
        block.FirstStarSlider.Object.SetActive(stars < 1);
        // The share of upgrades collected towards the first star. If there were 3 and 2 were
        // collected, this would be about 0.67; without the cast, the division of whole numbers
        // would give 0.
        block.FirstStarSlider.Fraction = CountUpgrades(home, HouseUpgradeState.Collected) / (float)HouseUpgradesCount;
        for (var i = 0; i < block.HouseStars.Count; i++)
        {
            block.HouseStars[i].Sprite = i < stars ? block.HouseActiveStar : block.HouseBgStar;
            // A copy for the handler. All handlers of a for loop share the one variable i, and
            // would see its final value when they are tapped.
            var number = i + 1;
            block.HouseStarsHintButtons[i].ReBind(() => ShowHouseStarsHintPopup((HomeEnvironmentPrototype)home.Prototype, number));
        }

        FillHouseStarButton(block, home, stars);
    }

    /// <summary>Shows the button for the second and third star. The first star comes with the first tenant.</summary>
    private void FillHouseStarButton(HouseBlockView block, EnvironmentDynamic home, int stars)
    {
        block.HouseGetStarButton.Object.SetActive(stars is 1 or 2);
        Tools.ButtonAds(block.HouseGetStarButton, Tools.AdRawText(TextSpriteNames.Star.SpriteTag()));
        block.HouseGetStarButton.ReBind(() => GetHouseStarByAd(home));
    }

    /// <summary>
    /// Asks Environment about each upgrade anew on every call, so it can also serve as the live
    /// condition of an advert.
    /// </summary>
    private int CountUpgrades(EnvironmentDynamic home, HouseUpgradeState state) =>
        Enumerable.Range(0, HouseUpgradesCount).Count(i => Environment.GetHouseUpgradeState(home.ID, i) == state);

    private void FillHouseUpgrades(HouseBlockView block, EnvironmentDynamic home, HouseRowHeightState state)
    {
        var isWorking = state == HouseRowHeightState.OwnedZeroStarsIncomplete;
        block.HouseUpgradesGrid.Object.SetActive(isWorking);
        // Comes before the return, so that this button is also brought up to date when the grid is
        // hidden.
        FillUpgradeAllButton(block, home);
        if (!isWorking)
            return;
        // The timer comes through here as well, so the grid is bound only if the number of views
        // is wrong. The callback is empty because the loop below fills the views, and it relies on
        // Active having one for each index.
        if (block.HouseUpgradesGrid.Active.Count != HouseUpgradesCount)
            block.HouseUpgradesGrid.Bind(Enumerable.Range(0, HouseUpgradesCount), static (_, _) => { });
        for (var i = 0; i < HouseUpgradesCount; i++)
            FillHouseUpgradeButton(block.HouseUpgradesGrid.Active[i].Get<HouseUpgradeButtonView>()!, home, i);
    }

    private void FillUpgradeAllButton(HouseBlockView block, EnvironmentDynamic home)
    {
        // Shown while at least one upgrade is under way. Upgrades that haven't been started don't
        // count, because there is no waiting time to skip.
        block.UpgradeAllButton.Object.SetActive(CountUpgrades(home, HouseUpgradeState.Upgrading) > 0);
        Tools.ButtonAds(block.UpgradeAllButton, Tools.AdText("ui.button.now"));
        block.UpgradeAllButton.ReBind(() => SkipAllHouseUpgradesByAd(home));
    }

    /// <summary>
    /// The highest level is tested first, because it would satisfy the lower limit, too. For index
    /// 0, level 6 gives house.up1, level 7 gives house.up1.fine and level 13 gives house.up1.grand.
    /// </summary>
    private static string UpgradeTitleKey(EnvironmentDynamic home, int index) => home.Level switch
    {
        >= GrandHomeLevel => $"house.up{index + 1}.grand",
        >= FineHomeLevel => $"house.up{index + 1}.fine",
        _ => $"house.up{index + 1}",
    };

    private void FillHouseUpgradeButton(HouseUpgradeButtonView view, EnvironmentDynamic home, int index)
    {
        // A negative cost in the table counts as 0, and TryPay then takes no money.
        var cost = Math.Max(0, ((HomeEnvironmentPrototype)home.Prototype).RentUpgradeCosts[index]);
        var state = Environment.GetHouseUpgradeState(home.ID, index);
        view.SetComplete(state == HouseUpgradeState.Collected);
        view.DurationContainer.SetActive(state != HouseUpgradeState.Collected);
        view.Slider.Fraction = state switch
        {
            HouseUpgradeState.Upgrading => Environment.GetHouseUpgradeProgress01(home.ID, index),
            HouseUpgradeState.ReadyToCollect => 1,
            _ => 0,
        };
        var whole = TimeSpan.FromSeconds(_context.StaticData.GeneralSettings.HouseUpgradeDurationSeconds);
        // The full duration is shown only before the start. While the upgrade runs, the countdown
        // is the text of the button instead.
        view.Duration.Text = state == HouseUpgradeState.NotStarted ? whole.ToTimer() : "";
        // The second key has no suffix, so homes of all levels share it, while the title depends
        // on the level.
        view.Show(UpgradeTitleKey(home, index), $"house.up{index + 1}", Tools);
        // Too little money doesn't switch the button off: it only looks disabled, and the tap goes
        // on to TryPay, which opens the shop.
        view.Button.Interactable = state != HouseUpgradeState.Upgrading;
        switch (state)
        {
            case HouseUpgradeState.ReadyToCollect:
                Tools.ButtonText(view.Button, Text("ui.button.collect"));
                Tools.ButtonGreenNorm(view.Button);
                view.Button.ReBind(() => CollectHouseUpgrade(home, index));
                break;
            case HouseUpgradeState.Upgrading:
                Tools.ButtonText(view.Button, Environment.GetHouseUpgradeRemaining(home.ID, index).ToTimer());
                Tools.ButtonDisabledNorm(view.Button);
                view.Button.ReBind(null);
                break;
            // Collected upgrades come here as well as those not started. A tap on a collected one
            // has no effect, because StartHouseUpgrade tests the state again.
            default:
                Tools.ButtonText(view.Button, Tools.MoneyText(cost));
                if (IsEnough(cost))
                    Tools.ButtonBlueNorm(view.Button);
                else
                    Tools.ButtonDisabledNorm(view.Button);
                view.Button.ReBind(() => StartHouseUpgrade(home, index, cost));
                break;
        }
    }

    /// <summary>Starts an upgrade. The player pays first, because the start saves the game.</summary>
    private void StartHouseUpgrade(EnvironmentDynamic home, int index, float cost)
    {
        // Ownership and state are tested before TryPay, so a tap on an outdated button, such as a
        // second one after the start, costs nothing.
        if (Environment.IsHouseOwned(home.ID)
            && Environment.GetHouseUpgradeState(home.ID, index) == HouseUpgradeState.NotStarted
            && TryPay(cost, new(AccountingType.house_upgrades, "HouseUpgrade", $"{home.ID}_{index}")))
            ReFillIf(Environment.TryStartHouseUpgrade(home.ID, index));
    }

    /// <summary>Pays for something and returns whether that worked. If the money isn't enough, the shop opens.</summary>
    private bool TryPay(float cost, MoneyOperationContext purpose)
    {
        // A cost of 0 or less never reaches SpentMoney. The shop opens both when IsEnough says no
        // and when SpentMoney refuses the payment.
        if (IsEnough(cost) && (cost <= 0 || _api.SpentMoney(cost, purpose, notify: true)))
            return true;
        GoToIapShop();
        return false;
    }

    private void CollectHouseUpgrade(EnvironmentDynamic home, int index) => CelebrateIf(Environment.TryCollectHouseUpgrade(home.ID, index));

    /// <summary>
    /// The upgrades can all finish while the advert is pending, so the count is passed as a
    /// function and not as a value. The reward then depends on the answer of Environment.
    /// </summary>
    private void SkipAllHouseUpgradesByAd(EnvironmentDynamic home) => _api.Ad.ShowAdWhile(
        () => CountUpgrades(home, HouseUpgradeState.Upgrading) > 0,
        AdRewardPlacement.house_rent_upgrade_skip,
        () => CelebrateIf(Environment.TrySkipAllHouseUpgradesByAd(home.ID)));

    private void GetHouseStarByAd(EnvironmentDynamic home) =>
        _api.Ad.ShowAd(AdRewardPlacement.house_rent_get_star, () => ReFillIf(Environment.TryGetRentStarByAd(home.ID)));

    private void StartHouseRent(EnvironmentDynamic home) => CelebrateIf(Environment.TryStartRent(home.ID));

    private void CollectHouseRent(EnvironmentDynamic home) => CelebrateIf(Environment.TryCollectRent(home.ID, out _));

    /// <summary>
    /// With false nothing happens at all, and the card stays as it was.
    /// </summary>
    private void CelebrateIf(bool isDone)
    {
        if (isDone)
            Celebrate();
        ReFillIf(isDone);
    }

    private void ReFillIf(bool isDone)
    {
        if (isDone)
            ReFill();
    }

    private void FillHouseRentButton(UIButton button, EnvironmentDynamic home)
    {
        var state = Environment.GetHouseRentButtonState(home.ID);
        // Only waiting switches the button off. A locked one looks disabled but takes taps,
        // because it opens the popup that lists the upgrades.
        button.Interactable = state != HouseRentButtonState.Waiting;
        switch (state)
        {
            case HouseRentButtonState.Locked:
                Tools.ButtonText(button, Text("ui.house.rent.start", RentOf(home)));
                Tools.ButtonDisabled(button);
                button.ReBind(() => ShowHouseFirstStarHintPopup(home));
                break;
            case HouseRentButtonState.ReadyToStart:
                Tools.ButtonText(button, Text("ui.house.rent.start", RentOf(home)));
                Tools.ButtonGreen(button);
                button.ReBind(() => StartHouseRent(home));
                break;
            case HouseRentButtonState.Waiting:
                // While nothing can be collected yet, the button shows the income of one payment,
                // the next to come. The default case below shows the sum that is there now.
                Tools.ButtonText(
                    button, Text("ui.house.rent.collect", Tools.MoneyText(Environment.GetHouseRentChunkIncome(home.ID))));
                Tools.ButtonDisabled(button);
                button.ReBind(null);
                break;
            default:
                Tools.ButtonText(button, Text("ui.house.rent.collect", Tools.MoneyText(Environment.GetCollectableRent(home.ID))));
                Tools.ButtonGreen(button);
                button.ReBind(() => CollectHouseRent(home));
                break;
        }
    }

    private void FillHouseAccumulation(HouseBlockView block, EnvironmentDynamic home, bool isLet)
    {
        block.HouseIncomeContainer.SetActive(isLet);
        if (!isLet)
            return;
        var rent = Environment.GetCollectableRent(home.ID);
        var most = Environment.GetMaxHouseRent(home.ID);
        var chunk = Environment.GetHouseRentChunkIncome(home.ID);
        var isFull = Environment.IsHouseRentAccumulationMaxReached(home.ID);
        // The part of the next payment that has already built up. At the maximum it is 0, so the
        // second slider doesn't run past the first.
        var growing = isFull ? 0 : chunk * Environment.GetHouseRentChunkProgress01UntilMax(home.ID);
        // With 100 collected, a maximum of 400, and a payment of 20 that is half done, this slider
        // shows 0.25 and the next one 110 / 400 = 0.275. A maximum of 0 leaves both empty instead
        // of dividing by it.
        block.HouseAccumulatedRentSlider.Fraction = most > 0 ? (float)(rent / most) : 0;
        block.HouseAccumulatedPerSecRentSlider.Fraction = most > 0 ? (float)((rent + growing) / most) : 0;
        block.HouseAccumulatedRentText.Text = $"<sprite name=Money> {rent.ToReadableString()}/{most.ToReadableString()}";
        // At the maximum no further payment is coming, so there is no time to show.
        block.HouseIncomeText.Text = isFull
            ? "MAX"
            : Text("house.in", $"+{chunk.ToReadableString()}", Environment.GetTimeToNextRentChunkUntilMax(home.ID).ToShortTimer());
    }

    /// <summary>Lists the upgrades that the first star needs, and tells what the star brings.</summary>
    private void ShowHouseFirstStarHintPopup(EnvironmentDynamic home)
    {
        // Names every upgrade, also those that are already collected.
        var toDo = string.Join(", ", Enumerable.Range(0, HouseUpgradesCount).Select(i => Text(UpgradeTitleKey(home, i))));
        Warn($"{Heading("house.star_hint_1")}\n{toDo}\n\n{Text("house.stars_hint01", RentOf(home))}");
    }

    /// <summary>The rent with one star, as a text. It is paid every 30 seconds, also while the calendar stands still.</summary>
    private string RentOf(EnvironmentDynamic home) => $"+{Tools.MoneyText(((HomeEnvironmentPrototype)home.Prototype).Rent)}";

    private void ShowHouseStarsHintPopup(HomeEnvironmentPrototype home, int stars)
    {
        // For a rent of 50 and a RentAccumulationMax of 10, one star gives 50, two give 100, and
        // three give 2 * 50 * 10 = 1000. The first two are single payments, the third is all that
        // can build up.
        var (key, sum) = stars switch
        {
            1 => ("house.stars_hint01", home.Rent),
            2 => ("house.stars_hint02", 2 * home.Rent),

            // The table has the number of payments. Tell the player their sum.
            _ => ("house.stars_hint03", 2 * home.Rent * home.RentAccumulationMax),
        };
        var title = string.Concat(Enumerable.Repeat(TextSpriteNames.Star.SpriteTag(), stars));
        _ui.ShowConfirmRaw(title, Text(key, Tools.MoneyText(sum)) + (stars is 1 or 2 ? "\n" : ""), 0)
            .Forget("explaining the stars of a home");
    }

    /// <summary>
    /// Runs only while the page shows homes. Rows without an existing view are skipped, since there
    /// is nothing to draw on.
    /// </summary>
    private void UpdateHouseTimers()
    {
        if (_propertyType != PropertyType.Home)
            return;
        foreach (var row in _dataList.Where(row => IsHouseNodeWithUpgrades(row) && row.EnvView.Exists()))
            FillHouseNode(row);
        // Comes after the loop, which still reads _dataList while it fills the rows. Those have
        // just been filled, so they needn't be refreshed again if no height has changed.
        RefreshLayoutIfNeeded(IsHouseNodeWithUpgrades, refreshVisibleIfUnchanged: false);
    }
}
