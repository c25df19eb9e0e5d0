using R3;

namespace Tovlin.Simulation.Money;

/// <summary>
/// Pays the player for the time that he was away. The amount depends on that time and on his salary, up to a limit. After two hours it is
/// at least enough to buy the car that belongs to his job.
/// </summary>
public sealed class OfflineIncomeService : IService
{
    private const double SecondsAwayForCar = 7200;

    /// <summary>The longest absence that is paid for, in seconds.</summary>
    public float MaxOfflineTime;

    /// <summary>The shortest absence that is paid for, in seconds.</summary>
    public float MinOfflineTime;

    public double OfflineMultiplier;

    /// <summary>The least pay for a second, even with a small salary.</summary>
    public double MinOfflineReward;

    public double AdsMultiplier = 2;
    public double MaxReward;

    private readonly Context _context;
    private readonly GameApi _api;
    private readonly LifeCycleService _lifeCycle;
    private readonly OfflineIncomeContainer.Dynamic _dynamic;
    private TimeSpan _handledAbsence;

    public OfflineIncomeService(Context context, GameApi api, LifeCycleService lifeCycleService)
    {
        _context = context;
        _api = api;
        _lifeCycle = lifeCycleService;
        _dynamic = context.DynamicData.OfflineIncome;
        (MaxOfflineTime, MinOfflineTime, OfflineMultiplier) =
            (Settings.MaxOfflineTime, Settings.MinOfflineTime, Settings.OfflineMultiplier);
        (MinOfflineReward, MaxReward) = (Settings.MinimalSalaryReward, Settings.MaximalOfflineReward);
        context.Events.Lifecycle.OfflineTimeChanged.Subscribe(_ => _dynamic.NeedToCheck = true);
    }

    private GeneralSettingContainer.Static Settings => _context.StaticData.GeneralSettings;

    /// <summary>
    /// Handles the player's last absence: pays for it, shows him the amount, and waits until he has seen it. Each absence is handled only
    /// once, even if something fails.
    /// </summary>
    public async Task CheckOfflineTime()
    {
        _dynamic.NeedToCheck = false;
        _dynamic.InProcess = true;
        try
        {
            var away = _handledAbsence = _lifeCycle.GetOfflineInterval();
            _api.ApplyOfflineTime(away.TotalSeconds);
            if (IsPaidFor(away))
                await PayFor(away);
        }
        finally
        {
            MarkHandled();
            _dynamic.InProcess = false;
        }
    }

    /// <summary>The car of the garage that belongs to the present job; null if there is none.</summary>
    public GaragePrototype? WantBuyGarageCar() =>
        _context.StaticData.Garage.Repository.List.Find(car => car.WorkLevel == _context.DynamicData.Work.Level);

    /// <summary>
    /// How much money the player lacks for the car of his job; negative if he has more than enough, 0 if there is no such car.
    /// </summary>
    public double OfflineBonus_ToBuyGarageCar()
    {
        if (WantBuyGarageCar() is not { } car)
            return 0;
        var money = _context.DynamicData.Currency.Money.Value;
        Log.Info($"{car.Cost} - {money} = {car.Cost - money}");
        return car.Cost - money;
    }

    private bool IsPaidFor(TimeSpan away) =>
        _context.DynamicData.PlayerInfo.Dead == DeathType.None
        && away.TotalSeconds >= MinOfflineTime
        && _context.DynamicData.Work.HasWork;

    private async Task PayFor(TimeSpan away)
    {
        if (away.TotalSeconds > Settings.NextDayIntervalForResetTimers)
            _api.ResetComfortSessionIntervals();

        var span = TimeSpan.FromSeconds(Math.Min(away.TotalSeconds, MaxOfflineTime));
        AccrueBusinesses(span);
        var income = IncomeFor(span.TotalSeconds);
        if (!(income > 0))
            return;

        var isPaid = false;
        await _context.Events.OfflineIncome.Welcome(span, income, PayOnce);

        // In case the player closed the window without choosing.
        PayOnce(isDoubled: false);

        void PayOnce(bool isDoubled)
        {
            if (isPaid)
                return;
            isPaid = true;
            Pay(income, isDoubled);
        }
    }

    private double IncomeFor(double seconds)
    {
        var multiplier = _context.DynamicData.PremiumModifiers.GetMultiplier(EPremiumModifierType.OfflineIncomeMultiplier);
        var perSecond = Math.Max(MinOfflineReward, _context.DynamicData.Work.Salary * multiplier);
        var income = Math.Ceiling(Math.Min(seconds * perSecond * OfflineMultiplier, MaxReward));
        var forCar = OfflineBonus_ToBuyGarageCar();
        return forCar > income && seconds > SecondsAwayForCar ? forCar : income;
    }

    private void AccrueBusinesses(TimeSpan span)
    {
        var start = _lifeCycle.GameDateTime - span;
        _context.Services.Business.GetOfflineIncome(start, start + span, span.TotalSeconds);
    }

    private void Pay(double income, bool isDoubled)
    {
        // Before the payment, so that the game can't pay for the same absence again if it is closed now.
        MarkHandled();
        _context.Services.Analytic.OnWelcomeBackClaim(isDoubled ? "ad" : "common");
        _api.Reward.ApplyOfflineIncome(isDoubled ? income * AdsMultiplier : income, isDoubled);
    }

    /// <summary>Marks the absence as handled. If the player was away again meanwhile, that time is kept for the next call.</summary>
    private void MarkHandled()
    {
        var later = _lifeCycle.GetOfflineInterval() - _handledAbsence;
        _handledAbsence = TimeSpan.Zero;
        _lifeCycle.ResetLastOfflineInterval();
        _context.DynamicData.Lifecycle.TotalLocalOfflineInterval = later;
    }
}
