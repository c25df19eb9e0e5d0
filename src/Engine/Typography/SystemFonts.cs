namespace Tovlin.Engine.Typography;

/// <summary>Fonts that systems have for scripts that Inter lacks. Typefaces that a system doesn't have are stepped over.</summary>
public static class SystemFonts
{
    private static readonly string[] GeneralNames = ["Noto Sans", "Noto Sans Devanagari", "Nirmala UI", "Kohinoor Devanagari"];
    private static readonly string[] JapaneseNames = ["Noto Sans CJK JP", "Noto Sans JP", "Yu Gothic UI", "Hiragino Sans"];
    private static readonly string[] KoreanNames = ["Noto Sans CJK KR", "Noto Sans KR", "Malgun Gothic", "Apple SD Gothic Neo"];
    private static readonly string[] ChineseNames = ["Noto Sans CJK SC", "Noto Sans SC", "Microsoft YaHei UI", "PingFang SC"];

    /// <summary>Rare Latin and Cyrillic letters, signs, and Hindi.</summary>
    public static FontFamily General { get; } = FontFamily.FromSystem("General", GeneralNames);

    public static FontFamily Japanese { get; } = FontFamily.FromSystem("Japanese", JapaneseNames);

    public static FontFamily Korean { get; } = FontFamily.FromSystem("Korean", KoreanNames);

    public static FontFamily Chinese { get; } = FontFamily.FromSystem("Chinese", ChineseNames);

    /// <summary>All scripts together. Characters that Chinese and Japanese write differently look Chinese.</summary>
    public static FontFamily All { get; } =
        FontFamily.FromSystem("All", [.. GeneralNames, .. ChineseNames, .. JapaneseNames, .. KoreanNames]);
}
