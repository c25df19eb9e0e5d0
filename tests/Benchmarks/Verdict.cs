namespace Tovlin.Benchmarks;

static class Verdict
{
    /// <summary>Prints a figure, and lets the run fail when it is above its limit.</summary>
    public static void Tell(string what, double figure, string unit, double most)
    {
        var holds = figure <= most;
        Console.WriteLine($"{what,-44}{figure,8:0.0#} {unit}{(holds ? "" : $"  TOO MUCH: {most:0.##} at most")}");
        if (!holds)
            Environment.ExitCode = 1;
    }
}
