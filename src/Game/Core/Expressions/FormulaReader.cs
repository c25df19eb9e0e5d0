using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovlin.Core.Expressions;

/// <summary>
/// Reads one formula. From loose to tight: OR, AND, NOT, comparisons, + and -, %, * and /, a sign in front. There are
/// brackets, 'texts', true, false and IIF(condition, then, else). Only what decides the value is worked out.
/// </summary>
internal sealed partial class FormulaReader(string text)
{
    private readonly string[] tokens = [.. Tokens().Matches(text).Select(match => match.Value)];
    private int place;

    private string Next => place < tokens.Length ? tokens[place] : "";

    /// <summary>The value: a double, a bool or a string.</summary>
    public object Value()
    {
        var formula = Or();
        return Next.Length == 0 ? formula() : throw Unexpected();
    }

    private Func<object> Or()
    {
        var value = And();
        while (Take("or"))
        {
            var (left, right) = (value, And());
            value = () => IsTrue(left()) || IsTrue(right());
        }

        return value;
    }

    private Func<object> And()
    {
        var value = Not();
        while (Take("and"))
        {
            var (left, right) = (value, Not());
            value = () => IsTrue(left()) && IsTrue(right());
        }

        return value;
    }

    private Func<object> Not()
    {
        if (!Take("not"))
            return Comparison();
        var value = Not();
        return () => !IsTrue(value());
    }

    private Func<object> Comparison() => Chain(Sum, ["=", "<>", "<", "<=", ">", ">="], Compare);

    private Func<object> Sum() => Chain(Remainder, ["+", "-"], Calculate);

    private Func<object> Remainder() => Chain(Product, ["%"], Calculate);

    private Func<object> Product() => Chain(Signed, ["*", "/"], Calculate);

    /// <summary>Operators of one strength, worked out from left to right.</summary>
    private Func<object> Chain(Func<Func<object>> operand, string[] signs, Func<string, object, object, object> apply)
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

    private Func<object> Signed()
    {
        if (Take("+"))
            return Signed();
        if (!Take("-"))
            return Single();
        var value = Signed();
        return () => -Number(value());
    }

    private Func<object> Single()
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
        place++;
        return () => value;
    }

    private Func<object> Choice()
    {
        Expect("(");
        var condition = Or();
        Expect(",");
        var then = Or();
        Expect(",");
        var otherwise = Or();
        Expect(")");
        return () => IsTrue(condition()) ? then() : otherwise();
    }

    private static object? Constant(string token)
    {
        if (token.StartsWith('\'') && token.Length > 1)
            return token[1..^1].Replace("''", "'");
        if (bool.TryParse(token, out var flag))
            return flag;
        return double.TryParse(token, NumberStyles.AllowDecimalPoint | NumberStyles.AllowExponent, CultureInfo.InvariantCulture, out var number)
            && double.IsFinite(number) ? number : null;
    }

    private object Calculate(string sign, object left, object right) => (sign, left, right) switch
    {
        ("+", string a, string b) => a + b,
        ("+", _, _) => Number(left) + Number(right),
        ("-", _, _) => Number(left) - Number(right),
        ("*", _, _) => Number(left) * Number(right),
        (_, _, 0.0) => throw new DivideByZeroException($"\"{text}\" divides by 0"),
        ("/", _, _) => Number(left) / Number(right),
        _ => Number(left) % Number(right),
    };

    private object Compare(string sign, object left, object right)
    {
        var order = (left, right) switch
        {
            (double a, double b) => a.CompareTo(b),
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

    private double Number(object value) => value as double? ?? throw new FormatException($"\"{text}\" calculates with {value}, which is no number");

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

    [GeneratedRegex(@"(?:\d+\.?\d*|\.\d+)(?:[eE][+-]?\d+)?|'(?:[^']|'')*'|\w+|<=|>=|<>|\S")]
    private static partial Regex Tokens();
}
