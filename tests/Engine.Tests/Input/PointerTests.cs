/*
 * Tests how reported pointer and key input reaches the objects of a scene. The Report methods put
 * input in, and world.Step hands it to the handlers, so a test reports, steps and then compares.
 * Probes from Stage write what they receive into the one shared log, which makes the order across
 * objects part of the result. Play does this for a whole gesture, with a frame for each point.
 */
using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Input;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Input;

public sealed class PointerTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> log = [];

    public void Dispose() => world.Dispose();

    /// <summary>Changes to a scene, and what a press hits then. Window, card and cover handle presses; the card's icon doesn't.</summary>
    public static TheoryData<string, Action<SceneObject, SceneObject, SceneObject>, string> Covers => new()
    {
        { "the cover gets it", (_, _, _) => { }, "Cover" },
        { "a hidden cover", (cover, _, _) => cover.SetActive(false), "Card" },
        { "a cover that catches nothing", (cover, _, _) => cover.Get<Graphic>()!.CatchesPointer = false, "Card" },
        { "an invisible cover", (cover, _, _) => cover.Get<Graphic>()!.IsVisible = false, "Card" },
        { "a cover below its siblings", (cover, _, _) => cover.MoveFirst(), "Card" },
        { "a cover in a group that lets through", (cover, _, _) => cover.Add<Group>().BlocksPointer = false, "Card" },
        { "a cover in a group that doesn't answer", (cover, _, _) => cover.Add<Group>().Interactable = false, "" },
        { "an icon that doesn't answer, on a card that does", (cover, _, card) =>
            {
                // The cover has to go first, or it would take the press before the icon or the
                // card is asked.
                cover.SetActive(false);
                card.Find("Icon")!.Add<Group>().Interactable = false;
            }, "Card" },
        { "a cover elsewhere", (cover, _, _) => cover.Placement.AnchoredPosition = new(600, 0), "Card" },
        { "a cover scaled to nothing", (cover, _, _) => cover.Placement.LocalScale = new(0), "Card" },
        { "a cover turned away", (cover, _, _) => cover.Placement.LocalRotation = new(0, 90, 0), "Card" },
        { "the card's handler is off", (cover, _, card) => (cover.ActiveSelf, card.Get<PressProbe>()!.Enabled) = (false, false), "Window" },
        { "the card is cut off", (cover, window, _) => (cover.ActiveSelf, window.Add<Mask>().Enabled) = (false, true), "" },
    };

    [Theory]
    [MemberData(nameof(Covers))]
    public void A_press_goes_to_the_topmost_graphic_and_up_to_the_first_object_that_handles_it(
        string name, Action<SceneObject, SceneObject, SceneObject> change, string hit)
    {
        // The window lies around y = 300, away from the press. It can get the press only as the
        // card's parent, and a mask on it cuts the card off.
        var window = Stage.Box("Window", 0, 300, 100, 100);
        window.On<PressProbe>(log);
        // Relative to the window, -300 brings the card back to the middle of the screen, below the
        // cover.
        var card = Stage.Box("Card", 0, -300, 200, 200, window);
        card.On<PressProbe>(log);
        Stage.Box("Icon", 0, 0, 50, 50, card);
        var cover = Stage.Box("Cover", 0, 0, 400, 400);
        cover.On<PressProbe>(log);
        change(cover, window, card);

        // The point is inside the icon, which reaches 25 to each side. The icon has no handler, so
        // the press moves up to the card.
        world.Input.ReportDown(new(5, 5));
        world.Step();
        Assert.True(log.SequenceEqual(hit == "" ? [] : [$"{hit} down"]), $"{name}: {string.Join(", ", log)}");
    }

    [Fact]
    public void Nothing_can_be_hit_in_the_round_corners_of_a_mask()
    {
        var masked = new SceneObject("Round");
        masked.Placement.SizeDelta = new(100, 100);
        // A radius of half the size makes the mask a circle. (45, 45) is inside its square but
        // about 64 from the middle, beyond the radius of 50; (55, 0) is outside the square too.
        masked.Add<Mask>().CornerRadius = 50;
        var inside = Stage.Box("Inside", 0, 0, 300, 300, masked);
        Assert.Equal([inside], world.Input.ObjectsAt(new(45, 0)));
        Assert.Empty(world.Input.ObjectsAt(new(45, 45)));
        Assert.Empty(world.Input.ObjectsAt(new(55, 0)));
    }

    [Fact]
    public void Everything_under_a_point_is_listed_from_the_top_down()
    {
        var below = Stage.Box("Below", 0, 0, 300, 300);
        var child = Stage.Box("Child", 0, 0, 100, 100, below);
        var above = Stage.Box("Above", 40, 0, 100, 100);
        // "Above" reaches from x = -10 to 90, so it is hit at 10 but not at -20. A child comes
        // before its parent, because it is drawn on top of it.
        Assert.Equal([above, child, below], world.Input.ObjectsAt(new(10, 0)));
        Assert.Equal([child, below], world.Input.ObjectsAt(new(-20, 0)));
    }

    /// <summary>Steps: d presses the button, m moves the pointer, u releases the button, each at its x. A bar ends a frame.</summary>
    [Theory]
    [InlineData("d0 | u0", "A down, A up, A click")]
    [InlineData("d0 u0", "A down, A up, A click")]
    [InlineData("d0 u0 d0 u0 d200 u200", "A down, A up, A click, A down, A up, A click, B down, B up, B click")]
    [InlineData("d0 | m90 | u90", "A down, A up, A click")]
    [InlineData("d0 | m200 | u200", "A down, A up")]
    [InlineData("d0 | u200", "A down, A up")]
    [InlineData("d0 | m200 | m0 | u0", "A down, A up, A click")]
    [InlineData("d500 | m0 | u0", "")]
    public void Presses_are_handled_in_order_and_released_on_the_pressed_object(string steps, string expected)
    {
        // A reaches from -95 to 95 and B from 105 to 295. So m90 is still on A and keeps the
        // click, 200 is on B, and 500 hits neither. A release over B goes to A, without a click.
        Stage.Box("A", 0, 0, 190, 100).On<PressProbe>(log);
        Stage.Box("B", 200, 0, 190, 100).On<PressProbe>(log);
        foreach (var step in steps.Split(' '))
        {
            // A bar has no number behind it; its point isn't used.
            var point = new Vector2(step.Length > 1 ? float.Parse(step[1..]) : 0, 0);
            if (step[0] == 'd')
                world.Input.ReportDown(point);
            else if (step[0] == 'm')
                world.Input.ReportMove(point);
            else if (step[0] == 'u')
                world.Input.ReportUp(point);
            else
                world.Step();
        }

        // Delivers what was reported after the last bar.
        world.Step();
        Assert.Equal(expected, string.Join(", ", log));
    }

    [Fact]
    public void A_drag_begins_beyond_the_threshold_and_cancels_the_click()
    {
        var list = Stage.Box("List", 0, 0, 400, 400);
        list.On<DragProbe>(log);
        Stage.Box("Row", 0, 0, 400, 100, list).On<PressProbe>(log);

        // 10 is still within the threshold and 30 is beyond it. The first drag covers the way from
        // 10 to 30, not from the start, hence 20 and then 5. The row is released before the list
        // begins, so it can't be clicked afterwards.
        Play(new(0, 0), new(0, 10), new(0, 30), new(0, 35));
        Assert.Equal(
            ["List prepared", "Row down", "Row up dragging", "List begin", "List drag 0 20", "List drag 0 5", "List end"], log);

        log.Clear();
        // The same small movement without the rest stays a click, and the list hears nothing after
        // "prepared".
        Play(new(0, 0), new(0, 10));
        Assert.Equal(["List prepared", "Row down", "Row up", "Row click"], log);
    }

    [Fact]
    public void A_horizontal_list_leaves_vertical_drags_to_the_list_around_it()
    {
        var list = Stage.Box("List", 0, 0, 400, 400);
        list.On<DragProbe>(log);
        var strip = Stage.Box("Strip", 0, 0, 400, 100, list);
        strip.On<DragProbe>(log).OnlySideways = true;

        // The strip is asked first, as it is nearer to the press. It refuses (3, 40), so the list
        // around it takes the drag; (40, 3) it takes itself.
        Play(new(0, 0), new(3, 40));
        Play(new(0, 0), new(40, 3));
        Assert.Equal(["List begin", "Strip begin"], log.Where(l => l.EndsWith("begin")));
    }

    [Fact]
    public void A_press_that_stops_a_gliding_list_clicks_nothing()
    {
        var list = Stage.Box("List", 0, 0, 400, 400);
        // The list uses the event when the drag is prepared, which comes before the press reaches
        // the row. The row then gets neither down, up nor click.
        list.On<DragProbe>(log).UsesPress = true;
        Stage.Box("Row", 0, 0, 400, 100, list).On<PressProbe>(log);
        Play(Vector2.Zero, Vector2.Zero);
        Assert.Equal(["List prepared"], log);
    }

    /// <summary>
    /// A destroyed or switched off object hears nothing more. One that is still there but may not
    /// answer gets its release without a click, so that it doesn't stay pressed. A new parent
    /// changes nothing.
    /// </summary>
    public static TheoryData<string, Action<World, SceneObject>, string> Interruptions => new()
    {
        { "destroyed", (_, o) => o.Destroy(), "A down" },
        { "switched off", (_, o) => o.SetActive(false), "A down" },
        { "touch switched off", (world, _) => world.Input.Enabled = false, "A down, A up" },
        { "the window hears nothing more", (world, _) => world.Input.ReportFocusLost(), "A down, A up" },
        { "a group stops answering", (_, o) => o.Add<Group>().Interactable = false, "A down, A up" },
        { "another parent", (_, o) => o.SetParent(new("Elsewhere")), "A down, A up, A click" },
    };

    [Theory]
    [MemberData(nameof(Interruptions))]
    public void An_interrupted_press_ends_cleanly(string name, Action<World, SceneObject> interrupt, string expected)
    {
        // The interruption comes once from within the down handler, while the input is being
        // delivered, and once between two frames.
        foreach (var isFromHandler in new[] { true, false })
        {
            log.Clear();
            // One of the interruptions switches touch off in the first round, and the second round
            // needs it again.
            world.Input.Enabled = true;
            var a = Stage.Box("A", 0, 0, 100, 100);
            a.On<PressProbe>(log).OnDown = isFromHandler ? () => interrupt(world, a) : () => { };

            world.Input.ReportDown(Vector2.Zero);
            world.Step();
            if (!isFromHandler)
                interrupt(world, a);
            world.Step();
            world.Input.ReportUp(Vector2.Zero);
            world.Step();
            Assert.True(expected == string.Join(", ", log), $"{name}: {string.Join(", ", log)}");
            // Some interruptions leave A in the scene, where it would lie beneath the next round's
            // A.
            a.Destroy();
        }
    }

    [Fact]
    public void Objects_are_entered_and_left_also_if_they_move_below_a_resting_pointer()
    {
        var outer = Stage.Box("Outer", 0, 0, 400, 400);
        outer.On<HoverProbe>(log);
        var inner = Stage.Box("Inner", 0, 0, 100, 100, outer);
        inner.On<HoverProbe>(log);
        world.Input.ReportMove(new(150, 0));
        world.Step();
        world.DrawDone();
        // The pointer rests at 150, inside the outer box but outside the inner one until that
        // moves there. Entering the child doesn't leave the parent, and the destroyed child isn't
        // told of an exit.
        inner.Placement.AnchoredPosition = new(150, 0);
        world.Step();
        inner.Destroy();
        world.Step();
        world.Input.ReportLeave();
        world.Step();
        Assert.Equal(["Outer enter", "Inner enter", "Outer exit"], log);
    }

    [Fact]
    public void An_object_that_the_pointer_leaves_while_pressed_is_told_before_the_release()
    {
        var a = Stage.Box("A", 0, 0, 100, 100);
        a.On<PressProbe>(log);
        a.On<HoverProbe>(log);
        world.Input.ReportDown(Vector2.Zero);
        // Both reports fall into one frame, and the release is outside. Enter still comes before
        // down and exit before up, and there is no click.
        world.Input.ReportUp(new(200, 0));
        world.Step();
        Assert.Equal(["A enter", "A down", "A exit", "A up"], log);
    }

    [Fact]
    public void The_wheel_scrolls_the_nearest_list_and_a_failing_handler_does_not_stop_the_others()
    {
        var list = Stage.Box("List", 0, 0, 400, 400);
        list.On<DragProbe>(log);
        var row = Stage.Box("Row", 0, 0, 400, 100, list);
        // Fails after it has written its line, so both probes of the row show up in the log: the
        // second "Row down" proves that the exception didn't stop the delivery.
        row.On<PressProbe>(log).OnDown = () => throw new InvalidOperationException("on purpose");
        row.On<PressProbe>(log);
        world.Input.ReportMove(Vector2.Zero);
        // The row doesn't scroll, so the wheel goes up to the list. It was reported before the
        // press and is also handled before it.
        world.Input.ReportWheel(new(0, -2));
        world.Input.ReportDown(Vector2.Zero);
        world.Step();
        Assert.Equal(["List wheel -2", "List prepared", "Row down", "Row down"], log);
    }

    [Fact]
    public void Held_keys_and_buttons_can_be_asked_for_in_each_frame()
    {
        var input = world.Input;
        input.ReportDown(Vector2.Zero);
        input.ReportUp(Vector2.Zero);
        input.ReportKey(Key.Escape, true);
        world.Step();
        // A press and release within one frame count as both down and up, though the button isn't
        // held at the end of it. Otherwise a quick tap could be missed.
        Assert.Equal((true, true, false), (input.WentDown(), input.WentUp(), input.IsHeld()));
        Assert.Equal((true, true, false), (input.IsAnythingHeld, input.IsHeld(Key.Escape), input.WentUp(Key.Escape)));

        input.ReportKey(Key.Escape, false);
        world.Step();
        Assert.Equal((false, true, false), (input.WentDown(), input.WentUp(Key.Escape), input.IsAnythingHeld));
        // "Went up" holds for a single frame, so a step without new input ends it.
        world.Step();
        Assert.False(input.WentUp(Key.Escape));
    }

    /// <summary>
    /// Presses at the first point, moves to each further one in a frame of its own, and releases at
    /// the last. The frames matter: drags are told as the difference between two of these moves.
    /// </summary>
    private void Play(params Vector2[] points)
    {
        world.Input.ReportDown(points[0]);
        world.Step();
        foreach (var point in points[1..])
        {
            world.Input.ReportMove(point);
            world.Step();
        }

        world.Input.ReportUp(points[^1]);
        world.Step();
    }
}
