/*
 * Checks how the monthly balance of wages and costs reaches the player's money, using SmallLife's
 * round figures. UpdateIncome works out the total and Api.Income.Update then pays a share of it,
 * so a changed job or home must be recalculated before it is paid.
 */
using R3;

namespace Tovlin.Game.Tests.Simulation.Money;

public sealed class IncomeTests : IDisposable
{
    private const float Day = 0.033333335f;
    private readonly SmallLife life = new();

    private IncomeContainer.Dynamic Income => life.Data.Income;

    public void Dispose() => life.Dispose();

    /// <summary>
    /// With w3, h2 and f2 the total is 300 - 90 - 60 = 150 a month, so a thirtieth pays 5; without
    /// the job it takes 5. A charge that 4.9 can't cover is not taken, and a total of zero counts
    /// as a negative month.
    /// </summary>
    [Theory]
    [InlineData("w3", "h2", 1000, 1005, 1, 0)]
    [InlineData("", "h2", 1000, 995, 0, 1)]
    [InlineData("", "h2", 4.9, 4.9, 0, 1)]
    [InlineData("", "", 1000, 1000, 0, 1)]
    public void A_day_pays_a_part_of_the_monthly_total(string work, string home, double money, double left, int good, int bad)
    {
        life.Money = money;
        life.Services.Work.SetWorkRaw(work);
        life.Services.Environment.ChangeProperty(PropertyType.Home, home);
        if (home != "")
            life.Services.Environment.ChangeProperty(PropertyType.Food, "f2");
        life.Services.Income.UpdateIncome();
        life.Context.Api.Income.Update(Day);
        Assert.Equal(left, life.Money, 0.001);
        Assert.Equal((good, bad), (Income.PositiveGrowthMonthsCount, Income.NegativeGrowthMonthsCount));
    }

    [Fact]
    public void The_income_is_recalculated_once_a_frame()
    {
        var totals = new List<double>();
        life.Context.Events.Income.OnChanged.Subscribe(totals.Add);
        life.Services.Work.SetWorkRaw("w1");
        life.Services.Work.SetWorkRaw("w2");
        Assert.Empty(totals);
        // Both job changes wait for this step, which reports only the 200 of w2; the second step
        // has nothing new to report.
        life.Game.World.Step();
        life.Game.World.Step();
        Assert.Equal([200], totals);
    }

    [Fact]
    public void The_monthly_costs_are_listed_as_text()
    {
        Assert.Equal("", life.Services.Income.GetCurrentExpensesString());
        life.Services.Environment.ChangeProperty(PropertyType.Food, "f2");
        life.Services.Environment.ChangeProperty(PropertyType.Home, "h2");
        life.Services.Education.StartEducation(life.Context.StaticData.Education.Repository.Data["e1"]);
        // Home is listed before food although it was set later, so the order doesn't follow the
        // calls.
        Assert.Equal(
            "<sprite name=Home> <color=#F01E47>-90</color>\n<sprite name=Food> <color=#F01E47>-60</color>\n<sprite name=Education> <color=#F01E47>-5</color>\n",
            life.Services.Income.GetCurrentExpensesString());
    }
}
