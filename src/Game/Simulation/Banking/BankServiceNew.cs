namespace Tovlin.Simulation.Banking;

/// <summary>
/// The bank: deposits that run in real time and pay interest, and cashback, which returns a share of what the player spends. Some kinds of
/// deposit can be opened only a few times a day; after that, an advert opens them at a better rate until midnight.
/// </summary>
public sealed class BankServiceNew : IService
{
    private const float MaxShareOfMoney = 0.7f;

    private readonly Context _context;
    private readonly GameApi _api;
    private readonly BankContainer.Static _static;
    private readonly BankContainer.Dynamic _dynamic;
    private readonly BankContainer.Events _events;
    private readonly WorkContainer.Dynamic _work;

    public BankServiceNew(Context context, GameApi api)
    {
        _context = context;
        _api = api;
        _static = context.StaticData.Bank;
        _dynamic = context.DynamicData.Bank;
        _events = context.Events.Bank;
        _work = context.DynamicData.Work;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.SaveLoad.LoadAfterDeath += _ => Reset();
    }

    /// <summary>The interest in percent at which the deposit can be opened now.</summary>
    public int Rate(BankDepositDynamic deposit) => deposit.IsAdOffer ? deposit.Prototype.PremiumRate : deposit.Prototype.Rate;

    /// <summary>What the deposit would pay back for this amount, interest included.</summary>
    public double Profit(BankDepositDynamic deposit, double amount) => MathF.Round((Rate(deposit) / 100f + 1) * (float)amount);

    /// <summary>Opens a deposit if the player has enough money and no deposit of this kind is open. Tickets are not taken.</summary>
    public bool SetDeposit(BankDepositDynamic deposit, double money, double tickets)
    {
        if (deposit.IsOpen)
            return false;
        var profit = Profit(deposit, money);
        if (!(money > 0) || !_api.SpentMoney(money, Purpose(deposit), true))
            return false;
        deposit.Money = profit;
        deposit.State = BankDepositState.InProgress;
        deposit.TimeOut = GameClock.Now.AddSeconds(deposit.Prototype.SecondsInterval);
        _dynamic.TotalOpenedDeposits++;
        _context.Services.Analytic.OnBankInvest(deposit.Prototype.ID);
        _events.OnSetDeposit.OnNext(default);
        _events.OnUpdateDepositStates.OnNext(default);
        return true;
    }

    /// <summary>Pays the deposit out. The caller has checked that it is done.</summary>
    public void ClaimDepositReward(BankDepositDynamic deposit)
    {
        var money = deposit.Money;
        _api.Reward.ApplyMoneyReward(money, Purpose(deposit), silent: false, notify: true);
        _context.Services.Analytic.OnBankClaim(deposit.Prototype.ID);
        deposit.State = BankDepositState.Available;
        deposit.Money = 0;
        if (deposit.Prototype.Tries > 0 && --deposit.Tries <= 0)
        {
            deposit.Tries = 0;
            deposit.State = BankDepositState.Cooldown;
            deposit.TimeOut = ResetDate();
        }

        _dynamic.TotalClaimedDeposits++;
        _events.OnClaimDeposit.OnNext((money, deposit.Tickets));
        _events.OnUpdateDepositStates.OnNext(default);
    }

    /// <summary>The next midnight in the player's own time.</summary>
    public DateTime ResetDate() => Midnight.Next;

    /// <summary>The time until the deposit is done or, during a cooldown, until the midnight at which it ends.</summary>
    public TimeSpan TimeLeft(BankDepositDynamic deposit) =>
        deposit.TimeOut - (deposit.State == BankDepositState.Cooldown ? Time.LocalNow : GameClock.Now);

    /// <summary>Adds cashback for an expense, unless it was a bank deposit or part of a story.</summary>
    public void AccumulateNoneEventsCashback(MoneyOperationContext operation, double value)
    {
        if (operation.Type is not (AccountingType.events or AccountingType.bank))
            AccumulateCashback(value);
    }

    /// <summary>Adds cashback for an expense, up to the limit that the hero's job sets.</summary>
    public void AccumulateCashback(double value)
    {
        var rate = (_static.Cashback ?? new()).Rate;
        _dynamic.Cashback.Accumulated = Math.Min(_dynamic.Cashback.Accumulated + (float)(rate * value), _work.MaxCashback);
        if (CashbackReady())
            _events.OnCashbackReady.OnNext(default);
    }

    /// <summary>Whether the cashback has reached its limit.</summary>
    public bool CashbackReady() => _work.MaxCashback != 0 && _work.MaxCashback <= _dynamic.Cashback.Accumulated;

    public void ClaimCashback()
    {
        var money = _dynamic.Cashback.Accumulated;
        _dynamic.Cashback.Accumulated = 0;
        _dynamic.Cashback.TotalClaimedCount++;
        _api.Reward.ApplyMoneyReward(money, MoneyOperationContext.BankCashback("cashback"), silent: false, notify: true);
        _events.OnCashbackClaimed.OnNext(money);
    }

    public int MaxTicketsDeposit() => (int)_context.DynamicData.Currency.Tickets.Value;

    public float MaxMoneyDeposit() => (float)Math.Min(_work.MaxDeposit, MaxShareOfMoney * _context.DynamicData.Currency.Money.Value);

    public bool HasDoneDeposites() => _dynamic.Deposits.Exists(deposit => deposit.State == BankDepositState.Done);

    /// <summary>Updates the states of all deposits, once a second. Returns whether any has changed.</summary>
    public bool UpdateDepositeStates()
    {
        var hasChanged = false;
        foreach (var deposit in _dynamic.Deposits)
            hasChanged |= UpdateState(deposit);
        if (hasChanged)
            _events.OnUpdateDepositStates.OnNext(default);
        return hasChanged;
    }

    /// <summary>Marks the deposit as done when its time is up, and makes it available again when its cooldown is over.</summary>
    public bool UpdateState(BankDepositDynamic deposit)
    {
        if (deposit.State == BankDepositState.Cooldown)
            deposit.TimeOut = Midnight.Within(deposit.TimeOut);
        if (TimeLeft(deposit) > TimeSpan.Zero)
            return false;
        switch (deposit.State)
        {
            case BankDepositState.Cooldown:
                deposit.State = BankDepositState.Available;
                deposit.Tries = deposit.Prototype.Tries;
                return true;
            case BankDepositState.InProgress:
                deposit.State = BankDepositState.Done;
                return true;
            default:
                return false;
        }
    }

    /// <summary>Ends all cooldowns when the player returns after a long time, and renews the openings of the day.</summary>
    public void OnSessionStart()
    {
        foreach (var deposit in _dynamic.Deposits.Where(deposit => deposit.Prototype.Tries != 0 && TimeLeft(deposit) > TimeSpan.Zero))
        {
            deposit.Tries = deposit.Prototype.Tries;
            if (deposit.State == BankDepositState.Cooldown)
                deposit.State = BankDepositState.Available;
        }
    }

    public void Reset()
    {
        ResetDeposits();
        ResetCashback();
    }

    public void ResetDeposits()
    {
        _dynamic.Deposits = [.. _static.Deposits.Select(prototype => DepositFrom(prototype, null))];
        _dynamic.TotalOpenedDeposits = 0;
    }

    /// <summary>Sets the cashback to the small amount with which a new life begins.</summary>
    public void ResetCashback()
    {
        _dynamic.Cashback.Accumulated = TableCells.Number(_context.StaticData.Ftue.Map.GetValueOrDefault("cashback") ?? "");
        _dynamic.Cashback.TotalClaimedCount = 0;
    }

    public BankDepositDynamic DepositFrom(BankDepositPrototype prototype, BankDepositPersistent? saved) => new()
    {
        Prototype = prototype,
        Money = saved?.Money ?? 0,
        Tickets = saved?.Tickets ?? 0,
        TimeOut = saved?.TimeOut ?? default,
        State = saved?.State ?? BankDepositState.Available,
        Tries = saved?.Tries ?? prototype.Tries,
    };

    private static MoneyOperationContext Purpose(BankDepositDynamic deposit) => new(AccountingType.bank, "Deposit", deposit.Prototype.ID);

    /// <summary>
    /// Limits the time left of a loaded deposit to its usual length. Old versions used the device's clock; if that was a year ahead, the
    /// deposit kept the money for a year.
    /// </summary>
    private static void LimitTimeLeft(BankDepositDynamic deposit)
    {
        var latest = GameClock.Now.AddSeconds(deposit.Prototype.SecondsInterval);
        if (deposit.State == BankDepositState.InProgress && deposit.TimeOut > latest)
            deposit.TimeOut = latest;
    }

    private void OnLoad(PersistentData data)
    {
        var saved = data.Bank;
        _dynamic.Deposits =
        [
            .. _static.Deposits.Select(prototype => DepositFrom(prototype, saved.Deposits.Find(deposit => deposit.Id == prototype.ID))),
        ];
        _dynamic.Deposits.ForEach(LimitTimeLeft);
        _dynamic.Cashback.Accumulated = saved.Cashback.Accumulated;
        _dynamic.Cashback.TotalClaimedCount = saved.Cashback.ClaimedCount;
        _dynamic.TotalOpenedDeposits = saved.TotalOpenedDeposits;
        _dynamic.TotalClaimedDeposits = saved.TotalClaimedDeposits;
    }

    private void OnSave(PersistentData data) => data.Bank = new()
    {
        Deposits =
        [
            .. _dynamic.Deposits.Select(deposit => new BankDepositPersistent
            {
                Id = deposit.Prototype.ID,
                Money = deposit.Money,
                Tickets = deposit.Tickets,
                TimeOut = deposit.TimeOut,
                Tries = deposit.Tries,
                State = deposit.State,
            }),
        ],
        Cashback = new() { Accumulated = _dynamic.Cashback.Accumulated, ClaimedCount = _dynamic.Cashback.TotalClaimedCount },
        TotalOpenedDeposits = _dynamic.TotalOpenedDeposits,
        TotalClaimedDeposits = _dynamic.TotalClaimedDeposits,
    };
}
