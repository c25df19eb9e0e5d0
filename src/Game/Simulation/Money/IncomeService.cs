using R3;

namespace Tovlin.Simulation.Money;

/// <summary>What comes in and goes out every month, and the transaction that moves a day's share of it.</summary>
public sealed class IncomeService
{
    /// <summary>How long savings must last before anybody worries.</summary>
    private const int CarefreeMonths = 3;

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

    /// <summary>The days take more than they bring, and what is left won't last for long. Money in tills counts.</summary>
    public bool IsRunningOut => IsEmpty
        || (_dynamic.Total < 0 && _context.DynamicData.Currency.Money.Value + (CarefreeMonths * Lasting) <= 0);

    /// <summary>The next day costs more than there is.</summary>
    public bool IsEmpty => _context.DynamicData.Currency.Money.Value < -_dynamic.Total / PlayerUtils.DaysInMonth;

    /// <summary>
    /// What a month really leaves, for whoever looks ahead. What is paid day by day is only a part of it: businesses pay on top of it at
    /// their tills, and boosts of the salary end.
    /// </summary>
    private double Lasting =>
        _dynamic.Total + _context.Services.Business.TotalIncome() - _context.Services.Work.GetPassingSalary();

    public void UpdateIncome()
    {
        var data = _context.DynamicData;
        _dynamic.Income = (double)data.Work.ModifiedSalary + data.Business.AutoIncome + _context.Api.IncomeOffers.Income;
        _dynamic.Spent = GetCurrentExpenses();
        _dynamic.Total = _dynamic.Income - _dynamic.Spent;
        _events.OnChanged.OnNext(_dynamic.Total);
    }

    /// <summary>Moves the money of a part of a month. What can't be paid is not taken: nobody has debts.</summary>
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

    /// <summary>What the daily payments of a month would leave with this thing in the place of the one that he has.</summary>
    public double TotalWith(EduEnvWorkPrototype thing)
    {
        var properties = _context.Services.Properies;
        return _dynamic.Total + properties.GetPropertyExpenses(thing.Type) - properties.MonthlyCostOf(thing);
    }

    public float GetCurrentExpenses() => _context.Services.Properies.GetCurrentExpenses();

    /// <summary>What each belonging and the running course cost a month.</summary>
    public IEnumerable<(PropertyType Type, float Amount)> GetCosts()
    {
        var data = _context.DynamicData;
        var types = data.Environment.Map.Where(kind => kind.Value.Current.ID.IsValid()).Select(kind => kind.Key);
        if (data.Education.State == EducationState.Active)
            types = types.Append(PropertyType.Education);
        return types.Select(type => (type, _context.Services.Properies.GetPropertyExpenses(type)));
    }

    /// <summary>A line for each of them; empty when there is none.</summary>
    public string GetCurrentExpensesString() =>
        string.Concat(GetCosts().Select(cost => $"<sprite name={cost.Type}> <color=#F01E47>-{cost.Amount}</color>\n"));

    /// <summary>Writes down every part of a transaction.</summary>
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

    /// <summary>However much changes in a frame, the figures are worked out once after it.</summary>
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
