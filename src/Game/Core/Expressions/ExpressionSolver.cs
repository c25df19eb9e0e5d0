using System.Collections.Concurrent;
using System.Globalization;

namespace Tovlin.Core.Expressions;

/// <summary>
/// Works out the formulas of tables, such as "{age} * 2 + 0.5". Whatever is wrong with one is an error for the caller, who
/// knows which record it stands in.
/// </summary>
public static class ExpressionSolver
{
    /// <summary>Each formula is read once, and games on other threads use it, too.</summary>
    private static readonly ConcurrentDictionary<string, Formula> Formulas = new();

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
        Formulas.GetOrAdd(expression, static text => new FormulaReader(text.Replace("\"", "")).Read())(arguments);

    private static bool Holds(ExpressionPrototype prototype, IReadOnlyDictionary<string, object> arguments) =>
        Convert.ToBoolean(Solve(prototype.Clause, arguments), CultureInfo.InvariantCulture);
}
