using Tovlin.Engine.Timing;
using Tovlin.Engine.Windowing;

namespace Tovlin.Benchmarks;

/// <summary>Measures what the game costs in a real window without any input, by turns with the fixed picture.</summary>
static class Sitting
{
    private const int Turns = 60;
    private const double TurnSeconds = 2;

    /// <summary>After this time without input the window treats the player as absent. The turns begin then.</summary>
    private const double SecondsUntilAbsent = 35;

    public static void Measure()
    {
        using var world = PlayedGame.Start(new() { Clock = new SystemDeviceClock(), IsManual = false });
        using var window = new GameWindow(world, new() { Size = (540, 960) });
        using var picture = new FixedPicture();
        var (sitting, drawing) = (TimeSpan.Zero, TimeSpan.Zero);
        TakeTurns().Forget();
        window.Run();
        var second = sitting / (Turns * TurnSeconds);
        Verdict.Tell($"a second of sitting ({second.TotalSeconds:0.0%} of a core)", second / (drawing / Turns), "× the fixed picture", 1.5);
        Verdict.Tell("sitting, memory", Environment.WorkingSet / 1e6, "MB", 200);

        async Task TakeTurns()
        {
            await Flow.Delay(SecondsUntilAbsent * 1000);

            // Frees the memory that the start has left behind, so that this doesn't happen in one of the turns.
            GC.Collect();
            for (var turn = 0; turn < Turns; turn++)
            {
                var start = Environment.CpuUsage.TotalTime;
                await Flow.Delay(TurnSeconds * 1000);
                var middle = Environment.CpuUsage.TotalTime;
                picture.Draw();
                sitting += middle - start;
                drawing += Environment.CpuUsage.TotalTime - middle;
            }

            window.Close();
        }
    }
}
