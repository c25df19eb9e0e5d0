/*
 * Each case names a condition, which Check creates through ConditionFabric, initialises with the
 * game context and a raw value, and evaluates. The constructor sets up one life whose numbers the
 * cases test at their edges, so changing a number there can turn cases in several tests. Values
 * arrive as text, numbers, null or a ConditionData record, which means that their conversion is
 * tested along with the comparison.
 */
namespace Tovlin.Game.Tests.Simulation.Conditions;

/// <summary>Checks every kind of condition against the same life.</summary>
public sealed class ConditionTests : IDisposable
{
    private readonly FrameOfGame game = new();

    public ConditionTests()
    {
        // The completed level below is 2, so "trade" counts as completed and "degree" at level 3
        // does not.
        game.Fill(
            game.Context.StaticData.Education.Repository,
            """[{"ID": "basics", "Level": 1}, {"ID": "trade", "Level": 2, "Monthly": 50}, {"ID": "degree", "Level": 3}]""");
        game.Fill(game.Context.StaticData.Challenges.ChallengePrototypes, """[{"ID": "1"}, {"ID": "2"}]""");
        var state = game.Context.DynamicData;
        state.Ftue.States = [State.Completed];
        (state.Work.Level, state.Work.Salary) = (5, 100);
        (state.Education.CompletedLevel, state.Education.State) = (2, EducationState.Active);
        // The salary of 100 stands against 300 for the home and 50 for this course, a loss of 250
        // a month. The money of 1000 then lasts 4 months, which is why BankruptCondition holds for
        // "4" and fails for "3".
        state.Education.Current = new() { Prototype = game.Context.StaticData.Education.Repository.Data["trade"] };
        state.Environment[PropertyType.Home].Current = new(new() { Monthly = 300 });
        // The life time left is one day short of six years and must count as 5 full years:
        // AgeLeftLessThenCondition holds for "5" and fails for "4".
        state.Currency.Money.Value = 1000;
        (state.Joy.Value.Value, state.Health.Value.Value) = (40, 30);
        (state.PlayerInfo.Age, state.PlayerInfo.RevivesCount, state.PlayerInfo.LifeTimeLeft) = (40, 1, TimeSpan.FromDays(5 * 365 + 364));
        (state.Income.NegativeGrowthMonthsCount, state.Income.PositiveGrowthMonthsCount) = (3, 0);
        (state.Ad.InterstitialCount, state.DailyReward.Cicle, state.Challenges.CurrentDay) = (7, 2, 1);
        state.Relation.Relations.Add(new Relation { TagLevel = 3 });
        // "lost" is recorded but false, which separates a trigger that is merely known from one
        // that was activated.
        state.GameTrigger.Events = new() { ["met"] = true, ["lost"] = false };
        state.CrossPromo.Supplier.Suppliers.Add(
            new CrossPromoSupplierData { Prototype = { Id = "other" }, ActivateDateTime = game.Clock.UtcNow.AddSeconds(-60) });
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Most limits include the equal value: money of 1000 satisfies "1000", and age 40 satisfies
    /// "40". DailyRewardsFinished differs, as a Cicle of 2 holds for "1" but not for "2".
    /// ReviveChar accepts the word "often" without an exception.
    /// </summary>
    [Theory]
    [InlineData("WorkLevelCondition", 5L, true)]
    [InlineData("WorkLevelCondition", "6", false)]
    [InlineData("WorkLossCondition", null, false)]
    [InlineData("EducationCompletedCondition", "trade", true)]
    [InlineData("EducationCompletedCondition", "degree", false)]
    [InlineData("EducationEventCondition", "trade", true)]
    [InlineData("EducationEventCondition", "degree", false)]
    [InlineData("HaveRelationWithLevelCondition", "3", true)]
    [InlineData("HaveRelationWithLevelCondition", "4", false)]
    [InlineData("MoneyLessThanCondition", "1000", true)]
    [InlineData("MoneyLessThanCondition", 999.9, false)]
    [InlineData("JoyLessThanCondition", 40.0, true)]
    [InlineData("JoyLessThanCondition", "39.5", false)]
    [InlineData("HealthLessThanCondition", "30", true)]
    [InlineData("HealthLessThanCondition", "29", false)]
    [InlineData("DeathCondition", null, false)]
    [InlineData("NegativeGrowthMonthsCount", "3", true)]
    [InlineData("PositiveGrowthMonthsCount", "1", false)]
    [InlineData("InterstitialShowedCondition", "7", true)]
    [InlineData("InterstitialShowedCondition", "8", false)]
    [InlineData("BankruptCondition", "4", true)]
    [InlineData("BankruptCondition", "3", false)]
    [InlineData("ReviveChar", "often", true)]
    [InlineData("ReviveChar", "2", false)]
    [InlineData("AllChallengesFinished", null, false)]
    [InlineData("DailyRewardsFinished", "1", true)]
    [InlineData("DailyRewardsFinished", "2", false)]
    [InlineData("TriggerActivated", "met", true)]
    [InlineData("TriggerActivated", "lost", false)]
    [InlineData("TriggerActivated", null, false)]
    [InlineData("AgeMoreThenCondition", "40", true)]
    [InlineData("AgeMoreThenCondition", "41", false)]
    [InlineData("MiserUserCondition", null, false)]
    [InlineData("AgeLeftLessThenCondition", "5", true)]
    [InlineData("AgeLeftLessThenCondition", "4", false)]
    public void Each_condition_is_true_for_the_right_values(string type, object? value, bool holds) =>
        Assert.Equal(holds, Check(type, value));

    /// <summary>
    /// The recommendation was activated 60 seconds ago, and the comparison is strict: 59 holds, 60
    /// does not. An ID without a supplier gives false, not an exception.
    /// </summary>
    [Theory]
    [InlineData("other", "59", true)]
    [InlineData("other", "60", false)]
    [InlineData("unknown", "1", false)]
    public void The_time_since_a_recommendation_is_compared_in_seconds(string id, string seconds, bool holds) =>
        Assert.Equal(holds, Check("TimeFromActivateCondition", new TimeFromActivateCondition.ConditionData(id, seconds)));

    [Fact]
    public void Conditions_of_a_recommended_game_read_the_value_out_of_its_record()
    {
        // Work level 5 is below the "6" inside the record, so false shows that the value was
        // unpacked. The next case has no ID and still works.
        Assert.False(Check("WorkLevelCondition", new TimeFromActivateCondition.ConditionData("other", "6")));
        Assert.True(Check("TriggerActivated", new TimeFromActivateCondition.ConditionData(null, "met")));
        // Text that is not a number makes this condition hold and leaves a line in the log, unlike
        // the conditions below that throw.
        Assert.True(Check("WorkLevelCondition", "boss"));
        Assert.Contains(game.Lines, l => l.Text.Contains("is not a valid level"));
    }

    [Fact]
    public void The_condition_for_bankruptcy_is_never_true_during_the_opening()
    {
        // With a limit of 100 months the condition would otherwise hold, because the money lasts
        // 4. Emptying the states is the one change that makes it false.
        game.Context.DynamicData.Ftue.States = [];
        Assert.False(Check("BankruptCondition", "100"));
    }

    /// <summary>
    /// The exception must name the condition type, so that a bad table entry can be found. "1.5"
    /// fails because a whole number of months is needed, and "nothing" is not a course in the
    /// table.
    /// </summary>
    [Theory]
    [InlineData("MoneyLessThanCondition", "much")]
    [InlineData("BankruptCondition", "1.5")]
    [InlineData("EducationEventCondition", "nothing")]
    [InlineData("AgeMoreThenCondition", null)]
    public void A_bad_value_of_a_condition_throws(string type, object? value) =>
        Assert.Contains(type, Assert.Throws<FormatException>(() => Check(type, value)).Message);

    private bool Check(string type, object? value)
    {
        // Init has to run before CheckCondition, since it hands over the context and the value.
        // Both calls happen inside the lambda of the throwing test, so either may raise the
        // exception.
        var condition = new ConditionFabric().Create(type)!;
        condition.Init(game.Context, value);
        return condition.CheckCondition();
    }
}
