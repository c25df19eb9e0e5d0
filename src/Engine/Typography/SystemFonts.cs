namespace Tovlin.Engine.Typography;

/// <summary>System fonts for scripts that Inter lacks. Typefaces that the system doesn't have are skipped.</summary>
public static class SystemFonts
{
    private static readonly string[] GeneralNames = ["Noto Sans", "Noto Sans Devanagari", "Nirmala UI", "Kohinoor Devanagari"];
    private static readonly string[] JapaneseNames = ["Noto Sans CJK JP", "Noto Sans JP", "Yu Gothic UI", "Hiragino Sans"];
    private static readonly string[] KoreanNames = ["Noto Sans CJK KR", "Noto Sans KR", "Malgun Gothic", "Apple SD Gothic Neo"];
    private static readonly string[] ChineseNames = ["Noto Sans CJK SC", "Noto Sans SC", "Microsoft YaHei UI", "PingFang SC"];

    /// <summary>Fonts for rare Latin and Cyrillic letters, symbols, and Hindi.</summary>
    public static FontFamily General { get; } = FontFamily.FromSystem("General", GeneralNames);

    public static FontFamily Japanese { get; } = FontFamily.FromSystem("Japanese", JapaneseNames);

    public static FontFamily Korean { get; } = FontFamily.FromSystem("Korean", KoreanNames);

    public static FontFamily Chinese { get; } = FontFamily.FromSystem("Chinese", ChineseNames);

    /// <summary>Fonts for all scripts together. Characters that are written differently in Chinese and Japanese look Chinese.</summary>
    public static FontFamily All { get; } =
        FontFamily.FromSystem("All", [.. GeneralNames, .. ChineseNames, .. JapaneseNames, .. KoreanNames]);
}
