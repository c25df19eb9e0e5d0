/*
 * Turns a formula's text into nested delegates and leaves the calculation to whoever calls the
 * result. The text is split into tokens once, and the reading methods share one position that only
 * moves forward. Each level of strength calls the next stronger one for its operands, from Or down
 * to Single, which starts again at Or inside brackets and IIF. Syntax errors therefore surface in
 * Read, while wrong kinds of values, division by zero and overflow surface only when the returned
 * Formula runs.
 */
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Tovlin.Core.Expressions;

/// <summary>Calculates a formula that has been read. Returns a long, a double, a bool or a string.</summary>
internal delegate object Formula();

/// <summary>
/// Reads one formula. The operators, from the weakest to the strongest: OR, AND, NOT, comparisons, + and -, %, * and /, a sign in front.
/// There are brackets, 'texts', true, false and IIF(condition, then, else). Parts that don't decide the value aren't calculated.
/// </summary>
internal sealed partial class FormulaReader(string text)
{
    private readonly string[] tokens = [.. Tokens().Matches(text).Select(match => match.Value)];
    private int place;

    /// <summary>
    /// Empty past the last token. That matches no operator and no constant, so reading stops there.
    /// </summary>
    private string Next => place < tokens.Length ? tokens[place] : "";

    public Formula Read()
    {
        var formula = Or();
        // Leftover tokens make the formula invalid: "1 2" throws at the 2 instead of giving 1.
        return Next.Length == 0 ? formula : throw Unexpected();
    }

    private Formula Or()
    {
        var value = And();
        while (Take("or"))
        {
            // The delegate needs its own variables: value is reassigned below, so capturing it
            // would make the delegate call itself.
            var (left, right) = (value, And());
            value = () => IsTrue(left()) || IsTrue(right());
        }

        return value;
    }

    private Formula And()
    {
        var value = Not();
        while (Take("and"))
        {
            var (left, right) = (value, Not());
            value = () => IsTrue(left()) && IsTrue(right());
        }

        return value;
    }

    private Formula Not()
    {
        if (!Take("not"))
            return Comparison();
        // The operand is a whole comparison, but ends before AND: "not 1 = 2 and false" means (not
        // (1 = 2)) and false.
        var value = Not();
        return () => !IsTrue(value());
    }

    private Formula Comparison() => Chain(Sum, ["=", "<>", "<", "<=", ">", ">="], Compare);

    private Formula Sum() => Chain(Remainder, ["+", "-"], Calculate);

    /// <summary>
    /// Because % is weaker than *, "7 % 2 * 3" is 7 % 6, which gives 1.
    /// </summary>
    private Formula Remainder() => Chain(Product, ["%"], Calculate);

    private Formula Product() => Chain(Signed, ["*", "/"], Calculate);

    /// <summary>Reads operators of the same strength, which are calculated from left to right.</summary>
    private Formula Chain(Func<Formula> operand, string[] signs, Func<string, object, object, object> apply)
    {
        var value = operand();
        while (signs.Contains(Next))
        {
            var (sign, left) = (tokens[place++], value);
            var right = operand();
            value = () => apply(sign, left(), right());
        }

        return value;
    }

    private Formula Signed()
    {
        if (Take("+"))
            return Signed();
        if (!Take("-"))
            return Single();
        var value = Signed();
        // Subtracting from a whole 0 keeps whole numbers whole.
        return () => Calculate("-", 0L, value());
    }

    private Formula Single()
    {
        if (Take("("))
        {
            var inner = Or();
            Expect(")");
            return inner;
        }

        if (Take("iif"))
            return Choice();
        var value = Constant(Next) ?? throw Unexpected();
        // Moves on only after the token is accepted, so that the error names the token that
        // failed.
        place++;
        return () => value;
    }

    private Formula Choice()
    {
        Expect("(");
        var condition = Or();
        Expect(",");
        var then = Or();
        Expect(",");
        var otherwise = Or();
        Expect(")");
        // Both branches must be readable, but only the chosen one runs: IIF(true, 5, 1 / 0) gives
        // 5.
        return () => IsTrue(condition()) ? then() : otherwise();
    }

    private static object? Constant(string token)
    {
        // A quote without a partner is a token of length 1 and is refused. Two quotes inside a
        // text stand for one.
        if (token.StartsWith('\'') && token.Length > 1)
            return token[1..^1].Replace("''", "'");
        if (bool.TryParse(token, out var flag))
            return flag;
        if (long.TryParse(token, NumberStyles.None, CultureInfo.InvariantCulture, out var whole))
            return whole;
        // Also takes whole numbers too large for a long. Anything beyond the range of a double,
        // such as 1e999, is refused.
        return double.TryParse(
            token, NumberStyles.AllowDecimalPoint | NumberStyles.AllowExponent, CultureInfo.InvariantCulture, out var number)
            && double.IsFinite(number) ? number : null;
    }

    /// <summary>Calculates one operation. Whole numbers give a whole number, except in a division.</summary>
    private object Calculate(string sign, object left, object right) => (sign, left, right) switch
    {
        ("+", string a, string b) => a + b,
        ("/" or "%", _, 0.0 or 0L) => throw new DivideByZeroException($"\"{text}\" divides by 0"),
        ("/", _, _) => Number(left) / Number(right),
        (_, long a, long b) => Apply(sign, a, b),
        _ => (object)Apply(sign, Number(left), Number(right)),
    };

    /// <summary>
    /// Whole numbers that overflow throw instead of wrapping. The last case is only %, because
    /// Calculate handles division itself.
    /// </summary>
    private static T Apply<T>(string sign, T a, T b)
        where T : INumber<T> => sign switch
        {
            "+" => checked(a + b),
            "-" => checked(a - b),
            "*" => checked(a * b),
            _ => a % b,
        };

    private object Compare(string sign, object left, object right)
    {
        // A long and a double compare by value, so 2 = 2.0 holds. Other mixed kinds throw.
        var order = (left, right) switch
        {
            (double or long, double or long) => Number(left).CompareTo(Number(right)),
            (bool a, bool b) => a.CompareTo(b),
            (string a, string b) => string.Compare(a, b, StringComparison.OrdinalIgnoreCase),
            _ => throw new FormatException($"\"{text}\" compares {left} with {right}"),
        };
        return sign switch
        {
            "=" => order == 0,
            "<>" => order != 0,
            "<" => order < 0,
            "<=" => order <= 0,
            ">" => order > 0,
            _ => order >= 0,
        };
    }

    private double Number(object value) =>
        value as double? ?? value as long? ?? throw new FormatException($"\"{text}\" calculates with {value}, which is no number");

    /// <summary>
    /// A number is true unless it is 0. A text must read true or false, otherwise this throws.
    /// </summary>
    private static bool IsTrue(object value) => Convert.ToBoolean(value, CultureInfo.InvariantCulture);

    private bool Take(string token)
    {
        if (!Next.Equals(token, StringComparison.OrdinalIgnoreCase))
            return false;
        place++;
        return true;
    }

    private void Expect(string token)
    {
        if (!Take(token))
            throw Unexpected();
    }

    private FormatException Unexpected() => new($"\"{text}\" can't be read from {(Next.Length > 0 ? $"\"{Next}\"" : "its end")} on");

    /// <summary>
    /// Longer forms come before \S, or "&lt;=" would split in two. \S keeps unknown characters as
    /// tokens, so they cause an error instead of vanishing.
    /// </summary>
    [GeneratedRegex(@"(?:\d+\.?\d*|\.\d+)(?:[eE][+-]?\d+)?|'(?:[^']|'')*'|\w+|<=|>=|<>|\S")]
    private static partial Regex Tokens();
}
