using System.Globalization;
using R3;

namespace Tovlin.Screens.Main;

public readonly record struct TopBarData(bool IsAlwaysOpen)
{
    public static TopBarData AlwaysOpen => new(true);

    public static TopBarData CanClose => new(false);
}

/// <summary>The strip over every page: what the player has, the date, health and joy, and what a month brings.</summary>
public sealed partial class TopBarView : InnerView<TopBarData>
{
    private const float CountTime = 0.8f;
    private const float MoneyCountTime = 1;
    private const int DateWordSize = 18;

    /// <summary>Seconds. What comes and goes at once isn't worth a sign.</summary>
    private const float StandingTime = 0.4f;
    private const float Pale = 0.45f;
    private const float RestTime = 0.4f;
    private const float PageVolume = 0.12f;

    public Group CanvasGroup = null!;
    public Label InterstitialCount = null!;
    public StatContent Health = null!;
    public StatContent Joy = null!;
    public Sprite HealthNormalSprite = null!;
    public Sprite HealthLowSprite = null!;
    public Sprite JoyNormalSprite = null!;
    public Sprite JoyLowSprite = null!;
    public AlertView JoyAlert = null!;
    public Label Year = null!;
    public Label Month = null!;
    public Label Day = null!;
    public UIButton Calendar = null!;
    public Group Date = null!;

    /// <summary>On the calendar while it stands still.</summary>
    public SceneObject StandingSign = null!;

    /// <summary>They fly off the calendar while time runs fast.</summary>
    public ParticleBurst Pages = null!;
    public TimeControlPanelView TimeManagement = null!;
    public UIButton Settings = null!;
    public UIButton IncomeButton = null!;

    /// <summary>What businesses pay on top of it, at their tills.</summary>
    public Label Tills = null!;
    public PanelLook? IncomeBgPositiveSprite;
    public PanelLook? IncomeBgNegativeSprite;
    public PanelLook? MoneyBgNormalSprite;
    public PanelLook? MoneyBgLowSprite;

    /// <summary>Banknotes fly from here to the money, and back.</summary>
    public Placement IncomeTarget = null!;
    public Placement MoneyTarget = null!;
    public Image Money = null!;
    public Image Tickets = null!;
    public UIButton ShopButton = null!;
    public Label MoneyText = null!;
    public UIButton TicketButton = null!;
    public Label TicketsText = null!;
    public Image MoneyTemplate = null!;

    private GameApi _api = null!;
    private Context _context = null!;
    private DynamicData _dynamicData = null!;
    private Events _events = null!;
    private VitalMeter _health = null!;
    private VitalMeter _joy = null!;
    private Pool.WithPrefabAndRoot<Image>? _moneyPool;
    private RunningNumber _money = null!;
    private RunningNumber _income = null!;
    private Beat _moneyBeat = null!;
    private CultureInfo _culture = CultureInfo.InvariantCulture;
    private double _lastMoved;

    /// <summary>From where on a template calls health or joy low. The pictures beat by limits of their own.</summary>
    public int StatEdge { get; set; }

    /// <summary>Whether a tap on health or joy opens their market.</summary>
    public bool MarketInteractable
    {
        get;
        set => field = Health.Button.Interactable = Joy.Button.Interactable = value;
    } = true;

    /// <summary>Whether a tap on money or tickets opens the shop.</summary>
    public bool ShopInteractable
    {
        get;
        set => field = ShopButton.Interactable = TicketButton.Interactable = value;
    } = true;

    /// <summary>The ground behind the counters. It holds the settings and the time controls.</summary>
    private SceneObject Ground => Settings.Object.Parent!;

    private double MonthlyIncome => _dynamicData.Income.Total;

    private bool IsIll => _context.Services.PlayerInfo.IsIll;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_api, _context, _dynamicData, _events) = (api, context, context.DynamicData, context.Events);
        _health = new(Health, _dynamicData.Health, _dynamicData.Modifiers);
        _joy = new(Joy, _dynamicData.Joy, _dynamicData.Modifiers);
        _money = new(this, MoneyCountTime, money => MoneyText.Text = CurrencyUtils.Display(money, 2));
        _income = new(this, CountTime, ShowIncome);
        _moneyBeat = new(Money);
        _moneyPool ??= new(MoneyTemplate, Object);
        TimeManagement.Construct(api, context);
        JoyAlert.Construct(api, context);
    }

    /// <summary>Shows everything as it is now, and follows it from now on.</summary>
    public override void Fill(TopBarData data)
    {
        Collector.Clear();
        var hasVitals = _context.Services.Trigger.IsActivated(GameTriggers.HealthJoyUnlocked);
        Health.Object.SetActive(hasVitals);
        Joy.Object.SetActive(hasVitals);
        base.Fill(data);
        FollowVitals();
        FollowMoney();
        BindButtons();
        FollowTheCalendar();
        FollowIncome();
    }

    /// <summary>Seconds in which the picture of health or joy swells.</summary>
    public static float AnimationDurationBuState(AnimationState state) => state switch
    {
        AnimationState.Normal => 0.3f,
        AnimationState.Fast => 0.125f,
        _ => 0,
    };

    /// <summary>The heart looks worn as long as low health costs him time to live.</summary>
    public void UpdateHealthValue(float value, bool animated = true)
    {
        Health.Icon.Sprite = IsIll ? HealthLowSprite : HealthNormalSprite;
        _health.Show(value, animated);
        UpdateRates();
    }

    public void UpdateJoyValue(float value, bool animated = true)
    {
        Joy.Icon.Sprite = value > 50 ? JoyNormalSprite : JoyLowSprite;
        _joy.Show(value, animated);
    }

    /// <summary>On the last evening nothing counts any more. Only the way to the settings stays, and that is pale.</summary>
    public void Rest(bool rests)
    {
        foreach (var part in Object.Children.Where(part => part != Ground).Concat(Ground.Children))
        {
            var group = part.GetOrAdd<Group>();
            var isSettings = part == Settings.Object;
            group.FadeTo(!rests ? 1 : isSettings ? Pale : 0, RestTime);
            group.BlocksPointer = !rests || isSettings;
        }
    }

    public void UpdateTickets() => TicketsText.Text = CurrencyUtils.Display(_dynamicData.Currency.Tickets.Value, 2);

    public void DayUpdate(DateTime date)
    {
        Year.Text = WithItsWord("main_screen.year", $"{date:yyyy}");
        Month.Text = date.ToString("MMM", _culture);
        Day.Text = WithItsWord("main_screen.day", $"{date:dd}");
    }

    public void UpdateRates()
    {
        var (health, joy) = (_context.Services.Health, _context.Services.Joy);
        _health.ShowRate(health.GetModifiableExpenses());
        var months = -_context.StaticData.GeneralSettings.LifetimeLowHealthMonthModifier;
        _health.ShowPrice(
            IsIll ? _api.UiTools.RewardText(new LifeTimeRewardInfo("reward.lifetime", "Health", months)).Text : FallOf(health));
        _joy.ShowRate(joy.GetModifiableExpenses());
        var wear = health.GetWearByOther();
        _joy.ShowPrice(wear < 0 ? $"{"Health".SpriteTag()}{wear:0.0}" : FallOf(joy));
    }

    /// <summary>Where the next month takes him, when that is down to where it hurts. It stands there until he has done something.</summary>
    private static string FallOf(VitalService vital) => vital.IsFallingLow ? $"→ {Math.Floor(vital.GetNextValue())}" : "";

    /// <summary>What a month brings. It runs there when it has really changed.</summary>
    public void UpdateIncome(bool animated = true)
    {
        var income = MonthlyIncome;
        _income.Show(income, runs: animated && Math.Abs(income - _income.Shown) > 0.01);
        if (IncomeButton.UiBg?.Image is Panel face)
            face.Look = income >= 0 ? IncomeBgPositiveSprite : IncomeBgNegativeSprite;
        var tills = _context.Services.Business.TotalIncome();
        Tills.Text = tills > 0 ? $"{"Business".SpriteTag()}+{tills.ToReadableString()}" : "";
        WarnOfMoney();
    }

    public void OnModifierAdded() => OnModifiersChanged();

    public void OnModifierRemoved() => OnModifiersChanged();

    public void OnSecondTick() => JoyAlert.Check(typeof(JoyAlert));

    /// <summary>More money runs up to its sum, less is simply less.</summary>
    public void OnMoneyUpdate(CurrencyUpdatedDate change)
    {
        // The purse may have moved on quietly since the change was told.
        _ = change;
        var money = _dynamicData.Currency.Money.Value;
        _money.Show(money, runs: money > _money.Shown);
        WarnOfMoney();
    }

    protected override void OnFrame()
    {
        if (!_api.IsCalendarStanding)
            _lastMoved = Time.RealElapsed;
        var isStanding = Time.RealElapsed - _lastMoved > StandingTime;
        if (isStanding == StandingSign.ActiveSelf)
            return;
        StandingSign.SetActive(isStanding);
        Date.Alpha = isStanding ? Pale : 1;
    }

    /// <summary>Some languages have a small word behind the numbers of a date.</summary>
    private static string WithItsWord(string key, string number) => Text(key, $"<size=100%>{number}</size>").SizeTag(DateWordSize);

    private void ShowIncome(double income) => IncomeButton.Label!.Text =
        $"{(income > 0 ? "+" : "")}{income.ToReadableString()}{Text("id_month_name_top_bar")}";

    /// <summary>
    /// Money that runs out is red, and its picture beats: quicker as soon as he can't pay for the next day. Before the first day of
    /// a life nothing runs out.
    /// </summary>
    private void WarnOfMoney()
    {
        var isLow = _dynamicData.Ftue.Completed && _context.Services.Income.IsRunningOut;
        if (ShopButton.UiBg?.Image is Panel face)
            face.Look = isLow ? MoneyBgLowSprite : MoneyBgNormalSprite;
        _moneyBeat.Set(!isLow ? AnimationState.None : _context.Services.Income.IsEmpty ? AnimationState.Fast : AnimationState.Normal);
    }

    private void FollowVitals()
    {
        var (health, joy) = (_dynamicData.Health.Value, _dynamicData.Joy.Value);
        Collector.Add(joy.Skip(1).Subscribe(value => UpdateJoyValue(value)));
        Collector.Add(health.Skip(1).Subscribe(value => UpdateHealthValue(value)));
        Collector.Add(_events.Lifecycle.OnSecondTick.Subscribe(_ => OnSecondTick()));
        UpdateJoyValue(joy.Value, false);
        UpdateHealthValue(health.Value, false);
        Subscribe(_events.PlayerInfo.AgeChanged, MarkLimits);
        MarkLimits();
        OnSecondTick();
    }

    /// <summary>The older he is, the more there is that hurts him.</summary>
    private void MarkLimits() =>
        (_health.Limit, _joy.Limit) = (_context.Services.Health.GetLimit(), _context.Services.Joy.GetLimit());

    private void FollowMoney()
    {
        _money.Show(_dynamicData.Currency.Money.Value, runs: false);
        UpdateTickets();
        Subscribe(_events.Income.LastTransactionResult, PlayTransaction);
        Subscribe(_events.Income.LastTransactionResult, WarnOfMoney);
        var changes = _events.Currency.OnCurrencyUpdated;
        Subscribe(changes.Where(change => change.Type == CurrencyType.Money), OnMoneyUpdate);
        Subscribe(changes.Where(change => change.Type == CurrencyType.Ticket), UpdateTickets);
    }

    private void FollowTheCalendar()
    {
        Subscribe(_events.Cycle.DayObservable, DayUpdate);
        Subscribe(_events.Cycle.DayDoneObservable, TearPage);
        Subscribe(_events.TimeManagement.TimeStateChanged.Where(state => state == TimeState.SpeedUp), Pages.Play);
        WriteDateInItsLanguage();
    }

    private void TearPage()
    {
        if (_dynamicData.TimeManagement.CurrentState != TimeState.SpeedUp)
            return;
        Pages.Emit(1);
        if (_api.Ui.IsMainScreen)
            _api.PlaySound("CardFlip", PageVolume);
    }

    /// <summary>Japanese, Korean and Chinese begin with the year, the others with the day.</summary>
    private void WriteDateInItsLanguage()
    {
        _culture = _context.Services.Localization.CurrentLanguage.CurrentValue.Calendar;
        var (first, last) = _culture.DateTimeFormat.ShortDatePattern.StartsWith('y') ? (Year, Day) : (Day, Year);
        first.Object.MoveFirst();
        last.Object.MoveLast();
        DayUpdate(_dynamicData.Cycle.CurrentDate);
    }

    private void FollowIncome()
    {
        Collector.Add(_context.Services.Localization.CurrentLanguage.Skip(1).Subscribe(_ => OnLanguageChange()));
        Subscribe(_events.Properties.OnAnyPropertyChanged, UpdateRates);
        Subscribe(_events.Income.OnChanged, () => UpdateIncome());
        Subscribe(_events.Modifiers.ModifierAdded, OnModifierAdded);
        Subscribe(_events.Modifiers.ModifierRemoved, OnModifierRemoved);
        Subscribe(_events.Health.OnRatesChanged, UpdateRates);
        Subscribe(_events.Joy.OnRatesChanged, UpdateRates);
        UpdateRates();
        UpdateIncome();
    }

    public void OnLanguageChange()
    {
        WriteDateInItsLanguage();
        UpdateRates();
        UpdateIncome();
    }

    private void OnModifiersChanged()
    {
        UpdateIncome();
        UpdateHealthValue(_dynamicData.Health.Value.Value);
        UpdateJoyValue(_dynamicData.Joy.Value.Value);
        UpdateRates();
    }
}
