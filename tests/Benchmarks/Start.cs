using System.Diagnostics;

namespace Tovlin.Benchmarks;

/// <summary>
/// Compares two starts, from the command to the main screen: that of the program as <c>./play</c> builds it, and that of the same
/// program when it isn't compiled ahead, has no cache of an earlier start, and has to use OpenGL.
/// </summary>
static class Start
{
    private const int Times = 7;
    private const string Played = "build/game/Tovlin.dll";
    private const string Plain = "src/Desktop/bin/Release/net10.0/Tovlin.dll";

    public static void Measure()
    {
        if (!File.Exists(Played) || !File.Exists(Plain))
            throw new FileNotFoundException("Run ./check speed start, which builds both programs.");
        var life = Directory.CreateTempSubdirectory().FullName;
        var (played, plain) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < Times; i++)
        {
            File.Delete(Path.Combine(life, "start.cache"));
            plain = Math.Min(plain, SecondsOf(Plain, life, "--opengl"));
            SecondsOf(Played, life);
            played = Math.Min(played, SecondsOf(Played, life));
        }

        Directory.Delete(life, recursive: true);
        Verdict.Tell($"start ({played:0.00} s)", played / plain, "× an unaided one", 0.7);
    }

    private static double SecondsOf(string program, string life, params string[] options)
    {
        var log = Path.Combine(life, "tovlin.log");
        File.Delete(log);
        var watch = Stopwatch.StartNew();
        using var game = Process.Start(
            new ProcessStartInfo("dotnet", [program, "--data", life, "--size", "540x960", .. options]) { RedirectStandardError = true })!;
        while (!File.Exists(log) || !File.ReadAllText(log).Contains("Screen ready: MainScreenView"))
        {
            if (game.WaitForExit(5))
                throw new InvalidOperationException($"The game did not start: {game.StandardError.ReadToEnd()}");
        }

        var seconds = watch.Elapsed.TotalSeconds;
        Process.Start("kill", [$"{game.Id}"]).WaitForExit();
        game.WaitForExit();
        return seconds;
    }
}
