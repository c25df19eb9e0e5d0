using System.Diagnostics;
using Tovlin.Benchmarks;

// Measures what players feel, as multiples of a yardstick, because machines differ. Best while the machine does nothing else,
// and with a screen, real or virtual: dotnet run -c Release --project tests/Benchmarks [NAME]
Dictionary<string, Action> benchmarks = new()
{
    ["start"] = Start.Measure,
    ["sitting"] = Sitting.Measure,
    ["motion"] = Motion.Measure,
    ["opening"] = Motion.MeasureOpenings,
    ["list"] = Motion.MeasureLongList,
    ["language"] = Motion.MeasureChangeOfLanguage,
    ["sounds"] = () => Sounds.Measure(args.ElementAtOrDefault(1)),
    ["evening"] = Evening.MeasureInMemory,
    ["evening-opengl"] = Evening.MeasureWithOpenGl,
};

if (args is [var wanted, ..])
{
    benchmarks[wanted]();
    return;
}

// Each benchmark runs in a process of its own, so that the memory of one isn't counted for another.
foreach (var name in benchmarks.Keys)
{
    using var one = Process.Start(Environment.ProcessPath!, name);
    one.WaitForExit();
    Environment.ExitCode |= one.ExitCode;
}
