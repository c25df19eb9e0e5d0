using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Balance;

/// <summary>Writes what "./check balance" prints, and the diaries of the lives.</summary>
internal static class Report
{
    private static string Folder => Path.Combine(PictureFolder.Build, "balance");

    /// <summary>Writes a section of the report. The sections are printed in the order of their names.</summary>
    public static void Write(string section, string text) =>
        File.WriteAllText(
            Path.Combine(Directory.CreateDirectory(Path.Combine(Folder, "report")).FullName, $"{section}.txt"), text + "\n\n");

    public static void Write(string name, Diary diary) =>
        File.WriteAllLines(Path.Combine(Directory.CreateDirectory(Folder).FullName, $"{name}.txt"), diary.Pages);
}
