using System.Diagnostics;

namespace Tovlin.Benchmarks;

/// <summary>
/// Measures short work as a share of the fixed picture. Both run in turns, so that other programs slow them down alike. Compared are the
/// times that a tenth of the runs stay below.
/// </summary>
sealed class Yardstick(FixedPicture picture)
{
    private const int Rounds = 150;

    public void Measure(string what, Action<int> work, double mostPercent)
    {
        var (pictures, measured) = (new double[Rounds], new double[Rounds]);
        for (var i = -10; i < Rounds; i++)
        {
            var first = TimeOf(_ => picture.Draw(), i);
            var second = TimeOf(work, i);
            if (i >= 0)
                (pictures[i], measured[i]) = (first, second);
        }

        Array.Sort(pictures);
        Array.Sort(measured);
        var (unit, time) = (pictures[Rounds / 10], measured[Rounds / 10]);
        Verdict.Tell($"{what} ({time:0.000} ms)", time / unit * 100, "% of the fixed picture", mostPercent);
    }

    public static double TimeOf(Action<int> work, int round)
    {
        var start = Stopwatch.GetTimestamp();
        work(round);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
