/*
 * Names large powers and gives each a short sign. The values from Thousand on run without a gap
 * and serve as positions in the table of abbreviations, so the two must change together.
 */
namespace Tovlin.Foundation;

/// <summary>Powers of one thousand, by name.</summary>
public enum LargeNumber
{
    Thousand = 1,
    Million,
    Billion,
    Trillion,
    Quadrillion,
    Quintillion,
    Sextillion,
    Septillion,
    Octillion,
    Nonillion,
    Decillion,
    Undecillion,
    Duodecillion,
    Tredecillion,
    Quattuordecillion,
    Quindecillion,
    Sexdecillion,
    Septendecillion,
    Octodecillion,
    Novemdecillion,
    Vigintillion,
    Unvigintillion,
    Duovigintillion,
    Trevigintillion,
    Quattuorvigintillion,
    Quinvigintillion,
    Sexvigintillion,
    Septenvigintillion,
    Octovigintillion,
    Novemvigintillion,
    Trigintillion,
    Untrigintillion,
    Duotrigintillion,
    Tretrigintillion,
    Quattuortrigintillion,
    Quintrigintillion,
    Sextrigintillion,
    Septentrigintillion,
    Octotrigintillion,
    Novemtrigintillion,
    /// <summary>
    /// These two values are powers of ten, not of one thousand, and lie outside the table.
    /// </summary>
    Googol = 100,
    Centillion = 303,
}

public static partial class TwGeneral
{
    /// <summary>The highest power of the unbroken row of abbreviations.</summary>
    public const int MAX_NUMBER_INDEX = 40;

    // In the order of the names, from a thousand on. Case matters.
    private static readonly string[] Abbreviations =
    [
        "K", "M", "B", "t", "q", "Q", "s", "S", "o", "n", "d", "U", "D", "T", "Qt", "Qd", "Sd", "St", "O", "N",
        "v", "c", "Dd", "Td", "Qv", "Iv", "Sv", "Pv", "Ov", "Nv", "Tv", "Uv", "Dv", "TT", "QT", "IT", "ST", "PT", "OT", "NT",
    ];

    /// <summary>
    /// The table starts at zero and the names at one: Million is 2 and reads entry 1, "M". The
    /// range check keeps the index inside the 40 entries, so an undefined value such as 0 or 41
    /// gives "??" instead of throwing.
    /// </summary>
    public static string GetAbbreviation(LargeNumber number) => number switch
    {
        LargeNumber.Googol => "Go",
        LargeNumber.Centillion => "Ce",
        >= LargeNumber.Thousand and <= LargeNumber.Novemtrigintillion => Abbreviations[(int)number - 1],
        _ => "??",
    };
}
