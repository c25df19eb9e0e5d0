using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovlin.Core.Expressions;

/// <summary>
/// Calculates the formulas of tables, such as "{age} * 2 + 0.5". Throws if a formula is wrong; the caller knows in which record it stands.
/// </summary>
public static partial class ExpressionSolver
{
    /// <summary>How often arguments may contain other arguments. More rounds mean that an argument contains itself.</summary>
    private const int MostRounds = 32;

    /// <summary>The value of the first formula whose clause holds; 0 when none does.</summary>
    public static T Solve<T>(IEnumerable<ExpressionPrototype> expressions, IReadOnlyDictionary<string, object> arguments)
        where T : struct, IConvertible
    {
        var first = expressions.FirstOrDefault(prototype => Holds(prototype, arguments));
        return first is null ? default : SolveInner<T>(first, arguments);
    }

    /// <summary>The formula's value, or 0 when its clause doesn't hold.</summary>
    public static T Solve<T>(ExpressionPrototype prototype, IReadOnlyDictionary<string, object> arguments)
        where T : struct, IConvertible => Solve<T>([prototype], arguments);

    /// <summary>The formula's value, whatever its clause says.</summary>
    public static T SolveInner<T>(ExpressionPrototype prototype, IReadOnlyDictionary<string, object> arguments)
        where T : struct, IConvertible =>
        (T)Convert.ChangeType(Solve(prototype.Expression, arguments), typeof(T), CultureInfo.InvariantCulture);

    /// <summary>Calculates a formula. The result is a number, a truth value or a text.</summary>
    public static object Solve(string expression, IReadOnlyDictionary<string, object> arguments) =>
        new FormulaReader(FillIn(expression, arguments).Replace("\"", "")).Read()();

    private static string FillIn(string text, IReadOnlyDictionary<string, object> arguments)
    {
        for (var round = 0; Placeholder().IsMatch(text); round++)
        {
            if (round == MostRounds)
                throw new FormatException($"the arguments of \"{text}\" name each other without end");
            text = Placeholder().Replace(
                text, match => Convert.ToString(arguments[match.Groups[1].Value.Replace("{", "")], CultureInfo.InvariantCulture) ?? "");
        }

        return text;
    }

    private static bool Holds(ExpressionPrototype prototype, IReadOnlyDictionary<string, object> arguments) =>
        Convert.ToBoolean(Solve(prototype.Clause, arguments), CultureInfo.InvariantCulture);

    [GeneratedRegex("{(.*?)}")]
    private static partial Regex Placeholder();
}
