/*
 * Solves formulas against the fixed values in Life and checks results, failures, the choice of a
 * row by its clause, and independence from the device's culture. Solve with rows tests the clauses
 * first, while SolveInner calculates the expression alone.
 */
using System.Globalization;

namespace Tovlin.Game.Tests.Core;

public class ExpressionTests
{
    /// <summary>
    /// A text value is itself a formula, so "twice" leads on to age, and "self" leads to itself and
    /// must end in an exception. The float 1e7f is there because .NET writes it with an exponent,
    /// as 1E+07.
    /// </summary>
    private static readonly Dictionary<string, object> Life =
        new() { ["age"] = 25, ["health"] = 12.5f, ["joy"] = 1e7f, ["twice"] = "{age} * 2", ["self"] = "{self}" };

    /// <summary>
    /// The expected values are boxed, so their type counts too: 6 / 2 is the double 3.0, while
    /// whole sums are long. Equal signs work from the left (10 - 2 - 3 is 5, not 9 or 11). Only the
    /// needed side is calculated, which is why 1 / 0 does no harm in IIF or after FALSE. Texts are
    /// compared without regard to case.
    /// </summary>
    [Theory]
    [InlineData("{age} * 2 + 0.5", 50.5)]
    [InlineData("{health} - -{age}", 37.5)]
    [InlineData("{joy} / 4", 2500000.0)]
    [InlineData("7 / 2", 3.5)]
    [InlineData("6 / 2", 3.0)]
    [InlineData("{twice} + 1", 51L)]
    [InlineData("10 - 2 - 3", 5L)]
    [InlineData("17 % 3 * 2", 5L)] // the product binds tighter: 17 % 6
    [InlineData("4 * 2 % 3", 2L)]
    [InlineData("7.5 % 2", 1.5)]
    [InlineData("-(1 + 2) * +3", -9L)]
    [InlineData("3000000000 + 1", 3000000001L)]
    [InlineData("\"{age}\" + 1", 26L)]
    [InlineData("IIF({age} >= 18 and not {age} > 60, 1, 1 / 0)", 1L)]
    [InlineData("'he' + 'llo'", "hello")]
    [InlineData("{age} < 18 OR {age} = 25", true)]
    [InlineData("1 <> 1 or 2 <= 1", false)]
    [InlineData("not 1 = 2 and 'a' = 'A'", true)]
    [InlineData("FALSE and 1 / 0 = 1", false)]
    public void Formulas_are_calculated_correctly(string formula, object value) =>
        Assert.Equal(value, ExpressionSolver.Solve(formula, Life));

    /// <summary>
    /// An unknown name is an error even in the branch of IIF that isn't chosen, unlike a division
    /// by zero there.
    /// </summary>
    [Theory]
    [InlineData("{{age}} + 1")]
    [InlineData("{money}")]
    [InlineData("IIF(true, 1, {money})")]
    [InlineData("{self}")]
    [InlineData("2 +")]
    [InlineData("2 3")]
    [InlineData("(2")]
    [InlineData("12x")]
    [InlineData("'open")]
    [InlineData("true + 1")]
    [InlineData("{age} / 0")]
    [InlineData("")]
    public void A_bad_formula_throws(string formula) => Assert.ThrowsAny<Exception>(() => ExpressionSolver.Solve(formula, Life));

    [Fact]
    public void The_first_formula_whose_clause_holds_is_used()
    {
        ExpressionPrototype[] rows =
        [
            new() { Clause = "{age} < 18", Expression = "{age} * 3" },
            new() { Clause = "{age} >= 18 AND {age} < 60", Expression = "{age} * 2 + 0.5" },
            new() { Clause = "{nothing}", Expression = "{nothing}" },
        ];
        // With age 25 the first clause fails and the second holds, giving 25 * 2 + 0.5. The
        // unknown name in the third row is never reached.
        Assert.Equal(50.5f, ExpressionSolver.Solve<float>(rows, Life));
        // If no clause holds, the result is the type's default. SolveInner skips the clause, hence
        // 25 * 3 = 75.
        Assert.Equal(0, ExpressionSolver.Solve<int>(rows[..1], Life));
        Assert.Equal(0, ExpressionSolver.Solve<float>(rows[0], Life));
        Assert.Equal(75, ExpressionSolver.SolveInner<float>(rows[0], Life));
        Assert.Throws<KeyNotFoundException>(() => ExpressionSolver.Solve<float>(rows[2..], Life));
    }

    [Fact]
    public void Formulas_are_read_alike_in_a_country_with_decimal_commas()
    {
        var before = CultureInfo.CurrentCulture;
        // Here 12.5 would be written as "12,5". The product 12.5 * 2.04 must still be 25.5.
        CultureInfo.CurrentCulture = new("de-DE");
        try
        {
            Assert.Equal(
                25.5f, ExpressionSolver.Solve<float>(new ExpressionPrototype { Clause = "1", Expression = "{health} * 2.04" }, Life));
        }
        finally
        {
            // Restored even after a failure, because later tests may run on this thread.
            CultureInfo.CurrentCulture = before;
        }
    }
}
