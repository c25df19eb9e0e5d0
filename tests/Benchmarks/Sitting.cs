using Tovlin.Engine.Timing;
using Tovlin.Engine.Windowing;

namespace Tovlin.Benchmarks;

/// <summary>Measures the game in a real window without any input, by turns with and without drawing.</summary>
static class Sitting
{
    /// <summary>The length of a turn. It is short and no round number, so that paydays and saves fall into both kinds of turns.</summary>
    private const double TurnSeconds = 2.3;

    private const int Turns = 30;

    /// <summary>After this time without input the window treats the player as absent. The turns begin then.</summary>
    private const double SecondsUntilAbsent = 35;

    public static void Measure()
    {
        using var world = PlayedGame.Start(new() { Clock = new SystemDeviceClock(), IsManual = false });
        using var window = new GameWindow(world, new() { Size = (540, 960) });
        var (drawn, undrawn) = (TimeSpan.Zero, TimeSpan.Zero);
        TakeTurns().Forget();
        window.Run();
        var share = drawn.TotalSeconds / (Turns * TurnSeconds);
        Verdict.Tell($"sitting ({share:0.0%} of a core)", drawn / undrawn, "× the same without drawing", 2.5);
        Verdict.Tell("sitting, memory", Environment.WorkingSet / 1e6, "MB", 200);

        async Task TakeTurns()
        {
            await Flow.Delay(SecondsUntilAbsent * 1000);

            // Frees the memory that the start has left behind, so that this doesn't happen in one of the turns.
            GC.Collect();
            for (var turn = 0; turn < Turns; turn++)
            {
                drawn += await Turn(isDrawing: true);
                undrawn += await Turn(isDrawing: false);
            }

            window.Close();
        }

        async Task<TimeSpan> Turn(bool isDrawing)
        {
            window.IsDrawing = isDrawing;
            var before = Environment.CpuUsage.TotalTime;
            await Flow.Delay(TurnSeconds * 1000);
            return Environment.CpuUsage.TotalTime - before;
        }
    }
}
