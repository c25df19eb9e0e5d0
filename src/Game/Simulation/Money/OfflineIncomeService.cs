using R3;

namespace Tovlin.Simulation.Money;

/// <summary>
/// The money that came while the player was away. It grows with the time and the salary, up to a cap, and after a longer break it
/// reaches for the car that belongs to the job.
/// </summary>
public sealed class OfflineIncomeService : IService
{
    private const double CarAfterSeconds = 7200;

    /// <summary>Seconds away beyond these earn nothing more.</summary>
    public float MaxOfflineTime;

    /// <summary>Fewer seconds away earn nothing.</summary>
    public float MinOfflineTime;

    public double OfflineMultiplier;

    /// <summary>Money for a second, however small the salary.</summary>
    public double MinOfflineReward;

    public double AdsMultiplier = 2;
    public double MaxReward;

    private readonly Context _context;
    private readonly GameApi _api;
    private readonly LifeCycleService _lifeCycle;
    private readonly OfflineIncomeContainer.Dynamic _dynamic;
    private TimeSpan _unsettled;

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
    /// Pays for the time away, tells how much it is and waits until the player has seen it. Every absence is looked at once, whatever
    /// comes of it.
    /// </summary>
    public async Task CheckOfflineTime()
    {
        _dynamic.NeedToCheck = false;
        _dynamic.InProcess = true;
        try
        {
            var away = _unsettled = _lifeCycle.GetOfflineInterval();
            _api.ApplyOfflineTime(away.TotalSeconds);
            if (IsPaidFor(away))
                await PayFor(away);
        }
        finally
        {
            Settle();
            _dynamic.InProcess = false;
        }
    }

    /// <summary>The car of the present job, if there is one.</summary>
    public GaragePrototype? WantBuyGarageCar() =>
        _context.StaticData.Garage.Repository.List.Find(car => car.WorkLevel == _context.DynamicData.Work.Level);

    /// <summary>What is missing for that car; less than 0 when the player has more than enough.</summary>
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

        // The player may have gone without an answer.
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
        return forCar > income && seconds > CarAfterSeconds ? forCar : income;
    }

    private void AccrueBusinesses(TimeSpan span)
    {
        var start = _lifeCycle.GameDateTime - span;
        _context.Services.Business.GetOfflineIncome(start, start + span, span.TotalSeconds);
    }

    private void Pay(double income, bool isDoubled)
    {
        // Before the money: a game that is closed now must not pay for the same hours again.
        Settle();
        _context.Services.Analytic.OnWelcomeBackClaim(isDoubled ? "ad" : "common");
        _api.Reward.ApplyOfflineIncome(isDoubled ? income * AdsMultiplier : income, isDoubled);
    }

    /// <summary>This absence is done with. One that came while the player was welcomed waits for the next look.</summary>
    private void Settle()
    {
        var later = _lifeCycle.GetOfflineInterval() - _unsettled;
        _unsettled = TimeSpan.Zero;
        _lifeCycle.ResetLastOfflineInterval();
        _context.DynamicData.Lifecycle.TotalLocalOfflineInterval = later;
    }
}
