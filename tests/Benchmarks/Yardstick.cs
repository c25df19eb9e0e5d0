using System.Diagnostics;

namespace Tovlin.Benchmarks;

/// <summary>
/// Measures work as a multiple of other work, the yardstick. Both run in turns, so that other programs slow them down alike.
/// Compared are the times that a tenth of the runs stay below.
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
        Verdict.Tell($"{what} ({measured[Rounds / 10]:0.0} ms)", times, $"× {name}", most);
    }

    public static double TimeOf(Action<int> work, int round)
    {
        var start = Stopwatch.GetTimestamp();
        work(round);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
