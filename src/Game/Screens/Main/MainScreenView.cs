using System.Collections;
using R3;

namespace Tovlin.Screens.Main;

/// <summary>
/// What players see for hours: the home with the hero in it, what he has, what he could do next, and the doors to everything.
/// </summary>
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

    /// <summary>Says why the days stand still.</summary>
    public SceneObject VisitorHint = null!;

    /// <summary>These two ask for a tap, so they are there only for a guest who waits for one.</summary>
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

    /// <summary>The hero.</summary>
    public Button DaskButton = null!;
    public UiTapArea TapArea = null!;
    public Label TapIncomeParticle = null!;
    public ParticleBurst TapFlyersParticle = null!;
    public Placement FxContainer = null!;

    public Placement GooseParent = null!;
    public Placement RelationEmotion = null!;
    public BusinessIncomeView BusinessIncomeTemplate = null!;

    /// <summary>What businesses earn rises from there, beside their door.</summary>
    public Placement BusinessIncomeOriginal = null!;
    public Placement BusinessIncomeTarget = null!;

    private GameApi _api = null!;
    private Context _context = null!;
    private DynamicData _dynamicData = null!;
    private Events _events = null!;

    public override ViewType Type => TovlinViewType.MainScreenView;

    public Image BusinessIcon => NavigationView.Business.CategoryIcon;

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
        foreach (var alert in new[] { _businessAlert, _shopAlert, BattlePassAlert })
            alert.Construct(api, context);
    }

    public override IEnumerator Setup(ViewData data)
    {
        Collector.Clear();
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

        Subscribe(_events.Cycle.DayDoneObservable, UpdateWorkIncome, andInvoke: true);
        Subscribe(_events.Cycle.DayDoneObservable, CelebrateFirstPay);
        Collector.Add(_context.Services.Localization.CurrentLanguage.Skip(1).Subscribe(_ => SayAgain()));
        Collector.Add(Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => UpdateEverySecondsOnlyOnTop()));
        CheckAlertsSoon().Forget("the first look at the marks");
        yield return waiter;
    }

    public void RefreshEnvironmentAlerts()
    {
        foreach (var monitor in PropertyMonitors)
            monitor.UpdateAlert();
    }

    /// <summary>There is one goal at a time, and its card says all about it: no window opens.</summary>
    public void ShowGoalsWindow()
    {
    }

    public void UpdateEverySecondsOnlyOnTop()
    {
        if (!_api.Ui.IsMainScreen)
            return;
        TimedModifierViewManager.Update();
        WatchDanger();
    }

    protected override void OnFrame()
    {
        VisitorHint.SetActive(!_dynamicData.Ftue.FtueEnabled && _api.Persona.HasGuest && _api.Ui.IsMainScreen);
        VisitorTap.Alpha = VisitorFinger.Alpha = _api.Persona.IsGuestWaiting ? 1 : 0;
        _dynamicData.UI.Tooltip.OrNull()?.Spared = _api.Ui.IsMainScreen ? FtueView.CharacterInfoContent.Placement : null;
        if (_needOffersGreedUpdate)
            FillIapOffers();
        if (BackKey.TryTake(Type, _dynamicData.UI, _dynamicData.Tutorial) && !_context.Services.OfflineIncomeDialog.IsViewActive)
            CloseGame(_dynamicData.Modifiers.All.Count > 0).Forget("the question before the end");
    }

    /// <param name="withBooster">Something runs on meanwhile.</param>
    private Task CloseGame(bool withBooster) => _context.Services.ConfirmDialog.Show(
        Text("exit_alert_title"),
        Text(ExitMessageKey(withBooster)),
        Text("exit_alert_ok_button_title"),
        World.Life.RequestQuit,
        Text("exit_alert_cancel_button_title"),
        null);

    /// <summary>Nothing is saved during the opening, so nothing may be promised.</summary>
    private string ExitMessageKey(bool withBooster)
    {
        if (_dynamicData.Ftue.FtueEnabled)
            return "exit_alert_message_opening";
        return withBooster ? "exit_alert_message_with_boosters" : "exit_alert_message_without_boosters";
    }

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
            waiter += monitor.Fill();
            monitor.UpdateAlert();
            monitor.BindClick(monitor.Button, () => ShowPropertyMarket(monitor.Type));
        }
    }

    /// <summary>In the language that has just been chosen.</summary>
    private void SayAgain()
    {
        ShowJob();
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
        Collector.Add(_events.Work.OnSalaryUpdated.Subscribe(_ => GoalContent.ShowReward()));
    }

    private void OnGoalUpdated()
    {
        GoalContent.UpdateStatus();
        _api.BattlePass.UpdateButtons();
    }

    private void FollowCurrencies() => Subscribe(_events.Currency.OnCurrencyUpdated, OnCurrencyUpdated, andInvoke: true);

    /// <summary>From the purse, not from the change: of several changes in a frame only the last is told.</summary>
    private void OnCurrencyUpdated()
    {
        OnUpdateStars(_dynamicData.Currency.Stars.Value);
        CheckBusinessAlert();
    }

    private void OnUpdateStars(double newValue)
    {
        Stars.Text = $"<sprite name=Star>{newValue}";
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
        Subscribe(_events.UI.OnScreenHidden.Where(view => view.Equals(TovlinViewType.BusinessesScreenView)), CheckBusinessAlert);
    }
}
