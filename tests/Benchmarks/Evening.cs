using SkiaSharp;
using Tovlin.Engine;
using Tovlin.Engine.Headless;

namespace Tovlin.Benchmarks;

/// <summary>An hour in which windows come and go and the game's own window changes its size, drawn as on a desktop.</summary>
static class Evening
{
    public static void Measure()
    {
        using var world = PlayedGame.Start(new());
        using var surface = SKSurface.Create(new SKImageInfo(600, 1067));
        var chance = new Chance(1);
        var early = 0.0;
        for (var minute = 1; minute <= 60; minute++)
        {
            var width = chance.Next(400, 600);
            world.PixelSize = new(width, width * 16 / 9);
            for (var frame = 0; frame < 240; frame++)
                PlayAndDraw(frame);
            if (minute == 10)
                early = Memory();
        }

        Verdict.Tell($"an hour, memory ({early:0} MB after ten minutes)", Memory() / early, "× that", 1.15);

        void PlayAndDraw(int frame)
        {
            if (frame % 16 == 0)
                world.Strike(Engine.Input.Key.Escape);
            else if (frame % 4 == 0 && world.Registry.FindAll<Engine.Widgets.Button>() is { Count: > 0 } buttons)
                world.TapAt(buttons[chance.Next(buttons.Count)].Placement.CanvasBounds().Center);
            world.Step(0.25);
            world.Renderer.FindChanges();
            world.Renderer.DrawChanges(surface.Canvas);
        }
    }

    private static double Memory() => Environment.WorkingSet / 1e6;
}
