using System.Diagnostics;

namespace Tovlin.Benchmarks;

/// <summary>
/// Measures work as a multiple of a yardstick. Both run in turns, so that whatever else the machine does hits them alike,
/// and the best tenth of each counts.
/// </summary>
sealed class Yardstick(string name, Action<int> yardstick)
{
    private const int Rounds = 150;

    public void Measure(string what, Action<int> work, double most)
    {
        var (own, measured) = (new double[Rounds], new double[Rounds]);
        for (var i = -10; i < Rounds; i++)
        {
            var first = TimeOf(yardstick, i);
            var second = TimeOf(work, i);
            if (i >= 0)
                (own[i], measured[i]) = (first, second);
        }

        Array.Sort(own);
        Array.Sort(measured);
        var times = measured[Rounds / 10] / own[Rounds / 10];
        var verdict = times <= most ? "" : $"  TOO SLOW: {most:0.#} at most";
        Console.WriteLine($"{what,-34}{measured[Rounds / 10],8:0.000} ms {times,7:0.0} × {name}{verdict}");
        if (times > most)
            Environment.ExitCode = 1;
    }

    private static double TimeOf(Action<int> work, int round)
    {
        var start = Stopwatch.GetTimestamp();
        work(round);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
