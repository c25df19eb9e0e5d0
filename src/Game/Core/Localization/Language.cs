/*
 * Ties each language of the game to a culture code and finds the one that fits a given culture.
 * GetLanguage searches the supported list by code and by the regions of each language, then tries
 * the parent culture, and ends with English. A Language can also be built from a bare code, as
 * happens with the saved choice, so an instance needn't be one of those declared here.
 */
using System.Globalization;

namespace Tovlin.Core.Localization;

/// <summary>A language that the game has, known by its code.</summary>
public sealed class Language(string code, params string[] regions) : BaseEnum(code)
{
    /// <summary>
    /// Stands for "not chosen yet". It isn't in the supported list, so GetLanguage never returns
    /// it.
    /// </summary>
    public static readonly Language Unknown = new("");
    public static readonly Language Russian = new("ru");
    public static readonly Language English = new("en");
    public static readonly Language Portuguese = new("pt");
    public static readonly Language PortugueseBrazil = new("pt-BR");
    public static readonly Language Spanish = new("es");
    public static readonly Language Germany = new("de");
    public static readonly Language France = new("fr");
    public static readonly Language Hindi = new("hi");
    public static readonly Language Filipino = new("fil");
    public static readonly Language Italian = new("it");
    public static readonly Language Dutch = new("nl");
    public static readonly Language Japanese = new("ja");
    public static readonly Language Korean = new("ko");
    public static readonly Language Polish = new("pl");
    public static readonly Language Turkish = new("tr");
    public static readonly Language Ukrainian = new("uk");
    public static readonly Language ChineseSimplified = new("zh-Hans");
    public static readonly Language ChineseTraditional = new("zh-Hant");

    /// <summary>
    /// The regions catch countries whose parent culture is plain "es". With "es-AR", the list
    /// matches before the parent is tried, so the player gets this language and not Spanish.
    /// </summary>
    public static readonly Language SpanishLatam = new(
        "es-MX",
        "es-AR", "es-BO", "es-CL", "es-CO", "es-CR", "es-CU", "es-DO", "es-EC", "es-GQ", "es-GT",
        "es-HN", "es-MX", "es-NI", "es-PA", "es-PE", "es-PR", "es-PY", "es-SV", "es-UY", "es-VE");

    public string Code => Name;

    /// <summary>The culture for the names of months. It always has the game's calendar.</summary>
    public CultureInfo Calendar
    {
        get
        {
            // The code may come from the saved choice, so the platform may not know it. Then the
            // invariant culture is used, as it is for a culture whose default calendar isn't
            // Gregorian.
            try
            {
                return CultureInfo.GetCultureInfo(Code) is { Calendar: GregorianCalendar } culture ? culture : CultureInfo.InvariantCulture;
            }
            catch (CultureNotFoundException)
            {
                return CultureInfo.InvariantCulture;
            }
        }
    }

    /// <summary>Cultures that use this language although they have another code.</summary>
    public IReadOnlyList<string> Regions { get; } = regions;
}

public static class LanguageUtils
{
    /// <summary>
    /// GetLanguage can only return what is listed here, or English. A new language also needs a
    /// field and a case in LocalizationStringData, or its texts come out in English.
    /// </summary>
    private static readonly Language[] _supportedLanguage =
    [
        Language.Russian, Language.English, Language.Portuguese, Language.PortugueseBrazil, Language.Spanish, Language.SpanishLatam,
        Language.Germany, Language.France, Language.Hindi, Language.Filipino, Language.Italian, Language.Dutch, Language.Japanese,
        Language.Korean, Language.Polish, Language.Turkish, Language.Ukrainian, Language.ChineseSimplified, Language.ChineseTraditional,
    ];

    /// <summary>The game's language for this culture; English if the game doesn't have the language of the culture.</summary>
    public static Language GetLanguage(CultureInfo culture)
    {
        // The exact match must come before the parent: "pt-BR" would otherwise end as "pt".
        // "de-AT" matches nothing at first, then its parent "de" gives Germany. "sv-SE" fails both
        // ways and gets English.
        return _supportedLanguage.FirstOrDefault(language => IsIts(language.Code) || language.Regions.Any(IsIts))
            ?? _supportedLanguage.FirstOrDefault(language => language.Code == culture.Parent.Name)
            ?? Language.English;

        // On a machine without culture data "zh-Hans" is called "zh-HANS".
        bool IsIts(string name) => name.Equals(culture.Name, StringComparison.OrdinalIgnoreCase);
    }
}
