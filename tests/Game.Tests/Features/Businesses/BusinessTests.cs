/*
 * Checks how a business earns, gains stars and managers, opens the way to others, and comes
 * through a restart or a new life. The constructor plays a fresh QuietGame until one business is
 * active, and the tests then act on that business through the service and read the result from the
 * game's data. Days pass either through the game itself or through PassDays, which only raises the
 * day event. Dispose closes the game and fails the test if errors are left in its list, so a test
 * that provokes an error must take it out first.
 */
using R3;
using Tovlin.Game.Tests.Balance;
using ManagerState = Tovlin.Features.Businesses.BusinessContainer.EGlobalManagerState;

namespace Tovlin.Game.Tests.Features.Businesses;

/// <summary>A new life that has opened its first business.</summary>
public sealed class BusinessTests : IDisposable
{
    private readonly QuietGame game = new();

    public BusinessTests()
    {
        // The loop ends only when a business has become active, so the opening has to be set
        // before the first day passes. First relies on this, as it reads index 0 of the list.
        Rules.SetBusinessOpening(1);
        while (State.ActiveBusinesses.Count == 0)
            game.PassDay();
    }

    private BusinessService Rules => game.Services.Business;

    /// <summary>
    /// Read anew from the game at each use, as are First and Income, so after Reopen they show what
    /// the game holds then and not objects from before.
    /// </summary>
    private BusinessContainer.Dynamic State => game.Data.Business;

    private BusinessEntity First => State.ActiveBusinesses[0];

    private float Income => First.Prototype.Income;

    private List<float> Growth => First.Prototype.StarsIncomeCoef;

    private static Events Events => ApplicationRoot.Context!.Events;

    public void Dispose()
    {
        // The errors are checked after closing, so that an error logged while the game closes
        // counts too.
        game.Dispose();
        Findings.AssertNone(game.Errors);
    }

    [Fact]
    public void A_ready_income_is_announced_once_and_then_waits_for_the_player_or_a_manager()
    {
        var announced = 0;
        Events.Business.OnRewardReady.Subscribe(_ => announced++);
        // With 7 days left, 6 days leave one and nothing to collect. The next 5 days make the
        // income ready on the first and let it wait for 4 more, and still only one announcement
        // may come.
        First.DaysLeft = 7;
        PassDays(6);
        Assert.False(Rules.HaveAnyToCollect());
        PassDays(5);
        Assert.Equal((1, true, false), (announced, Rules.HaveAnyToCollect(1), Rules.HaveAnyToCollect(2)));

        Rules.AddTimedGlobalManager(60, "business_manager_02");
        Assert.False(Rules.HaveAnyToCollect());
        // The purse is read after the manager is hired but before the day passes, which shows that
        // the day brings the money. This manager pays 1.5 times the income, and the countdown
        // returns to CycleDays.
        var purse = game.Data.Currency.Money.Value;
        PassDays(1);
        Assert.Equal((purse + 1.5f * Income, First.CycleDays, 1), (game.Data.Currency.Money.Value, First.DaysLeft, First.CollectedTimes));
    }

    [Fact]
    public void A_new_manager_collects_the_income_that_waits()
    {
        // The argument is worked out once, before the first day passes. The income therefore
        // becomes ready and then waits 3 days, yet the manager collects it a single time.
        PassDays(First.DaysLeft + 3);
        Rules.AddManager(First);
        var purse = game.Data.Currency.Money.Value;
        PassDays(1);
        Assert.Equal((purse + Income, First.CycleDays), (game.Data.Currency.Money.Value, First.DaysLeft));
    }

    [Fact]
    public void Stars_allow_the_next_business_and_bring_a_manager_up_to_the_last_star()
    {
        Assert.False(Rules.GetStar(First, free: false));
        // From 10 June to 1 July is 21 days, the DaysLeft expected below once the third star has
        // brought the manager.
        game.Data.Cycle.CurrentDate = new(2031, 6, 10);

        GiveStars(2);
        Assert.Equal((true, false), (Rules.HaveAnyToOpen(1), First.HaveManager));
        GiveStars(1);
        Assert.Equal((true, 21, Growth[3] * Income, 2 * Growth[3] * Income), (First.HaveManager, First.DaysLeft, State.AutoIncome, State.GoddessIncome));
        // 3 stars and 9 more would be 12, but the count stops at 6. Growth is indexed by the
        // number of stars, so Growth[6] belongs to the last one.
        GiveStars(9);
        Assert.Equal((6, Growth[6] * Income), (First.Stars, State.Income));
    }

    [Fact]
    public void The_cars_of_a_chapter_unlock_the_next_category_of_businesses()
    {
        // At this level two stars are not enough to open anything, unlike in the test above. Only
        // when the cars of category 1 are in the garage does category 2 appear, and it starts at
        // level 4 like the first.
        Rules.InfoOf(1)!.Level = 3;
        GiveStars(2);
        Assert.False(Rules.HaveAnyToOpen());

        foreach (var car in game.Tables.Garage.Repository.List.Where(car => car.WorkCategory == 1))
            game.Services.Garage.Add(car);
        Assert.Equal([(1, 4), (2, 4)], State.LastBusinessInfos.Select(info => (info.Category, info.Level)));
        Assert.Equal((false, true), (Rules.HaveAnyToOpen(1), Rules.HaveAnyToOpen(2)));
    }

    [Fact]
    public void The_time_of_a_hired_manager_adds_up_and_runs_while_the_game_is_closed()
    {
        // Two hires of 3600 seconds give 7200. After 7100 seconds away 100 are left, so the
        // manager still works at 1.5 times the income. Another 200 seconds use them up, and
        // AutoIncome falls to 0 because the business has no manager of its own.
        Rules.AddTimedGlobalManager(3600, "business_manager_02");
        Rules.AddTimedGlobalManager(3600, "business_manager_02");
        game.Reopen(TimeSpan.FromSeconds(7100));
        game.PassDay();
        Assert.Equal((ManagerState.Timed, 1.5f * Income), (State.GlobalManagerState, State.AutoIncome));

        game.Reopen(TimeSpan.FromSeconds(200));
        game.PassDay();
        game.PassDay();
        Assert.Equal((ManagerState.None, 0f), (State.GlobalManagerState, State.AutoIncome));
    }

    [Fact]
    public void After_two_hours_away_each_business_has_one_income_ready()
    {
        GiveStars(3);
        // The cycle is longer than the 8 days that pass after the return. The manager can collect
        // the income that is ready, but a second one would need 9 further days, so CollectedTimes
        // must be exactly 1.
        First.CycleDays = 9;
        game.Reopen(TimeSpan.FromHours(2));
        for (var day = 0; day < 8; day++)
            game.PassDay();

        Assert.Equal((3, true, 1, 9), (First.Stars, First.HaveManager, First.CollectedTimes, First.CycleDays));
    }

    [Theory]
    [InlineData(false, ManagerState.None, null)]
    [InlineData(true, ManagerState.Endless, "business_manager_03")]
    public void Only_a_purchased_manager_stays_in_the_next_life(bool isBought, ManagerState state, string? manager)
    {
        if (isBought)
            Rules.SetEndlessGlobalManager("business_manager_03");
        // Hired in both cases: without a purchase the death leaves no manager at all, and with one
        // the endless manager is still the active one in the next life.
        Rules.AddTimedGlobalManager(3600, "business_manager_02");
        GiveStars(2);
        Events.SaveLoad.LoadAfterDeath!(new());

        Assert.Equal((state, manager, 0f), (State.GlobalManagerState, Rules.GetActiveGlobalManager()?.ID, State.Income));
        Assert.Equal((1, BusinessState.ReadyToOpen), (Assert.Single(State.LastBusinessInfos).Level, Rules.InfoOf(1)!.State));
        Assert.Equal(isBought, Rules.IsManagerPurchased("business_manager_03"));
    }

    [Fact]
    public void A_business_that_is_not_in_the_table_is_left_out()
    {
        // No prototype has this id, so loading drops the entry and logs an error. Remove both
        // proves that the error was logged and takes it off the list, without which Dispose would
        // fail the test.
        State.ActiveBusinesses.Add(new() { Id = "gone" });
        game.Reopen(TimeSpan.FromSeconds(1));

        Assert.Equal("business_1", Assert.Single(State.ActiveBusinesses).Id);
        Assert.True(game.Errors.Remove("Element with id gone no exist"));
    }

    /// <summary>Money in the tills of businesses pays no bills until the player collects it. A boosted salary can pay them.</summary>
    [Theory]
    [InlineData(0.5, 5, false, false)]
    [InlineData(0.5, 0, false, true)]
    [InlineData(2, 5, false, true)]
    [InlineData(2, 5, true, false)]
    public void The_hero_counts_as_running_out_of_money_only_if_nothing_covers_his_costs(
        double shareOfTills, double money, bool isBoosted, bool isRunningOut)
    {
        game.Services.Work.SetWorkRaw("1_7");
        // Costs are set as a share of what the businesses earn. At half of it a purse of 5 is
        // enough and an empty one is not; at twice as much 5 no longer suffices, unless the
        // boosted salary is added to the total.
        game.Data.Income.Total = -shareOfTills * Rules.TotalIncome();
        if (isBoosted)
        {
            game.Api.Modifiers.AddModifier(ModifierType.SalaryX2, 2, 60, "a");
            game.Data.Income.Total += game.Services.Work.GetPassingSalary();
        }

        game.Data.Currency.Money.Set(money);
        game.Api.Income.Update(1f / BusinessService.DaysOfIncome);
        Assert.Equal(isRunningOut, game.Services.Income.IsRunningOut);
    }

    /// <summary>
    /// Raises the day event with the current date and does not move the date itself. It reaches
    /// whatever listens to that event, which keeps a count of days exact.
    /// </summary>
    private static void PassDays(int days)
    {
        for (var day = 0; day < days; day++)
            Events.Cycle.DayObservable.OnNext(ApplicationRoot.Context!.DynamicData.Cycle.CurrentDate);
    }

    /// <summary>
    /// The result of GetStar is ignored, so asking for more stars than a business can have is
    /// allowed here.
    /// </summary>
    private void GiveStars(int count)
    {
        for (var i = 0; i < count; i++)
            Rules.GetStar(First, free: true);
    }
}
