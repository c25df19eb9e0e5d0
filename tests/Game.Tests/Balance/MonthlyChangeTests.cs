/*
 * Checks the monthly change of health and joy in three ways, each in a `QuietGame` of its own that
 * is first played until the hero is alive. Two tests set age, health and joy directly and ask the
 * services for a reason or a rate, without a day passing. The third plays fifteen years day by
 * day: a `Watch` for each value keeps the forecast when the month event fires and compares it when
 * a day is done, while random care and moves vary the conditions.
 */
using R3;

namespace Tovlin.Game.Tests.Balance;

/// <summary>How health and joy change from month to month, and what the game tells the player about it.</summary>
public sealed class MonthlyChangeTests
{
    private const int Days = 15 * 365;

    /// <summary>
    /// The fixed seed repeats the same sequence of care and moves in each run, so a failure can be
    /// reproduced.
    /// </summary>
    private readonly Random random = new(1);

    [Theory]
    [InlineData(30, 80, 80, "everyday")]
    [InlineData(20, 40, 80, "low_health")]
    [InlineData(30, 20, 80, "spared")]
    [InlineData(30, 80, 2, "low_joy")]
    public void The_reason_for_the_monthly_change_is_right(int age, float health, float joy, string reason)
    {
        using var game = new QuietGame();
        game.UntilAlive();
        game.Data.PlayerInfo.Age = age;
        (game.Data.Health.Value.Value, game.Data.Joy.Value.Value) = (health, joy);
        Assert.Equal(reason, game.Services.Health.GetReason());
    }

    /// <summary>Otherwise care would leave the hero worse off than neglect.</summary>
    [Fact]
    public void Higher_health_or_joy_today_is_never_lower_after_a_month_than_a_lower_value()
    {
        using var game = new QuietGame();
        game.UntilAlive();
        List<string> worse = [];
        foreach (var (vital, service) in new (VitalDynamic, VitalService)[]
            { (game.Data.Health, game.Services.Health), (game.Data.Joy, game.Services.Joy) })
        {
            // The loops count in the game's own age and vital value, because `GetRate` takes no
            // arguments and has to find them there.
            for (game.Data.PlayerInfo.Age = 18; game.Data.PlayerInfo.Age <= 72; game.Data.PlayerInfo.Age++)
            {
                var before = double.NegativeInfinity;
                for (vital.Value.Value = 1; vital.Value.Value <= 100; vital.Value.Value++)
                {
                    // If 50 changes by -3 to 47, then 51 may lose up to 4; a loss of 5 would leave
                    // 46 and be listed. Equal results pass.
                    var after = vital.Value.Value + service.GetRate();
                    if (after < before)
                        worse.Add($"{service.GetType().Name} {vital.Value.Value} at {game.Data.PlayerInfo.Age}");
                    before = after;
                }
            }
        }

        Findings.AssertNone(worse);
    }

    [Fact]
    public void Health_and_joy_change_as_the_game_has_shown_before_the_month()
    {
        using var game = new QuietGame();
        game.UntilAlive();
        game.Services.Trigger.Set(GameTriggers.HealthJoyUnlocked, true);
        var (health, joy) = (new Watch(game.Services.Health, game.Data.Health), new Watch(game.Services.Joy, game.Data.Joy));
        var (joyless, unwarned) = (0, 0);
        game.Events.Cycle.MonthObservable.Subscribe(_ =>
        {
            if (game.Services.Health.IsWornByOther())
            {
                joyless++;
                unwarned += game.Data.Joy.LastLowPoint == 0 ? 1 : 0;
            }

            // Has to run before the month's change is applied, or the forecast would be compared
            // with a value that already contains it.
            health.RememberForecast();
            joy.RememberForecast();
        });
        game.Events.Cycle.DayDoneObservable.Subscribe(_ =>
        {
            health.Compare();
            joy.Compare();
        });
        for (var day = 0; day < Days; day++)
        {
            game.PassDay();
            if (random.Next(15) == 0)
                BuyCareOrMove(game);
        }

        Findings.AssertNone(health.Wrong.Concat(joy.Wrong));

        // Joy was sometimes so low that health suffered, but never before the player had been warned of low joy.
        Assert.NotEqual(0, joyless);
        Assert.Equal(0, unwarned);
        // At least 100 compared months keep the test from passing on skipped ones; the upper bound
        // is 5475 / 28 = 195.
        Assert.InRange(health.Months, 100, Days / 28);
    }

    private void BuyCareOrMove(QuietGame game)
    {
        // Adds 0 to 29 points of health but only 0 to 6 of joy. More joy could leave `joyless` at
        // zero, which fails the test.
        game.Services.Health.AddValue(random.Next(30));
        game.Services.Joy.AddValue(random.Next(7));
        if (random.Next(10) == 0)
            game.Services.Environment.ChangeProperty(PropertyType.Home, $"{random.Next(1, 8)}");
    }

    private sealed class Watch(VitalService service, VitalDynamic vital)
    {
        private (float Value, float Change)? before;

        public List<string> Wrong { get; } = [];

        public int Months { get; private set; }

        public void RememberForecast() => before = (vital.Value.Value, service.GetModifiableExpenses());

        /// <summary>
        /// Compares the change with the one that was shown. Values at their limits are left out, since they can't change as far.
        /// </summary>
        public void Compare()
        {
            if (before is not { } shown)
                return;
            // Clears the forecast so that it is compared once; `Compare` then returns early on
            // each day until the next month.
            before = null;
            var now = vital.Value.Value;
            if (now <= 1 || now >= vital.MaxValue)
                return;
            Months++;
            // With -2.5 shown at 60, 57.5 is expected: 57.49 passes, 57.48 is reported.
            if (Math.Abs(now - shown.Value - shown.Change) > 0.011f)
                Wrong.Add($"{vital.GetType().DeclaringType!.Name}: {shown.Change} was shown at {shown.Value}, and {now} was left");
        }
    }
}
