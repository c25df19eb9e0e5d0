/*
 * Checks the arithmetic behind relationship actions by calling RelationActionResultManager
 * directly, without a window. The tests share one friend and one manager, and xUnit builds the
 * class anew for each data row, so a trait changed by one row can't reach the next. Each test sets
 * the value it varies, calls one rule and compares the outcome.
 */
namespace Tovlin.Game.Tests.Relations;

public sealed class RelationRuleTests : IDisposable
{
    private readonly FrameOfGame _game = new();
    private readonly Relation _friend = new() { MainTag = "Friend", Generosity = 20, Joy = 60, Affinity = 80, Look = 50 };
    private readonly RelationActionResultManager _rules;

    public RelationRuleTests() => _rules = new(_game.Context, new() { TagCoefficients = new() { ["Friend"] = 40 } });

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// With four weights of 1, the tag's 40, generosity, joy and affinity give (40 + 20 + 60 + 80)
    /// / 4 = 50; the fifth takes look away, (200 - 50) / 5 = 30. A 9 for absent money widens the
    /// divisor by only one, 40 / 2 = 20. Too few entries, or an empty one, give 0.
    /// </summary>
    [Theory]
    [InlineData("1;0;0;0;0;0;0;0", 0, 0, 0, 40)]
    [InlineData("1;1;1;1;0;0;0;0", 0, 0, 0, 50)]
    [InlineData("1;1;1;1;1;0;0;0", 0, 0, 0, 30)]
    [InlineData("1;0;0;0;0;0;1;0", 0, 100, 0, 60)]
    [InlineData("1;0;0;0;0;0;0;9", 0, 0, 0, 20)]
    [InlineData("1;0;0;0;0;0;0;1", 0, 0, 1000, 68)]
    [InlineData("1;0;0;0;0;2;0;0", 100, 0, 0, 60)]
    [InlineData("1;0;0;0;0;0;0;0;5", 0, 0, 0, 20)]
    [InlineData("1;1;1", 0, 100, 0, 0)]
    [InlineData("1;;1;1;1;1;1;1", 0, 100, 0, 0)]
    public void The_success_of_an_action_is_a_weighted_average_of_traits_price_and_money(
        string weights, int interest, int price, float money, float expected)
    {
        _friend.Money = money;
        Assert.Equal(expected, _rules.CalculateResult(_friend, new(), _rules.ParseCoefficients(weights), interest, price), 0.001);
    }

    /// <summary>
    /// Only the fourth weight is set, so the success equals the affinity. A threshold is inclusive:
    /// 50 reaches "50", 49.9 doesn't. Needing 21 generosity fails against the friend's 20, which
    /// leaves the result without a threshold.
    /// </summary>
    [Theory]
    [InlineData(50, 0, "50")]
    [InlineData(49.9f, 0, "0")]
    [InlineData(100, 0, "80")]
    [InlineData(100, 21, "0")]
    public async Task The_best_result_that_the_success_allows_is_chosen(float affinity, int generosityNeeded, string expected)
    {
        _friend.Affinity = affinity;
        var action = new RelationAction
        {
            Type = ActionType.SpendTime,
            Coefficients = "0;0;0;1;0;0;0;0",
            ActionCondition =
                generosityNeeded > 0 ? new RelationActionStatCondition { Bigger = true, Generosity = generosityNeeded, Joy = 1 } : null,
            Results = [new() { Success = 50, Text = "50" }, new() { Text = "0" }, new() { Success = 80, Text = "80" }],
        };
        Assert.Equal(expected, (await _rules.GetResult(_game.Context, _friend, action))!.Text);
    }

    /// <summary>
    /// A repeatable 3 holds at 3 and 6 but not at 0, while a plain 3 holds from 3 upwards. A
    /// repeatable 0 must hold at 0 alone, without failing on a division by zero.
    /// </summary>
    [Theory]
    [InlineData(3, true, "3 6")]
    [InlineData(3, false, "3 4 5 6 7")]
    [InlineData(0, true, "0")]
    public void A_condition_is_met_at_the_given_count_or_at_its_multiples(int count, bool repeatable, string holdsAt)
    {
        var condition = new RelationActionCountCondition { Count = count, Repeatable = repeatable };
        Assert.Equal(holdsAt, string.Join(' ', Enumerable.Range(0, 8).Where(uses =>
        {
            _friend.Log.UseCount[ActionType.Gift] = uses;
            return _rules.CheckActionCondition(_friend, new(), condition);
        })));
    }

    /// <summary>
    /// Joy gained is value times success, 0.5 * 40 = 20. Joy lost stops at -100, although 3 * 40
    /// would be 120.
    /// </summary>
    [Theory]
    [InlineData(ActionResultType.AddMoney, "2", 6)]
    [InlineData(ActionResultType.SpentMoney, "5", 5)]
    [InlineData(ActionResultType.AddRelationJoy, "0.5", 20)]
    [InlineData(ActionResultType.RemoveRelationJoy, "3", -100)]
    public void The_amount_of_a_result_depends_on_its_type_and_on_the_success(ActionResultType type, string value, float expected)
    {
        _friend.Money = 999;
        Assert.Equal(expected, _rules.GenerateReward(_friend, new() { Type = type, Value = value }, 40).FloatValue, 0.001);
    }
}
