using Newtonsoft.Json.Linq;

namespace Tovlin.Core.Localization.Tools;

/// <summary>
/// Collects the characters that the texts use, so that fonts can be cut down to them. A character file is one line with each
/// character once, in ascending order; it only grows, and must exist before.
/// </summary>
[DeveloperEntry]
public sealed class LocalizationCharactersManager
{
    public string LocalizationPath = "";
    public string JapaneseLocalizationPath = "";
    public string ChineseLocalizationPath = "";
    public string AllCharacterOutFile = "";
    public string KoreanOutFile = "";
    public string JapaneseOutFile = "";
    public string ChineseOutFile = "";

    public static bool IsKoreanCharacter(char c) => c is >= '\uAC00' and <= '\uD7AF' or >= '\u1100' and <= '\u11FF';

    public static bool IsJapaneseCharacter(char c) =>
        c is >= '\u3040' and <= '\u30FF' or >= '\u4E00' and <= '\u9FAF' or >= '\u3400' and <= '\u4DBF';

    public static bool IsSimplifiedChinese(char c) => c is >= '\u4E00' and <= '\u9FFF';

    public static bool IsTraditionalChineseCharacter(char c) => IsSimplifiedChinese(c) || c is >= '\u3400' and <= '\u4DBF';

    public static bool IsChineseCharacter2(char c) => IsTraditionalChineseCharacter(c);

    /// <summary>A Chinese source needs all that is in it, its marks and digits included.</summary>
    public static bool IsChineseCharacter(char c) => true;

    /// <summary>Adds what a text file uses, in both cases.</summary>
    public static void UpdateAllCharacterTable(string sourcePath, string outFile, Func<char, bool>? filter = null)
    {
        var known = CharactersFromOutput(outFile);
        known.UnionWith(GetCharactersFromFile(sourcePath).Where(filter ?? (_ => true)));
        Write(outFile, known);
    }

    /// <summary>Adds what some columns of a table use, in both cases.</summary>
    public static void UpdateCharactersFile(string jsonPath, string outFile, Func<char, bool> filter, params string[] members) =>
        Write(outFile, UniqueCharacters(CharactersFromJson(jsonPath, members).Where(filter).Concat(CharactersFromOutput(outFile))));

    public static HashSet<char> CharactersFromOutput(string outFile) => CharactersFromLines(File.ReadLines(outFile).Take(1));

    public static HashSet<char> CharactersFromLines(IEnumerable<string> lines) => [.. lines.SelectMany(line => line)];

    public static HashSet<char> CharactersFromJson(string jsonPath, params string[] members) => CharactersFromLines(
        JArray.Parse(File.ReadAllText(jsonPath)).Cast<JObject>().SelectMany(row => members.Select(name => $"{row[name]}")));

    public static HashSet<char> UniqueCharacters(IEnumerable<char> characters) =>
        [.. characters.SelectMany(c => new[] { char.ToUpperInvariant(c), char.ToLowerInvariant(c) })];

    public static string ToOrderedString(IEnumerable<char> characters) => new([.. characters.Order()]);

    public static string GetCharactersFromFile(string path) => ToOrderedString(UniqueCharacters(CharactersFromLines(File.ReadLines(path))));

    [DeveloperEntry]
    public void UpdateAll() => UpdateAllCharacterTable(LocalizationPath, AllCharacterOutFile);

    [DeveloperEntry]
    public void UpdateKorean() => UpdateAllCharacterTable(LocalizationPath, KoreanOutFile, IsKoreanCharacter);

    [DeveloperEntry]
    public void UpdateJapanese() => UpdateAllCharacterTable(JapaneseLocalizationPath, JapaneseOutFile, IsJapaneseCharacter);

    [DeveloperEntry]
    public void UpdateChinese() => UpdateAllCharacterTable(ChineseLocalizationPath, ChineseOutFile, IsChineseCharacter);

    [DeveloperEntry]
    public void ParseAll()
    {
        UpdateCharactersFile(LocalizationPath, KoreanOutFile, IsKoreanCharacter, "ko");
        UpdateCharactersFile(LocalizationPath, JapaneseOutFile, IsJapaneseCharacter, "ja");

        // Tables name these two columns either way.
        UpdateCharactersFile(LocalizationPath, ChineseOutFile, IsChineseCharacter2, "zh-Hans", "zh-Hant", "ch_sim", "ch_trad");
        "Parce characrets DONE".log();
    }

    /// <summary>Halves of emojis are no characters by themselves; the encoding marks them instead of failing half-way.</summary>
    private static void Write(string outFile, HashSet<char> characters) =>
        File.WriteAllBytes(outFile, System.Text.Encoding.UTF8.GetBytes(ToOrderedString(characters)));
}
