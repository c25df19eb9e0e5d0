using Tovlin.Engine.Storage;

namespace Tovlin.Engine.Tests;

/// <summary>What runs when a test starts this assembly as a process of its own.</summary>
internal static class Program
{
    /// <summary>Saves preferences until the process is killed, and prints the number of each save once it is on the disk.</summary>
    public static void Main(string[] args)
    {
        using var folder = new DataFolder(args[0]);
        var preferences = new Preferences(folder);
        preferences.EndTrial();
        for (var generation = preferences.GetInt("generation") + 1; ; generation++)
        {
            preferences.SetInt("generation", generation);
            preferences.SetText("life", new((char)('a' + generation % 26), 1_000_000));
            if (!preferences.Flush())
                return;
            Console.WriteLine(generation);
        }
    }
}
