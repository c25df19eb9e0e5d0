using System.Text.RegularExpressions;

namespace Tovlin.Game.Tests.Support;

/// <summary>Reads the numbers on a screen as they are drawn. Each kind has one form, and whatever has none of them is told.</summary>
internal static partial class NumberForms
{
    public static IEnumerable<string> Oddities(SceneObject screen) =>
        from label in TextFit.Labels(screen)
        from odd in OdditiesIn(label.Printed)
        select $"\"{odd}\" is no form for a number: {label.Object.Name} \"{label.Printed.ReplaceLineEndings(" / ")}\"";

    public static IEnumerable<string> OdditiesIn(string shown)
    {
        if (!shown.Any(char.IsAsciiDigit))
            return [];
        var plain = Tags().Replace(Pictures().Replace(shown, "◆"), "");
        return Words().Matches(plain).Select(word => word.Value).Where(word => word.Any(char.IsAsciiDigit) && !Good().IsMatch(word))
            .Concat(Torn().Matches(plain).Select(match => match.Value));
    }

    [GeneratedRegex(@"<sprite[^<>]*>")]
    private static partial Regex Pictures();

    [GeneratedRegex(@"<[^<>]*>")]
    private static partial Regex Tags();

    /// <summary>What stands between gaps and pictures, without the marks of its sentence.</summary>
    [GeneratedRegex(@"(?<=^|[\s◆(“„«""])[^\s◆(“„«""]+?(?=[.,:;!?)”“»""]*(?:$|[\s◆]))")]
    private static partial Regex Words();

    /// <summary>Sums with what they are paid for, shares, parts of a whole, times, prices, clocks; and the version of the game.</summary>
    [GeneratedRegex(
        @"^(?:[-+$#]*\d{1,4}(?:\.\d{1,2})?[kmbtq]?(?:/\p{L}+\.?|%|/\d+(?:\.\d)?[kmbtq]?)?|×\d+(?:\.\d)?|\d\d+:\d\d(?::\d\d)?|\d+\.\d+\.\d+)$")]
    private static partial Regex Good();

    /// <summary>A number that has lost its sign, its unit or its currency, and one whose picture stands at the wrong end.</summary>
    [GeneratedRegex(@"^[-+] +\d|[-+] ?◆ ?\d|\d %|\d( / ?| ?/ )[\p{L}\d]|[A-Z]{3} \d+\.\d\d|\b00:\d\d:\d\d|/\p{L}+ ×0|\w :")]
    private static partial Regex Torn();
}
