/*
 * Checks deposits and cashback in a small simulated life with two kinds of deposit and 1000 money.
 * The constructor writes the kinds into the static data, loads an empty save and gives the player
 * a job; the tests then move the clock with Pass or Reopen. A deposit changes its state only when
 * UpdateDepositeStates is called after the time has passed, and its reward is claimed after that.
 */
using R3;

namespace Tovlin.Game.Tests.Simulation.Banking;

public sealed class BankTests : IDisposable
{
    private readonly SmallLife life = new();

    public BankTests()
    {
        life.Context.StaticData.Bank.Deposits =
        [
            new() { ID = "short", SecondsInterval = 600, Tries = 2, Rate = 10, PremiumRate = 50 },
            new() { ID = "free", SecondsInterval = 600, Rate = 25, PremiumRate = 99 },
        ];
        // The kinds of deposit have to be in place before the load, since the deposits of the
        // player are read afterwards by the same positions, 0 and 1.
        life.Load(new());
        life.Services.Work.SetWorkRaw("w1");
        life.Money = 1000;
    }

    private BankServiceNew Bank => life.Services.Bank;

    /// <summary>
    /// Read from the data at each use, so that after Reopen or Die it gives the deposit that the
    /// life then holds.
    /// </summary>
    private BankDepositDynamic Short => life.Data.Bank.Deposits[0];

    private BankDepositDynamic Free => life.Data.Bank.Deposits[1];

    public void Dispose() => life.Dispose();

    /// <summary>
    /// At a rate of 25, 10 grows to 12.5 and becomes 12, while 14 grows to 17.5 and becomes 18; 2
    /// grows to 2.5 and stays 2.
    /// </summary>
    [Theory]
    [InlineData(1000, 1250)]
    [InlineData(2, 2)]
    [InlineData(10, 12)]
    [InlineData(14, 18)]
    public void The_interest_is_rounded_to_a_whole_amount_and_halves_to_the_even_one(double money, double profit) =>
        Assert.Equal(profit, Bank.Profit(Free, money));

    [Fact]
    public void A_deposit_runs_while_the_game_is_closed_and_pays_once()
    {
        Assert.True(Bank.SetDeposit(Short, 300, 0));
        // A deposit that is already running takes no second payment.
        Assert.False(Bank.SetDeposit(Short, 100, 0));
        // The interest is added on opening: 300 at a rate of 10 is stored as 330, and 700 is left.
        // The claim below then gives 1030.
        Assert.Equal((700, 330), (life.Money, Short.Money));
        Assert.False(Bank.UpdateDepositeStates());
        life.Reopen(601);
        Assert.True(Bank.UpdateDepositeStates());
        Assert.True(Bank.HasDoneDeposites());
        Bank.ClaimDepositReward(Short);
        Assert.Equal((1030, 1, 1), (life.Money, Short.Tries, life.Data.Bank.TotalClaimedDeposits));
    }

    [Fact]
    public void A_deposit_that_an_old_clock_has_delayed_by_a_year_ends_after_its_usual_time()
    {
        Assert.True(Bank.SetDeposit(Short, 300, 0));
        Short.TimeOut = Short.TimeOut.AddYears(1);
        // Reopening with no time passed corrects the end of the deposit but doesn't finish it; 601
        // seconds later its usual 600 are over.
        life.Reopen(0);
        Assert.False(Bank.UpdateDepositeStates());
        life.Pass(601);
        Assert.True(Bank.UpdateDepositeStates());
    }

    /// <summary>
    /// With 1000 in hand, 1001 is too much and 0 is nothing. A refusal leaves the state, the money
    /// and the counter as they were.
    /// </summary>
    [Theory]
    [InlineData(1001)]
    [InlineData(0)]
    public void A_deposit_needs_its_money(double money)
    {
        Assert.False(Bank.SetDeposit(Short, money, 0));
        Assert.Equal((BankDepositState.Available, 1000, 0), (Short.State, life.Money, life.Data.Bank.TotalOpenedDeposits));
    }

    [Fact]
    public void A_deposit_without_openings_left_has_a_cooldown_until_midnight_and_a_better_rate_for_an_advert()
    {
        UseUp();
        Assert.Equal((BankDepositState.Cooldown, 50, true), (Short.State, Bank.Rate(Short), Short.IsAdOffer));
        // Stops one second before the reset to show that the cooldown holds until then.
        life.Pass((Bank.ResetDate() - life.Game.Clock.UtcNow).TotalSeconds - 1);
        Assert.False(Bank.UpdateDepositeStates());
        life.Pass(1);
        Assert.True(Bank.UpdateDepositeStates());
        Assert.Equal((BankDepositState.Available, 2, 10), (Short.State, Short.Tries, Bank.Rate(Short)));

        UseUp();
        // In the cooldown the premium rate of 50 applies, so 100 is stored as 150.
        Bank.SetDeposit(Short, 100, 0);
        Assert.Equal(150, Short.Money);
    }

    [Fact]
    public void All_cooldowns_of_deposits_end_when_the_player_returns_after_a_long_time()
    {
        UseUp();
        Bank.OnSessionStart();
        Assert.Equal((BankDepositState.Available, 2), (Short.State, Short.Tries));
    }

    [Fact]
    public void Cashback_grows_with_spending_up_to_the_limit_of_the_job()
    {
        var ready = 0;
        life.Context.Events.Bank.OnCashbackReady.Subscribe(_ => ready++);
        Spend(100, AccountingType.environment);
        Spend(100, AccountingType.bank);
        Spend(100, AccountingType.events);
        // This payment is more than the player has and is not made: 1000 less three times 100 and
        // once 600 leaves the 100 checked below.
        Spend(5000, AccountingType.environment);
        Assert.Equal((5, 0), (life.Data.Bank.Cashback.Accumulated, ready));
        Spend(600, AccountingType.environment);
        // The cashback stops at 30, the limit of this job, and the event has come once.
        Assert.Equal((30, 1, 100), (life.Data.Bank.Cashback.Accumulated, ready, life.Money));

        Bank.ClaimCashback();
        // The second claim finds nothing left, so the money rises just once, from 100 to 130.
        Bank.ClaimCashback();
        Assert.Equal((130, 0, 2), (life.Money, life.Data.Bank.Cashback.Accumulated, life.Data.Bank.Cashback.TotalClaimedCount));

        life.Services.Work.SetWorkRaw("w2");
        Spend(100, AccountingType.environment);
        Assert.Equal((0, false), (life.Data.Bank.Cashback.Accumulated, Bank.CashbackReady()));
    }

    [Fact]
    public void The_highest_deposit_depends_on_the_job_and_on_the_money()
    {
        // With 1000 in hand the job sets the limit of 600; with 100 the money does, and 70 may be
        // paid in.
        Assert.Equal(600, Bank.MaxMoneyDeposit());
        life.Money = 100;
        Assert.Equal(70, Bank.MaxMoneyDeposit());
    }

    [Fact]
    public void A_new_life_resets_the_bank()
    {
        UseUp();
        // The starting cashback is given as text and has to be set before Die, which begins the
        // new life with 12.5.
        life.Context.StaticData.Ftue.Map = new() { ["cashback"] = "12.5" };
        life.Die();
        // The new life counts opened deposits from 0 but keeps the 2 claimed ones.
        Assert.Equal((BankDepositState.Available, 2, 12.5f, 0, 2), (Short.State, Short.Tries, life.Data.Bank.Cashback.Accumulated,
            life.Data.Bank.TotalOpenedDeposits, life.Data.Bank.TotalClaimedDeposits));
    }

    /// <summary>
    /// Opens, waits out and claims the deposit until no tries are left, two rounds here. Each round
    /// needs 100 in hand, because the loop ends only through deposits that are really opened.
    /// </summary>
    private void UseUp()
    {
        while (Short.State == BankDepositState.Available)
        {
            Bank.SetDeposit(Short, 100, 0);
            life.Pass(600);
            Bank.UpdateDepositeStates();
            Bank.ClaimDepositReward(Short);
        }
    }

    private void Spend(double money, AccountingType type) => life.Context.Api.SpentMoney(money, new(type), true);
}
