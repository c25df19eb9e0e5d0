using SkiaSharp;
using Tovlin.App;
using Tovlin.Core.Localization;
using Tovlin.Engine;
using Tovlin.Engine.Widgets;
using Tovlin.Simulation.Belongings;

namespace Tovlin.Benchmarks;

/// <summary>Whole frames of the real screens, at 1080 × 1920 with OpenGL.</summary>
static class Motion
{
    private const double MostEmptyFrames = 12;

    public static void Measure()
    {
        using var gl = new GlCanvas(1080, 1920);
        using var world = PlayedGame.Start(new());
        var emptyFrame = EmptyFrameOn(gl);
        emptyFrame.Measure("main screen", _ => Frame(), MostEmptyFrames, mostUneven: 3);

        world.Enter(PropertyType.Work);
        world.Run(1);
        var list = world.Registry.FindAll<RecyclingList>().First();
        emptyFrame.Measure("job market, flicked", frame =>
        {
            list.ScrollPosition = Math.Abs((frame + 80) % 80 - 40) * 60;
            Frame();
        }, MostEmptyFrames, mostUneven: 3);

        void Frame()
        {
            world.Step(1 / 60.0);
            world.Renderer.Draw(gl.Canvas);
            gl.Finish();
        }
    }

    /// <summary>What a list costs before anything is drawn, and what a frame costs in which nothing happens.</summary>
    public static void MeasureLongList()
    {
        const int Frames = 1000;
        using var gl = new GlCanvas(1080, 1920);
        using var world = new World();
        var emptyFrame = EmptyFrameOn(gl);
        var list = new LongList();
        emptyFrame.Measure("list of 10,000 rows, loaded", _ => Step(list.Load), 2);
        emptyFrame.Measure("list of 10,000 rows, flicked", frame => Step(() => list.Flick(frame)), 0.5);
        emptyFrame.Measure("a text in the list changes", frame => Step(() => list.Write(frame)), 0.2);
        emptyFrame.Measure("idle frame, nothing drawn", _ => world.Step(), 0.1);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
            world.Step();
        Verdict.Tell("idle frame, memory thrown away", (GC.GetAllocatedBytesForCurrentThread() - before) / Frames, "bytes", 0);

        void Step(Action change)
        {
            change();
            world.Step(1 / 60.0);
        }
    }

    /// <summary>The table of texts is read beside the frames.</summary>
    public static void MeasureChangeOfLanguage()
    {
        using var world = PlayedGame.Start(new() { IsManual = false });
        var change = ApplicationRoot.Context!.Services.Localization.ChangeLanguage(Language.Germany);
        var longest = 0.0;
        while (!change.IsCompleted)
            longest = Math.Max(longest, Yardstick.TimeOf(_ => world.Step(), 0));
        Verdict.Tell("another language, longest frame", longest, "ms", 50);
    }

    private static Yardstick EmptyFrameOn(GlCanvas gl) => new("an empty frame", _ =>
    {
        gl.Canvas.Clear(SKColors.Black);
        gl.Finish();
    });
}
