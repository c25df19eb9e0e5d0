using System.Numerics;
using Tovlin.App;
using Tovlin.Core.Localization;
using Tovlin.Engine;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Widgets;
using Tovlin.Engine.Windowing;
using Tovlin.Simulation.Environments;

namespace Tovlin.Benchmarks;

/// <summary>Measures whole frames of the real screens, at 1080 × 1920 with OpenGL.</summary>
static class Motion
{
    private const double MostPictures = 0.6;
    private const string Unit = "× the fixed picture";
    private const int Frames = 150;

    public static void Measure()
    {
        using var gl = new GlCanvas(1080, 1920);
        Moving("main screen", _ => _ => { });
        Moving("main screen, the hero goes to work", GoToWork);
        Moving("job market, flicked", FlickTheJobs);
        Moving("slots, spinning", Spin);
        Moving("money gun, firing", Fire);
        Moving("dig board, dug", Dig);

        void Moving(string what, Func<World, Action<int>> setUp)
        {
            var take = Take.Of(gl, Frames, setUp);
            Verdict.Tell($"{what} ({take.Median:0.0} ms)", take.Median / take.FixedPicture, Unit, MostPictures);
            Verdict.Tell($"{what}, longest frame", take.Frames.Max() / take.Median, "× the median", 3);
        }
    }

    /// <summary>Measures the frames in which windows open that the game hasn't shown since its start.</summary>
    public static void MeasureOpenings()
    {
        using var gl = new GlCanvas(1080, 1920);
        foreach (var market in new[] { PropertyType.Work, PropertyType.Home, PropertyType.Clothes, PropertyType.Food })
            Opening($"{market}", world => world.Enter(market));
        Opening("Games", _ => PlayedGame.Services.MiniGamesScreen.Show());
        Opening("Slots", _ => PlayedGame.Services.SlotsScreen.Show());

        void Opening(string what, Action<World> open)
        {
            var take = Take.Of(gl, 40, world => frame =>
            {
                if (frame == 0)
                    open(world);
            });

            // The window is built in the first frame, before anything of it moves.
            var longest = take.Frames.Skip(1).Max();
            Verdict.Tell($"{what} answers the tap", take.Frames[0] / take.FixedPicture, Unit, 2);
            Verdict.Tell($"{what} comes in, longest frame", longest / take.FixedPicture, Unit, 2 * MostPictures);
        }
    }

    /// <summary>Measures what a long list costs before anything is drawn, and what a frame costs in which nothing happens.</summary>
    public static void MeasureLongList()
    {
        const int IdleFrames = 1000;
        using var picture = new FixedPicture();
        using var world = new World();
        var yardstick = new Yardstick(picture);
        var list = new LongList();
        yardstick.Measure("list of 10,000 rows, loaded", _ => Step(list.Load), 1);
        yardstick.Measure("list of 10,000 rows, flicked", frame => Step(() => list.Flick(frame)), 0.2);
        yardstick.Measure("a text in the list changes", frame => Step(() => list.Write(frame)), 0.3);
        yardstick.Measure("idle frame, nothing drawn", _ => world.Step(), 0.05);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < IdleFrames; i++)
            world.Step();
        Verdict.Tell("idle frame, memory thrown away", (GC.GetAllocatedBytesForCurrentThread() - before) / IdleFrames, "bytes", 0);

        void Step(Action change)
        {
            change();
            world.Step(1 / 60.0);
        }
    }

    /// <summary>
    /// Measures the longest frame while the language changes. The table of texts is read in the background meanwhile. The best of several
    /// games counts, because the work of other programs may fall on that frame.
    /// </summary>
    public static void MeasureChangeOfLanguage()
    {
        using var picture = new FixedPicture();
        var (longest, fixedPicture) = (double.MaxValue, double.MaxValue);
        for (var game = 0; game < Take.Times; game++)
        {
            using var world = PlayedGame.Start(new() { IsManual = false });
            LetSettle(world);
            longest = Math.Min(longest, LongestFrameOfChange(world));
            fixedPicture = Math.Min(fixedPicture, Yardstick.TimeOf(_ => picture.Draw(), 0));
        }

        Verdict.Tell($"another language, longest frame ({longest:0} ms)", longest / fixedPicture, Unit, 1.5);
    }

    /// <summary>Lets the game build its first windows, and frees memory as the real window does. Neither belongs to the measurement.</summary>
    private static void LetSettle(World world)
    {
        var housekeeper = new Housekeeper();
        for (var settled = world.Clock.RealElapsed + 5; world.Clock.RealElapsed < settled;)
        {
            world.Step();
            housekeeper.AfterFrame(world, world.Clock.UnscaledDelta);
        }
    }

    private static double LongestFrameOfChange(World world)
    {
        var longest = 0.0;
        var change = ApplicationRoot.Context!.Services.Localization.ChangeLanguage(Language.Germany);
        while (!change.IsCompleted)
            longest = Math.Max(longest, Yardstick.TimeOf(_ => world.Step(), 0));
        return longest;
    }

    private static Action<int> GoToWork(World world)
    {
        var stage = ApplicationRoot.Context!.DynamicData.MainScreen.View!.MainSceneContent;
        PlayedGame.Services.DaskAnimationService.Do(stage.Clothes, "go-to-work", "work/2_6");
        return _ => { };
    }

    private static Action<int> FlickTheJobs(World world)
    {
        world.Enter(PropertyType.Work);
        world.Run(1);
        var list = world.Registry.FindAll<RecyclingList>().First();
        list.NormalizedPosition = 0;
        return frame => list.NormalizedPosition = 1 - MathF.Abs(frame * 4f / Frames % 2 - 1);
    }

    private static Action<int> Spin(World world)
    {
        world.Play("Slots");
        world.Tap("SpinButton");

        // A spin ends after half of the frames, so further taps start another one.
        var button = world.Root.Find("SpinButton")!.Placement.CanvasBounds().Center;
        return frame => TapNowAndThen(world, frame, every: 6, button);
    }

    private static Action<int> Fire(World world)
    {
        world.Play("MoneyGun");
        return frame => TapNowAndThen(world, frame, every: 8, Vector2.Zero);
    }

    private static Action<int> Dig(World world)
    {
        world.Play("DigGame");
        while (!ApplicationRoot.Context!.DynamicData.DigMiniGame.IsTutorialFinished)
            world.Tap("SkipButton", patience: 10);
        world.Run(1);
        var board = world.Root.Find("BoardView")!.Placement.CanvasBounds();
        return frame => TapNowAndThen(world, frame, every: 30, board.Min + board.Size * (frame + 15f) / (Frames + 15));
    }

    private static void TapNowAndThen(World world, int frame, int every, Vector2 point)
    {
        if (frame % every == 0)
            world.Input.ReportDown(point);
        else if (frame % every == 1)
            world.Input.ReportUp(point);
    }
}
