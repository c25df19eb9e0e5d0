/*
 * Binds the doors of the main screen to the pages behind them and refreshes some of the marks on
 * the doors. BindDoors gives the buttons their handlers during Setup, while a tap on a property
 * monitor comes in through ShowPropertyMarket, which asks IsLocked before it calls OpenMarket. A
 * lock is an overlay object in FtueView: as long as it is active, TellWhenItOpens gives a hint and
 * the page stays closed. The story button follows the queue of story events through
 * CheckStoryEventButton.
 */
namespace Tovlin.Screens.Main;

/// <content>The doors to all other pages, and the marks on them.</content>
public sealed partial class MainScreenView
{
    public UIButton ShopButton = null!;
    public UIButton AdsButton = null!;
    public Label AdsButtonText = null!;
    public UIButton StoryEventButton = null!;
    public UIButton BattlePassButton = null!;
    public UIButton GarageButton = null!;
    public UIButton CollectionButton = null!;
    public UIButton DailyTasksButton = null!;
    public UIButton AdCascadeButton = null!;
    public UIButton Achievement = null!;
    public UIButton AchievementNew = null!;
    public UIButton DigEventButton = null!;
    public Label DigEventTimeLeftText = null!;
    public UIButton GymButton = null!;

    public AlertView BattlePassAlert = null!;
    public AlertView AchievementsAlert = null!;
    public AlertView DailyTasksAlert = null!;
    public AlertView CollectionsAlert = null!;
    public AlertView AdCascadeAlert = null!;
    public AlertView GymAlert = null!;

    [Wired]
    private AlertView _businessAlert = null!;

    [Wired]
    private AlertView _shopAlert = null!;

    /// <summary>
    /// Searched again at each access. First throws if no monitor has the type Education, so that
    /// monitor has to be among PropertyMonitors.
    /// </summary>
    public UIButton EducationBtn => PropertyMonitors.First(monitor => monitor.Type == PropertyType.Education).Get<UIButton>()!;

    public SceneObject EducationLock => FtueView.EducationLock;

    public void CheckBusinessAlert() => _businessAlert.Check(typeof(BusinessAlert));

    public void CheckShopAlert() => _shopAlert.Check(typeof(DailyRewardAlert));

    public void ShowBattlePassWindow() => _api.BattlePass.Show();

    public void AchievementNewWindow() => _context.Services.AchievementNewWindow.Show();

    /// <summary>
    /// The story goes through the queue of the executor, so TryShow runs when its turn comes and
    /// not inside the click.
    /// </summary>
    public void ShowStory() => _api.Executor.AddToQueue(() => _api.Story.TryShow(hardShow: true));

    public void ShowGarageList() => _api.Garage.ShowList();

    public void ShowShop() => _api.Ui.ShowShop(IapShopLotType.None);

    public void ShowPropertyMarket(PropertyType type)
    {
        // IsLocked is more than a question: for a locked market it has already shown the hint, so
        // nothing is left to do here.
        if (!IsLocked(type))
            OpenMarket(type);
    }

    /// <summary>
    /// Targets without a case of their own are matched to a monitor by the name of the enum member.
    /// Both enums therefore have to spell a member alike: a rename in only one of them still
    /// compiles, but the target is no longer found and the result is null.
    /// </summary>
    public Placement? FindGoalTarget(GoalTarget target) => target switch
    {
        GoalTarget.Bank => BankButtonView.Placement,
        GoalTarget.Joy => TopBar.Joy.Placement,
        GoalTarget.Health => TopBar.Health.Placement,
        GoalTarget.MiniGames => MiniGameContent.Placement,
        GoalTarget.Business => NavigationView.Business.Placement,
        _ => PropertyMonitors.FirstOrDefault(monitor => monitor.Type.ToString() == target.ToString())?.Placement,
    };

    /// <summary>Whether a market is still locked. If it is, the player is told when it opens.</summary>
    private bool IsLocked(PropertyType type) => type switch
    {
        PropertyType.Education => TellWhenItOpens(FtueView.EducationLock, "EducationUnlocked"),
        PropertyType.Transport => TellWhenItOpens(FtueView.TransportLock, "TransportUnlocked"),
        PropertyType.Relations => TellWhenItOpens(FtueView.RelationsLock, "RelationsUnlocked"),
        PropertyType.Food => TellWhenItOpens(FtueView.FoodLock, null),
        PropertyType.Clothes => TellWhenItOpens(FtueView.ClothesLock, null),
        PropertyType.Home => TellWhenItOpens(FtueView.HomeLock, null),
        PropertyType.Work => TellWhenItOpens(FtueView.WorkLock, null),
        _ => false,
    };

    /// <summary>
    /// Doesn't look at the locks itself, so callers have to check IsLocked first. Education and
    /// work have screens of their own; the other types share the environment screen.
    /// </summary>
    private void OpenMarket(PropertyType type)
    {
        switch (type)
        {
            case PropertyType.Education:
                _context.Services.EducationScreen.Show("");
                break;
            case PropertyType.Work:
                _context.Services.WorkScreen.Show();
                break;
            default:
                _api.ShowEnvironment(type);
                break;
        }
    }

    private void BindDoors()
    {
        _api.BattlePass.FillAlert(BattlePassAlert, BattlePassButton.Object);
        SafeBindClick(AdsButton, ShowSalaryAds);
        SafeBindClick(StoryEventButton, ShowStory);
        // The immediate call sets the button right before the first event arrives. The end of a
        // story is followed too, because it can leave the queue without a waiting guest.
        Subscribe(_events.Story.OnNextStoryEventAvailable, CheckStoryEventButton, andInvoke: true);
        Subscribe(_events.Story.OnStoryEnd, CheckStoryEventButton);
        SafeBindClick(BattlePassButton, ShowBattlePassWindow);
        SafeBindClick(AchievementNew, AchievementNewWindow);
        SafeBindClick(Achievement, _context.Services.AchievementScreen.Show);
        SafeBindClick(GarageButton, ShowGarageList);
        SafeBindClick(ShopButton, ShowShop);
        SafeBindClick(ChangeNameButton, _api.Ui.ShowNameChangeView);
        SafeBindClick(GymButton, () => _api.Gym.Show());
        SafeBindClick(CollectionButton, () => _api.Collections.Show());
        SafeBindClick(DailyTasksButton, () => _api.DailyTasks.Show());
        SafeBindClick(AdCascadeButton, () => _api.AdCascade.Show());
        SafeBindClick(DigEventButton, () => _api.DigEvent.Show());
        // MiniGameContent binds its own button and calls back with a flag that says whether the
        // games are unlocked.
        MiniGameContent.Binds(_context, ShowMiniGames);
    }

    /// <summary>If a door is locked, tells the player which job opens it. Returns whether it is locked.</summary>
    private bool TellWhenItOpens(SceneObject overlay, string? trigger)
    {
        // An inactive overlay means that the door is open. Callers rely on false having no side
        // effect, because they go on to open the page.
        if (!overlay.IsActive)
            return false;
        // The hint points at the parent of the overlay, which is the door itself, so an overlay
        // that can be active needs a parent. The trigger is null for doors that name none.
        _api.Ftue.TellWhenItOpens(overlay.Parent!.Placement, trigger);
        return true;
    }

    /// <summary>
    /// Two conditions guard this door. The overlay is asked first and gives its own hint; only
    /// without it does the flag choose between the screen and a tooltip, so the player gets one
    /// message at most.
    /// </summary>
    private void ShowMiniGames(bool unlocked)
    {
        if (TellWhenItOpens(FtueView.MiniGamesLock, "DigGameUnlocked"))
            return;
        if (unlocked)
            _context.Services.MiniGamesScreen.Show();
        else
            _api.Ui.ShowTooltip(new() { Target = MiniGameContent.Button.Placement, Text = Text("ui.minigames.locked") });
    }

    /// <summary>Shows the story button while a guest waits to tell something.</summary>
    private void CheckStoryEventButton()
    {
        // Manual stories don't count: a queue that holds only manual ones leaves the button
        // hidden, and one other story among them is enough to show it.
        var isWaiting = _context.StaticData.Features.HaveStoryButton
            && _dynamicData.StoryEvents.ShowQueue.Any(story => !story.Manual);
        StoryEventButton.Object.SetActive(isWaiting);
        // The sound belongs to the check and not to a change of visibility, so each check that
        // finds a waiting story plays it, including the one during Setup.
        if (isWaiting)
            _api.PlaySound("CashMultiplier", 0.6f);
    }

    private void RefreshAdRewardText() => AdsButtonText.Text = $"<sprite name=Money> +{_dynamicData.Work.AdRewardMoney.ToReadableString()}";

    /// <summary>Shows an advert that pays money.</summary>
    private void ShowSalaryAds()
    {
        if (!TellWhenItOpens(FtueView.AdLock, "AdButton"))
            _api.Ad.ShowRewardedAd(AdRewardPlacement.free_money, OnAdsShowed);
    }

    /// <summary>
    /// The amount is read when the advert reports back, not when the button is tapped. If the
    /// reward changes in between, the new amount is paid.
    /// </summary>
    private void OnAdsShowed() =>
        _api.Reward.ApplyMoneyReward(_dynamicData.Work.AdRewardMoney, MoneyOperationContext.MainScreenAd("MainScreenAd"));
}
