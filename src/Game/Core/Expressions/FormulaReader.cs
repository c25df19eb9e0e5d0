using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovlin.Core.Expressions;

/// <summary>Works out a formula that was read before: a double, a bool or a string.</summary>
internal delegate object Formula(IReadOnlyDictionary<string, object> arguments);

/// <summary>
/// Reads one formula. From loose to tight: OR, AND, NOT, comparisons, + and -, %, * and /, a sign in front. There are
/// brackets, {arguments}, 'texts', true, false and IIF(condition, then, else). Only what decides the value is worked out.
/// </summary>
internal sealed partial class FormulaReader(string text)
{
    private readonly string[] tokens = [.. Tokens().Matches(text).Select(match => match.Value)];
    private int place;

    private string Next => place < tokens.Length ? tokens[place] : "";

    public Formula Read()
    {
        var formula = Or();
        return Next.Length == 0 ? formula : throw Unexpected();
    }

    private Formula Or()
    {
        var value = And();
        while (Take("or"))
        {
            var (left, right) = (value, And());
            value = a => IsTrue(left(a)) || IsTrue(right(a));
        }

        return value;
    }

    private Formula And()
    {
        var value = Not();
        while (Take("and"))
        {
            var (left, right) = (value, Not());
            value = a => IsTrue(left(a)) && IsTrue(right(a));
        }

        return value;
    }

    private Formula Not()
    {
        if (!Take("not"))
            return Comparison();
        var value = Not();
        return a => !IsTrue(value(a));
    }

    private Formula Comparison() => Chain(Sum, ["=", "<>", "<", "<=", ">", ">="], Compare);

    private Formula Sum() => Chain(Remainder, ["+", "-"], Calculate);

    private Formula Remainder() => Chain(Product, ["%"], Calculate);

    private Formula Product() => Chain(Signed, ["*", "/"], Calculate);

    /// <summary>Operators of one strength, worked out from left to right.</summary>
    private Formula Chain(Func<Formula> operand, string[] signs, Func<string, object, object, object> apply)
    {
        var value = operand();
        while (signs.Contains(Next))
        {
            var (sign, left) = (tokens[place++], value);
            var right = operand();
            value = a => apply(sign, left(a), right(a));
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
        return a => -Number(value(a));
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
        if (Next.StartsWith('{') && Next.Length > 1)
        {
            var name = tokens[place++][1..^1];
            return a => Argument(a[name]);
        }

        var value = Constant(Next) ?? throw Unexpected();
        place++;
        return _ => value;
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
        return a => IsTrue(condition(a)) ? then(a) : otherwise(a);
    }

    private static object Argument(object value) => value switch
    {
        bool or string => value,

        // 0.1f is meant as 0.1, not as what is left of it in a wider number.
        float number => double.Parse(number.ToString(CultureInfo.InvariantCulture), CultureInfo.InvariantCulture),
        _ => Convert.ToDouble(value, CultureInfo.InvariantCulture),
    };

    private static object? Constant(string token)
    {
        if (token.StartsWith('\'') && token.Length > 1)
            return token[1..^1].Replace("''", "'");
        if (bool.TryParse(token, out var flag))
            return flag;
        return double.TryParse(
            token, NumberStyles.AllowDecimalPoint | NumberStyles.AllowExponent, CultureInfo.InvariantCulture, out var number)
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

    private double Number(object value) =>
        value as double? ?? throw new FormatException($"\"{text}\" calculates with {value}, which is no number");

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

    [GeneratedRegex(@"(?:\d+\.?\d*|\.\d+)(?:[eE][+-]?\d+)?|\{[^{}]*\}|'(?:[^']|'')*'|\w+|<=|>=|<>|\S")]
    private static partial Regex Tokens();
}
