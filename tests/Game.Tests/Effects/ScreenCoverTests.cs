/*
 * Drives the screen blur and the transition built on it, and judges them by rendered pixels. The
 * constructor loads a page, marks the renderer as watched, steps once and only then fetches the
 * transition service. Tests ask for a picture or a transition, step the world frame by frame, and
 * compare snapshots or the global textures that shaders read. The frame counts matter, as the
 * picture is taken some steps after the request.
 */
using System.Numerics;
using static Tarnwick.Graphics.Covers.Singleton_ScreenBlur;

namespace Tovlin.Game.Tests.Effects;

public sealed class ScreenCoverTests : IDisposable
{
    private readonly World world = new(new() { PixelSize = new(270, 480) });
    private readonly Singleton_BlurTransition cover;
    private readonly SceneObject page;

    public ScreenCoverTests()
    {
        world.Views.Register(typeof(GameApi).Assembly);
        page = world.Views.CreateScene().Find("LoadingWindowView")!;
        // An unwatched renderer makes Transition apply its change at once, so the tests of
        // transitions need this to be on.
        world.Renderer.IsWatched = true;
        world.Step();
        cover = Singleton.Get<Singleton_BlurTransition>()!;
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_transition_first_shows_a_picture_of_the_old_screen()
    {
        // The game's clock stands still, so that the hero doesn't move and the page stays the same.
        world.Clock.Scale = 0;
        var before = Picture();
        cover.Transition(() => page.SetActive(false), ProcessCommand.Nothing);
        // The first step leaves the page alone and the second one switches it off. The screen
        // still looks as before, because the cover shows the picture taken of the old page.
        world.Step();
        Assert.True(page.IsActive);
        world.Step();
        Assert.False(page.IsActive);
        Assert.Equal(before, Picture());

        world.Run(1);
        var after = Picture();
        Assert.NotEqual(before, after);
        // Bringing the page back must restore the first picture exactly, which shows that the
        // cover has gone without a trace.
        page.SetActive(true);
        Assert.Equal(before, Picture());
    }

    [Theory]
    [InlineData(ProcessCommand.Blur)]
    [InlineData(ProcessCommand.WashAway)]
    [InlineData(ProcessCommand.ZoomOut)]
    public void The_blurred_picture_changes_in_ten_steps(ProcessCommand command)
    {
        var isTaken = false;
        // An image over the whole screen, drawn with the blur's material, makes the blurred
        // texture visible to Picture.
        var copy = new SceneObject("Copy").Add<Image>();
        copy.Placement.Fill();
        Singleton.Get<Singleton_ScreenBlur>()!.RequestUpdate(() => isTaken = true, command);
        world.Step();
        world.Step();
        Assert.True(isTaken);
        copy.Material = Singleton_ScreenBlur.CreateMaterial();

        var pictures = new List<string>();
        for (var i = 0; i < 13; i++)
        {
            pictures.Add(Picture());
            world.Step();
        }

        // Thirteen pictures hold eleven different ones: the starting picture and ten steps.
        // Numbers 10 and 12 are equal, so nothing changes after the last step.
        Assert.Equal(11, pictures.Distinct().Count());
        Assert.Equal(pictures[10], pictures[12]);
    }

    [Fact]
    public void All_callers_are_told_once_and_in_order_when_the_picture_is_taken()
    {
        var told = "";
        var blur = Singleton.Get<Singleton_ScreenBlur>()!;
        blur.RequestUpdate(() => told += "a");
        // A callback that throws must not keep the later ones from being told. The result "ab"
        // also shows the order and that nobody is told twice.
        blur.RequestUpdate(() => throw new InvalidOperationException("a change that fails"));
        blur.RequestUpdate(() => told += "b");
        world.Run(1);
        Assert.Equal("ab", told);
    }

    [Fact]
    public void If_nobody_watches_the_window_a_change_happens_without_a_transition()
    {
        world.Renderer.IsWatched = false;
        cover.Transition(() => page.SetActive(false));
        Assert.False(page.IsActive);
    }

    /// <summary>
    /// Each string lists the blur passes in the order seen. Blur takes ten passes and Nothing takes
    /// nine, and a background with its own camera leads to two series, of ten and then nine.
    /// </summary>
    [Theory]
    [InlineData(GrabMethod.RenderFromCamera, ProcessCommand.Blur, false, "1 2 3 4 5 6 7 8 9 10")]
    [InlineData(GrabMethod.ScreenCapture, ProcessCommand.Nothing, false, "1 2 3 4 5 6 7 8 9")]
    [InlineData(GrabMethod.RenderFromCamera, ProcessCommand.Blur, true, "1 2 3 4 5 6 7 8 9 10 1 2 3 4 5 6 7 8 9")]
    public void A_background_with_its_own_camera_gets_its_own_picture(
        GrabMethod method, ProcessCommand command, bool hasCamera, string passes)
    {
        var blur = Singleton.Get<Singleton_ScreenBlur>()!;
        blur.grabMethod = method;
        if (hasCamera)
        {
            var holder = new SceneObject("Background");
            // This camera shows only its own empty object, so its picture is one flat colour. That
            // is how the background is told apart from the effect below.
            holder.Add<Camera>().Shows = holder;
            holder.Add<Singleton_ScreenBlurBackgroundController>();
        }

        blur.RequestUpdate(null, command);
        // The leading 0 gives the first comparison something to compare with, and Skip(1) drops it
        // again. Only changes are added, so a pass that lasts several frames is listed once.
        var seen = new List<float> { 0 };
        for (var frame = 0; frame < 24; frame++)
        {
            world.Step();
            if (world.Materials.GetFloat(ValueNames.IdOf("_twPp_Screen_Blur_Iteration")) is var pass && pass != seen[^1])
                seen.Add(pass);
        }

        Assert.Equal((passes, BlurStep.Off, null), (string.Join(' ', seen.Skip(1)), blur.step, blur.NeedAttention()));
        Assert.Equal(hasCamera, Global("Background").Distinct().Count() == 1);
        Assert.True(Global("Effect").Distinct().Count() > 1);
    }

    [Fact]
    public void The_background_stays_until_a_new_one_is_requested()
    {
        var blur = Singleton.Get<Singleton_ScreenBlur>()!;
        blur.RequestUpdate();
        world.Run(0.6);
        page.SetActive(false);
        // The page is hidden by now, so the effect turns into one flat colour. The background
        // keeps the many colours of the earlier picture, because this request leaves it out.
        blur.RequestUpdate(null, ProcessCommand.Nothing, updateBackground: false);
        world.Run(0.6);
        Assert.Single(Global("Effect").Distinct());
        Assert.True(Global("Background").Distinct().Count() > 1);

        // Invalidating outweighs updateBackground: false, so the next request renews the
        // background too and it becomes flat as well.
        blur.InvalidateBackground();
        blur.RequestUpdate(null, ProcessCommand.Blur, updateBackground: false);
        world.Run(0.1);
        Assert.Single(Global("Background").Distinct());
    }

    [Fact]
    public void A_covered_screen_takes_no_taps_until_it_is_uncovered()
    {
        cover.Transition(null);
        world.Run(0.15);
        // The cover is requested while a transition is still running, and with a change that
        // throws. It must still end up fully opaque and take the taps.
        var covered = cover.SetObscure(() => throw new InvalidOperationException("a change that fails"), ProcessCommand.ZoomOut);
        world.Run(1);
        Assert.Equal(1, world.Input.ObjectsAt(Vector2.Zero).Single(o => o.Name == "BlurImage").Get<Image>()!.Alpha);

        covered.Dispose();
        Assert.True(cover.Material!.HasKeyword("FADE_TO_CENTER"));
        // A cover that is released in the same moment must also go away completely, leaving
        // neither an image to tap nor an enabled service.
        cover.SetObscure(null).Dispose();
        world.Run(1);
        Assert.DoesNotContain(world.Input.ObjectsAt(Vector2.Zero), o => o.Name == "BlurImage");
        Assert.False(cover.Enabled);
    }

    [Fact]
    public void The_cover_reaches_the_edges_of_the_screen()
    {
        cover.SetObscure(() => page.SetActive(false));
        world.Run(1);
        using var picture = world.Renderer.TakeSnapshot();
        // Rows are 270 pixels wide, so index 135 is the middle of the first row. The page is off,
        // so a colour other than the background's must come from the cover.
        Assert.NotEqual((Color32)world.Renderer.Background, picture.GetPixels()[135]);
    }

    [Fact]
    public void Of_several_tabs_chosen_during_a_transition_the_last_one_opens()
    {
        var (tabs, shown) = (new TabSwitchEffect(), new List<DayOfWeek>());
        foreach (var day in new[] { DayOfWeek.Sunday, DayOfWeek.Monday, DayOfWeek.Friday })
            tabs.SetTab(day, shown.Add);
        // Sunday opens at once, inside SetTab. Monday and Friday come while the transition runs,
        // so Friday replaces Monday, and choosing the open Friday again later does nothing.
        Assert.Equal([DayOfWeek.Sunday], shown);
        world.Run(1);
        tabs.SetTab(DayOfWeek.Friday, shown.Add);
        world.Run(1);
        Assert.Equal([DayOfWeek.Sunday, DayOfWeek.Friday], shown);
    }

    [Fact]
    public void If_the_blur_service_is_missing_callers_do_not_wait()
    {
        using var log = new LogBook();
        Singleton.Get<Singleton_ScreenBlur>()!.Object.DestroyNow();
        // MoveNext returning false means that the sequence ends at once, so a coroutine waiting on
        // it carries on.
        Assert.False(cover.SetObscureIEnumerator().MoveNext());
        Assert.Equal(["Service Singleton_ScreenBlur is missing"], log.Errors);
    }

    private Color32[] Global(string name) =>
        ((PixelTexture)world.Materials.GetTexture(ValueNames.IdOf("_twPp_Global_Screen_" + name))!).GetPixels();

    /// <summary>
    /// Equal pictures give equal strings, so the tests can compare and count them like plain
    /// values.
    /// </summary>
    private string Picture()
    {
        using var picture = world.Renderer.TakeSnapshot();
        return Convert.ToBase64String(picture.ToPng());
    }
}
