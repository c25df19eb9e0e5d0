using System.Diagnostics;
using Tovlin.Benchmarks;
using Tovlin.Engine.Diagnostics;

// Measures what players feel: ./check speed [NAME]. Machines differ, so times are multiples of the time that a fixed picture takes.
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
    // Among the warnings of a whole game the figures couldn't be found.
    var print = Log.Output;
    Log.Output = entry =>
    {
        if (entry.Level >= LogLevel.Error)
            print(entry);
    };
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
