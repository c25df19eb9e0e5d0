using R3;

namespace Tovlin.Simulation.Money;

/// <summary>The income and expenses of a month. The player gets or pays a part of them every day.</summary>
public sealed class IncomeService
{
    /// <summary>The hero counts as running out of money if it won't last this many months.</summary>
    private const int ForecastMonths = 3;

    private readonly Context _context;
    private readonly IncomeContainer.Dynamic _dynamic;
    private readonly IncomeContainer.Events _events;

    public IncomeService(Context context)
    {
        _context = context;
        _dynamic = context.DynamicData.Income;
        _events = context.Events.Income;
        context.Events.SaveLoad.BeforeGameStart += OnBeforeGameStart;
    }

    /// <summary>Whether the hero loses money every day and will soon have none. What his businesses earn counts as income.</summary>
    public bool IsRunningOut => IsEmpty
        || (_dynamic.Total < 0 && _context.DynamicData.Currency.Money.Value + (ForecastMonths * ForecastTotal) <= 0);

    /// <summary>Whether the next day costs more than the player has.</summary>
    public bool IsEmpty => _context.DynamicData.Currency.Money.Value < -_dynamic.Total / PlayerUtils.DaysInMonth;

    /// <summary>
    /// The monthly total for forecasts. It adds what is collected from the businesses, which comes on top of the daily payments, and leaves
    /// out boosts of the salary that will end.
    /// </summary>
    private double ForecastTotal =>
        _dynamic.Total + _context.Services.Business.TotalIncome() - _context.Services.Work.GetPassingSalary();

    public void UpdateIncome()
    {
        var data = _context.DynamicData;
        _dynamic.Income = (double)data.Work.ModifiedSalary + data.Business.AutoIncome + _context.Api.IncomeOffers.Income;
        _dynamic.Spent = GetCurrentExpenses();
        _dynamic.Total = _dynamic.Income - _dynamic.Spent;
        _events.OnChanged.OnNext(_dynamic.Total);
    }

    /// <summary>
    /// Pays the player a part of the monthly total or, if it is negative, takes that from him. If he has less than that, nothing is taken:
    /// the game knows no debts.
    /// </summary>
    public void Update(float timeFactor)
    {
        SendIncomeAnalytic(timeFactor);
        var amount = _dynamic.Total * timeFactor;
        _dynamic.LastTransaction = amount;
        if (amount > 0)
        {
            _dynamic.NegativeGrowthMonthsCount = 0;
            _dynamic.PositiveGrowthMonthsCount++;
            _context.Services.Currency.Add(CurrencyType.Money, amount, true);
        }
        else
        {
            _dynamic.PositiveGrowthMonthsCount = 0;
            _dynamic.NegativeGrowthMonthsCount++;
            if (amount < 0)
                _context.Services.Currency.Spent(CurrencyType.Money, -amount, true);
        }

        _context.Api.Bank.AccumulateCashback(_dynamic.Spent * timeFactor);
        _events.LastTransactionResult.OnNext(amount);
    }

    /// <summary>The monthly total if the hero had this thing in place of the one of its kind that he has now.</summary>
    public double TotalWith(EduEnvWorkPrototype thing)
    {
        var properties = _context.Services.Properies;
        return _dynamic.Total + properties.GetPropertyExpenses(thing.Type) - properties.MonthlyCostOf(thing);
    }

    public float GetCurrentExpenses() => _context.Services.Properies.GetCurrentExpenses();

    /// <summary>The monthly cost of each belonging in use and of the running course.</summary>
    public IEnumerable<(PropertyType Type, float Amount)> GetCosts()
    {
        var data = _context.DynamicData;
        var types = data.Environment.Map.Where(kind => kind.Value.Current.ID.IsValid()).Select(kind => kind.Key);
        if (data.Education.State == EducationState.Active)
            types = types.Append(PropertyType.Education);
        return types.Select(type => (type, _context.Services.Properies.GetPropertyExpenses(type)));
    }

    /// <summary>The monthly costs as formatted text, with a line for each; empty if there are none.</summary>
    public string GetCurrentExpensesString() =>
        string.Concat(GetCosts().Select(cost => $"<sprite name={cost.Type}> <color=#F01E47>-{cost.Amount}</color>\n"));

    /// <summary>Reports every part of a payment to the statistics.</summary>
    public void SendIncomeAnalytic(float timeFactor)
    {
        var services = _context.Services;
        var analytic = services.Analytic;
        var work = _context.DynamicData.Work;
        if (work.Current is { } job)
            analytic.LogIncome(MoneyOperationContext.WorkIncome(job.ID), work.ModifiedSalary * timeFactor);
        foreach (var (business, income) in services.Business.GetAutomatedIncomeBreakdown())
            analytic.LogIncome(MoneyOperationContext.BusinessIncome(business.Id), income * timeFactor);
        foreach (var offer in services.IncomeOffers.BoughtOffers(iap: false))
            analytic.LogIncome(MoneyOperationContext.IncomeOfferSoftIncome(offer.Prototype.ID), offer.Prototype.Income * timeFactor);
        foreach (var offer in services.IncomeOffers.BoughtOffers(iap: true))
            analytic.LogIncome(MoneyOperationContext.IncomeOfferIapIncome(offer.Prototype.ID), offer.Prototype.Income * timeFactor);
        foreach (var (purpose, cost) in services.Education.GetCostInfo().Concat(services.Environment.GetCostInfo()))
            analytic.LogSpend(purpose, cost * timeFactor);
    }

    /// <summary>Works out the figures now, and then at the end of every frame in which something has changed them.</summary>
    private void OnBeforeGameStart()
    {
        UpdateIncome();
        var events = _context.Events;
        Observable.Merge(
                events.Business.OnIncomeUpdated.AsUnitObservable(),
                events.Education.OnEducationChange,
                events.Work.OnSalaryUpdated.AsUnitObservable(),
                events.PremiumModifiersSystem.OnModifierAdded.AsUnitObservable(),
                events.Properties.OnAnyPropertyChanged.AsUnitObservable(),
                events.Cycle.MonthObservable.AsUnitObservable())
            .ThrottleLastFrame(1)
            .Subscribe(_ => UpdateIncome());
    }
}
