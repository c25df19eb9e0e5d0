using System.Reflection;
using Newtonsoft.Json;

namespace Tovlin.Core.Localization.Tools;

/// <summary>Splits a table of texts into one file for each language, in the player's folder.</summary>
public static class LocalizationManager
{
    /// <summary>The column of the keys, then those of the languages.</summary>
    internal static FieldInfo[] Columns => typeof(LocalizationStringData).GetFields();

    public static List<string> GetLanguages() => [.. Columns.Skip(1).Select(column => column.Name)];

    /// <summary>Writes the files. If a key occurs twice, this fails before anything is written.</summary>
    [DeveloperEntry]
    public static void SaveLocalizationData(string table)
    {
        var rows = ReadRows(table);
        foreach (var column in Columns.Skip(1))
            SaveLanguageFile(rows.ToDictionary(row => row.id, row => $"{column.GetValue(row)}"), column.Name);
    }

    public static void SaveLanguageFile(Dictionary<string, string> texts, string language) =>
        World.Current.Files.WriteBytes(FileOf(language), BinarySaveProvider.Pack(texts));

    /// <summary>The texts of a language; empty if it has no file.</summary>
    public static Dictionary<string, string> LoadLanguageFile(string language) =>
        World.Current.Files.ReadBytes(FileOf(language)) is { } bytes
            ? BinarySaveProvider.Unpack<Dictionary<string, string>>(bytes, FileOf(language)) ?? []
            : [];

    internal static List<LocalizationStringData> ReadRows(string table) =>
        JsonConvert.DeserializeObject<List<LocalizationStringData>>(table) ?? [];

    private static string FileOf(string language) => language + ".bin";
}
