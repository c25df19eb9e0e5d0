using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovlin.Core.Localization;

/// <summary>
/// Puts words into the form that fits a number. A text lists the forms, as in "{0} [day|days]", and the last number before them decides.
/// Russian, Ukrainian and Polish have three forms: for 1, for 2 and for 5.
/// </summary>
public static partial class Plurals
{
    public static int FormsOf(Language language) => language.Code is "ru" or "uk" or "pl" ? 3 : 2;

    public static string Agree(string text, Language language) => Forms().Replace(text, match =>
    {
        var forms = match.Groups["form"].Captures;
        var count = LastNumber().Match(text[..match.Index]) is { Success: true } number
            ? long.Parse(number.ValueSpan, CultureInfo.InvariantCulture)
            : 0;
        return forms[Math.Min(FormFor(count, language), forms.Count - 1)].Value;
    });

    private static int FormFor(long count, Language language)
    {
        var (ones, isTeen) = (count % 10, count % 100 is > 10 and < 20);
        return language.Code switch
        {
            "ru" or "uk" when ones == 1 && !isTeen => 0,
            "fr" or "pt-BR" or "hi" when count == 0 => 0,
            _ when count == 1 => 0,
            "ru" or "uk" or "pl" => ones is >= 2 and <= 4 && !isTeen ? 1 : 2,
            _ => 1,
        };
    }

    [GeneratedRegex(@"\[(?<form>[^][|]*)(\|(?<form>[^][|]*))+\]")]
    private static partial Regex Forms();

    [GeneratedRegex("[0-9]{1,9}", RegexOptions.RightToLeft)]
    private static partial Regex LastNumber();
}
