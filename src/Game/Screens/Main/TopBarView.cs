using System.Globalization;
using R3;

namespace Tovlin.Screens.Main;

public readonly record struct TopBarData(bool IsAlwaysOpen)
{
    public static TopBarData AlwaysOpen => new(true);

    public static TopBarData CanClose => new(false);
}

/// <summary>The top bar over every page: money and tickets, the date, health and joy, and the monthly income.</summary>
public sealed partial class TopBarView : InnerView<TopBarData>
{
    private const float CountTime = 0.8f;
    private const float MoneyCountTime = 1;
    private const int DateWordSize = 18;

    /// <summary>How long the days must stand still, in seconds, before the sign appears.</summary>
    private const float StandingTime = 0.4f;
    private const float PaleAlpha = 0.45f;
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

    /// <summary>A sign on the calendar while the days stand still.</summary>
    public SceneObject StandingSign = null!;

    /// <summary>Pages that fly off the calendar while time runs fast.</summary>
    public ParticleBurst Pages = null!;
    public TimeControlPanelView TimeManagement = null!;
    public UIButton Settings = null!;
    public UIButton IncomeButton = null!;

    /// <summary>Income from businesses that the player collects himself. It isn't part of the monthly income.</summary>
    public Label Tills = null!;
    public PanelLook? IncomeBgPositiveSprite;
    public PanelLook? IncomeBgNegativeSprite;
    public PanelLook? MoneyBgNormalSprite;
    public PanelLook? MoneyBgLowSprite;

    /// <summary>Banknotes fly between this place and <see cref="MoneyTarget"/>.</summary>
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

    /// <summary>A limit for low health and joy that templates can set. The pictures use their own limits.</summary>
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
        InitPool();
        TimeManagement.Construct(api, context);
        JoyAlert.Construct(api, context);
    }

    /// <summary>Shows the current values and subscribes to their changes.</summary>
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

    /// <summary>Seconds that the picture of health, joy or money takes to grow once.</summary>
    public static float AnimationDurationBuState(AnimationState state) => state switch
    {
        AnimationState.Normal => 0.3f,
        AnimationState.Fast => 0.125f,
        _ => 0,
    };

    /// <summary>Shows the hero's health. The heart looks ill while low health shortens his life.</summary>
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

    /// <summary>Makes the top bar pale on the hero's last evening, or shows it as usual again.</summary>
    public void Rest(bool rests) => CanvasGroup.FadeTo(rests ? PaleAlpha : 1, RestTime);

    public void UpdateTickets() => TicketsText.Text = CurrencyUtils.Display(_dynamicData.Currency.Tickets.Value, 2);

    public void DayUpdate(DateTime date)
    {
        Year.Text = WithDateWord("main_screen.year", $"{date:yyyy}");
        Month.Text = date.ToString("MMM", _culture);
        Day.Text = WithDateWord("main_screen.day", $"{date:dd}");
    }

    public void UpdateRates()
    {
        var (health, joy) = (_context.Services.Health, _context.Services.Joy);
        _health.ShowRate(health.GetModifiableExpenses());
        var months = -_context.StaticData.GeneralSettings.LifetimeLowHealthMonthModifier;
        _health.ShowPrice(
            IsIll ? _api.UiTools.RewardText(new LifeTimeRewardInfo("reward.lifetime", "Health", months)).Text : FallText(health));
        _joy.ShowRate(joy.GetModifiableExpenses());
        var wear = health.GetWearByOther();
        _joy.ShowPrice(wear < 0 ? $"{"Health".SpriteTag()}{wear:0.0;-0.0;0.0}" : FallText(joy));
    }

    /// <summary>The value after the next month, if it will be low. Else empty.</summary>
    private static string FallText(VitalService vital) => vital.IsFallingLow ? $"→ {CurrencyUtils.Display(vital.GetNextValue())}" : "";

    /// <summary>Shows the monthly income. If it has changed, the number counts to its new value.</summary>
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

    /// <summary>Shows the player's money. The number counts up to a higher sum; a lower one shows at once.</summary>
    public void OnMoneyUpdate(CurrencyUpdatedDate change)
    {
        // Read the current amount, because it may have changed again since the event.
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
        Date.Alpha = isStanding ? PaleAlpha : 1;
    }

    /// <summary>Adds the small word that some languages have after the numbers of a date.</summary>
    private static string WithDateWord(string key, string number) => Text(key, $"<size=100%>{number}</size>").SizeTag(DateWordSize);

    private void ShowIncome(double income) => IncomeButton.Label!.Text =
        $"{(income > 0 ? "+" : "")}{income.ToReadableString()}{Text("id_month_name_top_bar")}";

    /// <summary>
    /// Shows whether money is running out: it turns red, and its picture pulses. The pulse is faster if the hero can't pay for the next
    /// day. There is no warning before the first day of a life.
    /// </summary>
    private void WarnOfMoney()
    {
        var isLow = _dynamicData.Ftue.Completed && _context.Services.Income.IsRunningOut;
        if (ShopButton.UiBg?.Image is Panel face)
            face.Look = isLow ? MoneyBgLowSprite : MoneyBgNormalSprite;
        _moneyBeat.AnimateStat(
            !isLow ? AnimationState.None : _context.Services.Income.IsEmpty ? AnimationState.Fast : AnimationState.Normal);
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

    /// <summary>Updates the limits below which low values harm the hero. They depend on his age.</summary>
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
        Subscribe(_events.Cycle.DayDoneObservable, FlipPage);
        Subscribe(_events.TimeManagement.TimeStateChanged.Where(state => state == TimeState.SpeedUp), Pages.Play);
        WriteDate();
    }

    private void FlipPage()
    {
        if (_dynamicData.TimeManagement.CurrentState != TimeState.SpeedUp)
            return;
        Pages.Emit(1);
        if (_api.Ui.IsMainScreen)
            _api.PlaySound("CardFlip", PageVolume);
    }

    /// <summary>Orders the date for the language: Japanese, Korean and Chinese begin with the year, the others with the day.</summary>
    private void WriteDate()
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
        WriteDate();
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
