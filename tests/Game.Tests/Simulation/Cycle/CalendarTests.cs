/*
 * A saved life is handed to the calendar through AfterDataLoaded, days are then advanced with
 * SimulateInterval or CycleProcess, and the dates, flags and month count are read from Dates. The
 * clock is set only where a new life takes its first date from it. Subscriptions record the order
 * of events in the shared list.
 */
using R3;

namespace Tovlin.Game.Tests.Simulation.Cycle;

public sealed class CalendarTests : IDisposable
{
    private readonly FrameOfGame game = new();
    private readonly List<string> told = [];

    private CycleSystem Cycle => game.Context.Services.Cycle;

    private CycleContainer.Dynamic Dates => game.Context.DynamicData.Cycle;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The last number is the days from the 20th to the first of the next month: 9 in February
    /// 2026, 10 in the leap year 2028 and 12 in December.
    /// </summary>
    [Theory]
    [InlineData("2026-02-03", "2026-02-20", 9)]
    [InlineData("2028-02-29", "2028-02-20", 10)]
    [InlineData("2026-12-31", "2026-12-20", 12)]
    public void A_life_begins_on_the_twentieth_day_of_the_month(string today, string begin, int daysToMonth)
    {
        // The added 15 hours must vanish: both expected dates are at midnight.
        game.Clock.UtcNow = DateTime.Parse(today).AddHours(15);
        game.Context.Events.SaveLoad.AfterDataLoaded!(new());
        Assert.Equal((DateTime.Parse(begin), DateTime.Parse(begin)), (Dates.CurrentDate, Dates.Birthday));

        // One day too few plus 23 hours stops on the last day of the month, because the unfinished
        // day does not count. The single step after it reaches the first.
        Cycle.SimulateInterval(TimeSpan.FromDays(daysToMonth - 1) + TimeSpan.FromHours(23));
        Assert.Equal((false, 0), (Dates.IsNewMonth, Dates.MonthCount));
        Cycle.CycleProcess();
        Assert.Equal((true, 1), (Dates.IsNewMonth, Dates.MonthCount));
    }

    [Fact]
    public void On_New_Year_the_events_for_day_month_and_year_come_in_this_order()
    {
        // Two steps from 30 December give an ordinary day and then New Year, where all three flags
        // are set together.
        var data = new PersistentData { Cycle = { Birthday = new(2026, 1, 20), CurrentDate = new(2026, 12, 30), MonthCount = 11 } };
        game.Context.Events.SaveLoad.AfterDataLoaded!(data);
        game.Context.Events.Cycle.DayObservable.Subscribe(d => told.Add($"day {d:d.M.}"));
        game.Context.Events.Cycle.MonthObservable.Subscribe(_ => told.Add("month"));
        game.Context.Events.Cycle.YearObservable.Subscribe(_ => told.Add("year"));

        Cycle.CycleProcess();
        Assert.Equal((true, false, false), (Dates.IsNewDay, Dates.IsNewMonth, Dates.IsNewYear));
        Cycle.CycleProcess();
        Assert.Equal((true, true, true), (Dates.IsNewDay, Dates.IsNewMonth, Dates.IsNewYear));
        Assert.Equal(["day 31.12.", "day 1.1.", "month", "year"], told);

        game.Context.Events.SaveLoad.BeforeDataSave!(data);
        Assert.Equal((new DateTime(2027, 1, 1), 12), (data.Cycle.CurrentDate, data.Cycle.MonthCount));
    }

    [Fact]
    public void Triggers_can_pause_and_unpause_the_calendar_repeatedly()
    {
        var triggers = game.Context.Services.Trigger;
        Cycle.StartCycle();
        for (var i = 0; i < 2; i++)
        {
            // Keeping the trigger after the call lets the second round find it again.
            triggers.Invoke(GameTriggers.PauseGame, removeAfterInvoke: false);
            Assert.False(Dates.Work);
            triggers.Invoke(GameTriggers.UnpauseGame, removeAfterInvoke: false);
            Assert.True(Dates.Work);
        }
    }
}
