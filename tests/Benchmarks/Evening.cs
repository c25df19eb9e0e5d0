/*
 * Simulates an hour of play and compares the memory used late in it with that used early. Both
 * entry points call `Measure` and differ only in the canvas and in how a frame is finished. Each
 * visit opens the next door, then alternates between playing a second and acting on the window
 * that is open. The working set is noted after every minute, and the run fails if it met too few
 * different windows.
 */
using SkiaSharp;
using Tovlin.App;
using Tovlin.Developer;
using Tovlin.Engine;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Input;
using Tovlin.Engine.Timing;
using Tovlin.Engine.Widgets;
using Tovlin.Engine.Windowing;
using Tovlin.Screens.Main.Widgets;
using Tovlin.Ui;

namespace Tovlin.Benchmarks;

/// <summary>Measures how memory grows in an hour in which all windows open and close and the game's own window is resized.</summary>
static class Evening
{
    private const int Minutes = 60;
    /// <summary>
    /// Each visit plays five seconds, so twelve of them fill a minute.
    /// </summary>
    private const int VisitsAMinute = 12;
    private const int FewestKinds = 40;

    private static UiService Ui => ApplicationRoot.Context!.Api.Ui;

    public static void MeasureInMemory()
    {
        // The largest window the loop asks for is 600 wide and 600 * 16 / 9 = 1066 high, so every
        // size fits on this surface.
        using var surface = SKSurface.Create(new SKImageInfo(600, 1067));
        Measure("memory", surface.Canvas, () => { });
    }

    public static void MeasureWithOpenGl()
    {
        using var gl = new GlCanvas(600, 1067);
        Measure("OpenGL", gl.Canvas, gl.Finish);
    }

    private static void Measure(string way, SKCanvas canvas, Action finish)
    {
        using var world = PlayedGame.Start(new());
        world.GetRich();
        var doors = Doors(world);
        var seen = new HashSet<string>();
        var chance = new Chance(1);
        var housekeeper = new Housekeeper();
        var memory = new double[Minutes];
        for (var minute = 0; minute < Minutes; minute++)
        {
            var width = chance.Next(400, 600);
            world.PixelSize = new(width, width * 16 / 9);
            // Carries on at the door where the previous minute stopped. With 50 doors, minute 4
            // starts at door 48 and goes on with 49, 0 and 1.
            for (var visit = 0; visit < VisitsAMinute; visit++)
                Visit(doors[(minute * VisitsAMinute + visit) % doors.Count]);
            // The working set covers the whole process, so it includes Skia's native memory, which
            // the managed heap's size would miss.
            memory[minute] = Environment.WorkingSet / 1e6;

            // Counted anew, so that an evening that gets stuck after some minutes is noticed.
            if (minute == 9)
                seen.Clear();
        }

        if (seen.Count < FewestKinds)
            throw new InvalidOperationException($"The evening got stuck: it saw only {string.Join(", ", seen)}.");

        // Averages, because the memory in use rises and falls by some megabytes from minute to minute.
        var (early, late) = (memory[10..20].Average(), memory[^10..].Average());
        // Compares minutes 10 to 19 with minutes 50 to 59, which leaves out the first ten minutes.
        // For example, 300 MB early and 330 MB late give 1.1.
        Verdict.Tell($"an hour in {seen.Count} windows, {way} ({early:0} MB at first)", late / early, "× that", 1.2);

        void Visit(Action open)
        {
            open();
            for (var second = 0; second < 5; second++)
            {
                // Time must pass before the check, so that a window has a chance to open, or to
                // close after the last action.
                PlayAndDrawASecond();
                if (!Ui.IsMainScreen)
                    Act(second);
            }
        }

        void Act(int second)
        {
            // Noted before acting, because a tap or Escape may already lead to another window.
            seen.Add($"{Ui.Current}");
            // Tries a random button first, then Escape, and from second 3 on hides the window
            // directly, so one that ignores Escape doesn't block the next visits. Without any
            // button, second 0 uses Escape as well.
            if (second == 0 && world.Registry.FindAll<Button>() is { Count: > 0 } buttons)
                world.TapAt(buttons[chance.Next(buttons.Count)].Placement.CanvasBounds().Center);
            else if (second < 3)
                world.Strike(Key.Escape);
            else
                Ui.Hide(Ui.Current);
        }

        void PlayAndDrawASecond()
        {
            for (var frame = 0; frame < 4; frame++)
            {
                world.Step(0.25);
                world.Renderer.FindChanges();
                world.Renderer.DrawChanges(canvas);
                finish();
                housekeeper.AfterFrame(world, 0.25);
            }
        }
    }

    /// <summary>Actions that open the markets, and all windows that the developer window can open for a hero without a business.</summary>
    private static List<Action> Doors(World world) =>
    [
        .. world.Registry.FindAll<UIPropertyMonitorNode>(includeInactive: true)
            .Select(door => (Action)(() => world.TapAt(door.Placement.CanvasBounds().Center))),
        .. WorkbenchFinds.Windows().Where(window => window.Name != nameof(UnopenedWindows.UpgradeBusiness))
            .Select(window => (Action)(() => Open(window))),
    ];

    private static void Open(WorkbenchWindow window)
    {
        // Supplies one value for each parameter of the method. If the call returns a task, it
        // isn't awaited, since the window may stay open until `Visit` closes it.
        var arguments = Array.ConvertAll(window.Show.GetParameters(), DeveloperEntry.FirstValue);
        (window.Show.Invoke(window.Service, arguments) as Task)?.Forget(window.Name);
    }
}
