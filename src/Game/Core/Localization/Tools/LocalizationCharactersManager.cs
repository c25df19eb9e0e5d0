using Newtonsoft.Json.Linq;

namespace Tovlin.Core.Localization.Tools;

/// <summary>
/// Collects the characters that the texts use, so that fonts can be reduced to them. A character file is one line with each character once,
/// in ascending order. It must exist already; characters are only added to it.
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

    /// <summary>Accepts every character, because a Chinese font also needs the marks and digits of the texts.</summary>
    public static bool IsChineseCharacter(char c) => true;

    /// <summary>Adds the characters of a text file, as capitals and as small letters.</summary>
    public static void UpdateAllCharacterTable(string sourcePath, string outFile, Func<char, bool>? filter = null)
    {
        var known = CharactersFromOutput(outFile);
        known.UnionWith(GetCharactersFromFile(sourcePath).Where(filter ?? (_ => true)));
        Write(outFile, known);
    }

    /// <summary>Adds the characters of some columns of a table, as capitals and as small letters.</summary>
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

        // Tables have either pair of names for these two columns.
        UpdateCharactersFile(LocalizationPath, ChineseOutFile, IsChineseCharacter2, "zh-Hans", "zh-Hant", "ch_sim", "ch_trad");
        "Parce characrets DONE".log();
    }

    /// <summary>Writes the characters. Half an emoji is no character by itself; this encoding replaces it instead of failing.</summary>
    private static void Write(string outFile, HashSet<char> characters) =>
        File.WriteAllBytes(outFile, System.Text.Encoding.UTF8.GetBytes(ToOrderedString(characters)));
}
