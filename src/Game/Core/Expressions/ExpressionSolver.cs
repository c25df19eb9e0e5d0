using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovlin.Core.Expressions;

/// <summary>
/// Works out the formulas of tables, such as "{age} * 2 + 0.5". Whatever is wrong with one is an error for the caller, who
/// knows which record it stands in.
/// </summary>
public static partial class ExpressionSolver
{
    /// <summary>Arguments may name others; more rounds than this mean that one names itself.</summary>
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

    /// <summary>A number, a truth value or a text.</summary>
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
