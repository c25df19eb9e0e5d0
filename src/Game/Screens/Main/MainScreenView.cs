/*
 * Builds the main screen and keeps it current. Construct has to come first, because it stores the
 * context that the other methods read and passes it to the child views. Setup then drops the old
 * subscriptions, fills each area, subscribes it to its events and waits for the monitors to load.
 * From then on events refresh single areas, OnFrame handles the guest, the offers and the back
 * key, and a timer of one second drives the timed modifiers and the danger warning. Handlers
 * mostly read the current state from _dynamicData instead of the event.
 */
using System.Collections;
using R3;

namespace Tovlin.Screens.Main;

/// <summary>The main screen: the home with the hero in it, what he has, what he could do next, and the doors to all other pages.</summary>
[FindsAnywhere]
public sealed partial class MainScreenView : TypedView
{
    public MainWindowFtueView FtueView = null!;
    public PersonaTargets PersonaTargets = null!;
    public MenuNavigationView NavigationView = null!;
    public TopBarView TopBar = null!;
    public Label Stars = null!;
    public SafeAreaHelper SafeArea = null!;
    public MainSceneContent MainSceneContent = null!;
    public TimeLapse TimeLapse = null!;
    public Group UICanvasGroup = null!;
    public StageCaption StageCaption = null!;

    /// <summary>Tells the player that the days stand still because of a guest.</summary>
    public SceneObject VisitorHint = null!;

    /// <summary>Asks for a tap, together with <see cref="VisitorFinger"/>. Both are only visible while a guest waits for a tap.</summary>
    public Label VisitorTap = null!;
    public Image VisitorFinger = null!;

    public SceneObject NameContent = null!;
    public Button ChangeNameButton = null!;
    public Label NameText = null!;
    public Label CharacterAge = null!;

    public Label JobTitle = null!;
    public Label SalaryText = null!;
    public Label DayOfMonth = null!;
    public ProgressBarContent WorkIncomeProgress = null!;

    public UIPropertyMonitorNode[] PropertyMonitors = null!;
    public TimedModifiersPanelView TimedModifiersPanel = null!;
    public MainWindowGoalContent GoalContent = null!;
    public MiniGameContentMainWindow MiniGameContent = null!;
    public BankButtonView BankButtonView = null!;

    /// <summary>The hero. A tap makes him tell a joke.</summary>
    public Button DaskButton = null!;
    public UiTapArea TapArea = null!;
    public Label TapIncomeParticle = null!;
    public ParticleBurst TapFlyersParticle = null!;
    public Placement FxContainer = null!;

    public Placement GooseParent = null!;
    public Placement RelationEmotion = null!;
    public BusinessIncomeView BusinessIncomeTemplate = null!;

    /// <summary>Where the income of businesses begins to rise, beside their door.</summary>
    public Placement BusinessIncomeOriginal = null!;
    public Placement BusinessIncomeTarget = null!;

    private GameApi _api = null!;
    private Context _context = null!;
    private DynamicData _dynamicData = null!;
    private Events _events = null!;

    public override ViewType Type => TovlinViewType.MainScreenView;

    public Image BusinessIcon => NavigationView.Business.CategoryIcon;

    /// <summary>
    /// Created in Construct and updated once a second, but only while the main screen is on top.
    /// </summary>
    public TimedModifierViewManager TimedModifierViewManager { get; private set; } = null!;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_api, _context, _dynamicData, _events) = (api, context, context.DynamicData, context.Events);
        BankButtonView.Construct(api, context);
        GoalContent.Construct(api, context);
        _crossPromo.Construct(api, context);
        TopBar.Construct(api, context);
        NavigationView.Construct(api, context);
        TimeLapse.Construct(api, context);
        TimedModifierViewManager = new(context, TimedModifiersPanel);
        MiniGameContent.Construct(api, context);
        // The class checks the first two alerts itself and BindDoors fills the third, so they get
        // their context here, before Setup runs.
        foreach (var alert in new[] { _businessAlert, _shopAlert, BattlePassAlert })
            alert.Construct(api, context);
    }

    public override IEnumerator Setup(ViewData data)
    {
        // Setup can run more than once. Without this, the old subscriptions would stay beside the
        // new ones and each event would be handled twice.
        Collector.Clear();
        // Gathers the loading tasks of the monitors. They run while the rest is set up, and Setup
        // waits for them only at its end.
        var waiter = new TaskWaiter();
        TopBar.Fill(TopBarData.AlwaysOpen);
        FillMonitors(waiter);
        InitGoals();
        FollowCurrencies();
        FollowFeatures();
        FollowModifiers();
        FollowOffers();
        FollowWork();
        FollowPerson();
        BindDoors();
        NavigationView.Fill(_context);
        BankButtonView.Fill();
        yield return base.Setup(data);

        // Called at once, so that the day and the bar are right before the first day ends. The
        // celebration below isn't, so opening the screen again on payday doesn't repeat it.
        Subscribe(_events.Cycle.DayDoneObservable, UpdateWorkIncome, andInvoke: true);
        Subscribe(_events.Cycle.DayDoneObservable, CelebrateFirstPay);
        // The first value is the language already in use, and the texts have just been filled with
        // it. Only later values are changes.
        Collector.Add(_context.Services.Localization.CurrentLanguage.Skip(1).Subscribe(_ => RefreshTexts()));
        Collector.Add(Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => UpdateEverySecondsOnlyOnTop()));
        CheckAlertsSoon().Forget("checking the alerts of the main screen");
        yield return waiter;
    }

    public void RefreshEnvironmentAlerts()
    {
        foreach (var monitor in PropertyMonitors)
            monitor.UpdateAlert();
    }

    /// <summary>Does nothing. The card of the current goal shows everything, so there is no window for goals.</summary>
    public void ShowGoalsWindow()
    {
    }

    /// <summary>
    /// The timer keeps ticking under other screens, but those ticks do nothing. The countdown to
    /// the next heartbeat therefore only counts seconds spent on the main screen.
    /// </summary>
    public void UpdateEverySecondsOnlyOnTop()
    {
        if (!_api.Ui.IsMainScreen)
            return;
        TimedModifierViewManager.Update();
        WatchDanger();
    }

    protected override void OnFrame()
    {
        // Evaluated in each frame, so the hint disappears without an event when the guest leaves
        // or another screen opens. It stays hidden during the tutorial.
        VisitorHint.SetActive(!_dynamicData.Ftue.FtueEnabled && _api.Persona.HasGuest && _api.Ui.IsMainScreen);

        // While a guest is here, only his card asks for a tap.
        _dynamicData.UI.TapFinger.OrNull()?.Arm.Object.SetActive(!VisitorHint.ActiveSelf);
        VisitorTap.Alpha = VisitorFinger.Alpha = _api.Persona.IsGuestWaiting ? 1 : 0;
        // Assigned in each frame, so it returns to null as soon as the main screen isn't on top.
        _dynamicData.UI.Tooltip.OrNull()?.Spared = _api.Ui.IsMainScreen ? FtueView.CharacterInfoContent.Placement : null;
        // Offer events only set this flag. Several changes before a frame thus lead to one rebuild
        // of the icons, and FillIapOffers clears the flag.
        if (_needOffersGreedUpdate)
            FillIapOffers();
        // Any modifier in the list selects the text about boosts, not only those with an icon on
        // this screen.
        if (BackKey.TryTake(Type, _dynamicData.UI, _dynamicData.Tutorial))
            CloseGame(_dynamicData.Modifiers.All.Count > 0).Forget("asking before the game is closed");
    }

    /// <param name="withBooster">Whether a boost is active. It goes on while the game is closed.</param>
    private Task CloseGame(bool withBooster) => _context.Services.ConfirmDialog.Show(
        Text("exit_alert_title"),
        Text(withBooster ? "exit_alert_message_with_boosters" : "exit_alert_message_without_boosters"),
        Text("exit_alert_ok_button_title"),
        World.Life.RequestQuit,
        Text("exit_alert_cancel_button_title"),
        null);

    /// <summary>
    /// Setup starts this without waiting for it. For the shop alert it is the first check of a
    /// Setup, while the business alert was already checked by FollowCurrencies.
    /// </summary>
    private async Task CheckAlertsSoon()
    {
        await Flow.FixedStep();
        CheckBusinessAlert();
        CheckShopAlert();
    }

    private void FillMonitors(TaskWaiter waiter)
    {
        foreach (var monitor in PropertyMonitors)
        {
            monitor.Construct(_api, _context);
            // Fill is started here but not awaited; the waiter collects its task for the end of
            // Setup.
            waiter += monitor.Fill();
            monitor.UpdateAlert();
            // Each handler keeps its own monitor, and the type is read at the moment of the click.
            monitor.BindClick(monitor.Button, () => ShowPropertyMarket(monitor.Type));
        }
    }

    /// <summary>Updates all texts after the player has changed the language.</summary>
    private void RefreshTexts()
    {
        ShowJob();
        // ShowMonth is used and not UpdateWorkIncome, because that would raise the salary again if
        // the language changes on the first day of a month.
        ShowMonth();
        NavigationView.Fill(_context);
        BankButtonView.Fill();
        SetupCurrentAge();
        SetName(_dynamicData.PlayerInfo.Name);
        GoalContent.UpdateStatus();
    }

    private void InitGoals()
    {
        BindClick(GoalContent.Goal, ShowGoalsWindow);
        Subscribe(_events.Goal.GoalsChanged, OnGoalUpdated, andInvoke: true);
        // A new salary redraws only the reward on the card; the rest follows GoalsChanged.
        Collector.Add(_events.Work.OnSalaryUpdated.Subscribe(_ => GoalContent.ShowReward()));
    }

    private void OnGoalUpdated()
    {
        GoalContent.UpdateStatus();
        _api.BattlePass.UpdateButtons();
    }

    private void FollowCurrencies() => Subscribe(_events.Currency.OnCurrencyUpdated, OnCurrencyUpdated, andInvoke: true);

    /// <summary>Reads the current amounts instead of the event: if several change in one frame, only the last change is reported.</summary>
    private void OnCurrencyUpdated()
    {
        OnUpdateStars(_dynamicData.Currency.Stars.Value);
        CheckBusinessAlert();
    }

    private void OnUpdateStars(double newValue)
    {
        Stars.Text = $"<sprite name=Star>{newValue}";
        // Refreshed only here, together with the number of stars, so readers get the position as
        // it was at the last currency update.
        _dynamicData.Goal.StarIconPosition = Stars.Placement.Position;
    }

    private void FollowFeatures()
    {
        var business = _events.Business;
        Subscribe(business.OnRewardReady, CheckBusinessAlert);
        Subscribe(business.OnHireManager, CheckBusinessAlert);
        Subscribe(business.OnHireGlobalManager, CheckBusinessAlert);
        Subscribe(business.OnRewardCollected, CheckBusinessAlert);
        Subscribe(business.OnOpen, CheckBusinessAlert);
        Subscribe(_events.DailyReward.OnDailyRewardCanClaim, CheckShopAlert);
        Subscribe(_events.DailyReward.OnDailyRewardClaimed, CheckShopAlert);
        Subscribe(_events.CrossPromo.ReceiverAvailable, FillCrossPromo, andInvoke: true);
        Subscribe(_events.UI.OnScreenHidden, CheckShopAlert);
        // The shop alert is checked after any screen closes, the business alert only after the
        // screen of the businesses, since the events above and each currency update check it as
        // well.
        Subscribe(_events.UI.OnScreenHidden.Where(view => view.Equals(TovlinViewType.BusinessesScreenView)), CheckBusinessAlert);
    }
}
