namespace Tarnwick.Foundation.General;

public static partial class TwGeneral
{
    /// <summary>The highest power of one thousand up to which all powers have an abbreviation.</summary>
    public const int MAX_NUMBER_INDEX = 40;

    // The abbreviations in the order of <see cref="LargeNumber"/>, starting with a thousand. Upper and lower case differ.
    private static readonly string[] Abbreviations =
    [
        "K", "M", "B", "t", "q", "Q", "s", "S", "o", "n", "d", "U", "D", "T", "Qt", "Qd", "Sd", "St", "O", "N",
        "v", "c", "Dd", "Td", "Qv", "Iv", "Sv", "Pv", "Ov", "Nv", "Tv", "Uv", "Dv", "TT", "QT", "IT", "ST", "PT", "OT", "NT",
    ];

    public static string GetAbbreviation(LargeNumber number) => number switch
    {
        LargeNumber.Googol => "Go",
        LargeNumber.Centillion => "Ce",
        >= LargeNumber.Thousand and <= LargeNumber.Novemtrigintillion => Abbreviations[(int)number - 1],
        _ => "??",
    };
}
