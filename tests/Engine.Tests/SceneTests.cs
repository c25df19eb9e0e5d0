/*
 * Drives a World by hand to check scene objects, behaviours, placement, async waits, routines and
 * redraw requests. A test builds its objects, changes them and calls Step or Run, so frames and
 * time advance only on its command and can be compared exactly. Small private components note
 * their calls in a list or run a delegate, which lets a test act from inside the engine's own
 * handling of objects.
 */
using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Tests;

public class SceneTests
{
    private sealed class Diary : Behaviour
    {
        public List<string> Lines { get; set; } = [];

        protected override void OnWake() => Lines.Add("wake");

        protected override void OnEnabled() => Lines.Add("enabled");

        protected override void OnStart() => Lines.Add("start");

        protected internal override void OnFrame() => Lines.Add("frame");

        protected internal override void OnLateFrame() => Lines.Add("late");

        protected override void OnDisabled() => Lines.Add("disabled");

        protected override void OnDestroyed() => Lines.Add("destroyed");
    }

    [Fact]
    public void A_behaviour_gets_its_calls_in_order_and_none_while_inactive()
    {
        using var world = new World();
        var parent = new SceneObject("parent", active: false);
        // The child is active itself but sits under an inactive parent, so even waking has to
        // wait.
        var diary = new SceneObject("child", parent).Add<Diary>();
        world.Step();
        Assert.Empty(diary.Lines);

        parent.SetActive(true);
        world.Step();
        parent.SetActive(false);
        parent.SetActive(true);
        // Exists turns false at once, but OnDisabled and OnDestroyed wait for the next step: until
        // then the last two lines still come from switching the parent off and on.
        parent.Destroy();
        Assert.False(diary.Exists());
        parent.DestroyChildren();
        Assert.Equal("disabled enabled", string.Join(' ', diary.Lines[^2..]));
        world.Step();
        world.Step();
        Assert.Equal("wake enabled start frame late disabled enabled disabled destroyed", string.Join(' ', diary.Lines));
    }

    private sealed class Leaver : Behaviour
    {
        /// <summary>
        /// Runs inside OnEnabled, while the parent is still waking its children, so it must be set
        /// before the parent becomes active.
        /// </summary>
        public Action<Leaver> Leave { get; set; } = _ => { };

        protected override void OnEnabled() => Leave(this);
    }

    public static TheoryData<string, Action<Behaviour>> WaysToLeave => new()
    {
        { "its object ends", b => b.Object.Destroy() },
        { "its object goes to the end of the row", b => b.Object.MoveLast() },
        { "its object moves out", b => b.Object.SetParent(null) },
        { "it ends alone", b => b.Destroy() },
    };

    [Theory]
    [MemberData(nameof(WaysToLeave))]
    public void An_object_that_leaves_its_parent_while_waking_does_not_keep_others_asleep(string way, Action<Behaviour> leave)
    {
        using var world = new World();
        var parent = new SceneObject("parent", active: false);
        var first = new SceneObject("first", parent);
        first.Add<Leaver>().Leave = leave;
        // Tuple elements are built from left to right: beside follows the Leaver on the same
        // object, and next follows first in the row, so both come after the Leaver.
        var (beside, next) = (first.Add<Diary>(), new SceneObject("next", parent).Add<Diary>());
        parent.SetActive(true);
        Assert.True(next.IsActiveAndEnabled, way);
        // Only the case that destroys the object makes both sides false; in the other three,
        // beside must be awake although its neighbour or its place has changed.
        Assert.Equal(first.Exists(), beside.IsActiveAndEnabled);
    }

    private sealed class LastWord : Component
    {
        public Action Say { get; set; } = () => { };

        protected internal override void OnDetached() => Say();
    }

    [Fact]
    public void A_component_that_destroys_its_neighbours_at_its_end_leaves_none_half_destroyed()
    {
        using var world = new World();
        var parent = new SceneObject("parent");
        var last = new SceneObject("first", parent).Add<LastWord>();
        var beside = last.Object.Add<Diary>();
        var next = new SceneObject("next", parent).Add<Diary>();
        var saved = new SceneObject("saved", parent).Add<Diary>();
        // Assigned last because the lambda needs the objects made above. It reaches a component on
        // the same object, a sibling, and a sibling that it rescues by moving it out of the dying
        // parent.
        last.Say = () =>
        {
            beside.Destroy();
            next.Object.Destroy();
            saved.Object.SetParent(null);
        };
        parent.Destroy();
        world.Step();
        Assert.Equal(["destroyed"], beside.Lines.Where(l => l == "destroyed"));
        Assert.Equal(["destroyed"], next.Lines.Where(l => l == "destroyed"));
        Assert.True(saved.IsActiveAndEnabled);
    }

    [Fact]
    public void A_rectangle_follows_its_anchors_and_keeps_its_place_under_a_new_parent()
    {
        using var world = new World();
        var panel = new SceneObject("panel");
        panel.Placement.AnchorMin = new(0, 0);
        panel.Placement.AnchorMax = new(1, 0);
        panel.Placement.Pivot = new(0.5f, 0);
        panel.Placement.SizeDelta = new(-80, 200);
        // SizeDelta is added to the span of the anchors, which is the full width and no height:
        // 1080 - 80 = 1000 and 0 + 200 = 200. Canvas positions count from the centre, so the
        // bottom edge lies at -1920 / 2 = -960.
        Assert.Equal(new Vector2(1000, 200), panel.Placement.Size);
        Assert.Equal(new Vector2(0, -960), panel.Placement.CanvasPosition);

        panel.Placement.LocalScale = new(2, 2, 1);
        panel.Placement.LocalRotation = new(0, 0, 90);
        var dot = new SceneObject("dot");
        dot.Placement.Position = new(1, 2, 0);
        dot.SetParent(panel, keepWorld: true);
        Assert.True(Vector3.Distance(new(1, 2, 0), dot.Placement.Position) < 1e-3f);
        Assert.Equal(0.5f, dot.Placement.LocalScale.X, 4);
        // The dot's local scale was 1 / 2 = 0.5 to offset the panel. This call keeps the world
        // placement too, so scale and rotation return to 1 and 0, within float rounding.
        dot.SetParent(null);
        Assert.Equal(0, dot.Placement.LocalRotation.Z, 3);
        Assert.Equal(1, dot.Placement.LocalScale.Y, 3);
    }

    [Fact]
    public void Waits_count_from_the_next_frame_and_nested_async_methods_lose_no_frame()
    {
        using var world = new World();
        var log = new List<string>();

        async Task Inner()
        {
            await Flow.Delay(100);
            log.Add($"inner {Time.Frame}");
        }

        async Task Outer()
        {
            await Inner();
            log.Add($"outer {Time.Frame}");
            await Flow.NextFrame();
            log.Add($"next {Time.Frame}");
            // The frame number is read after the await, so the 4 shows that the worker's result
            // came back within the frame that asked for it.
            log.Add("work " + await Flow.OnWorker(() => 7) + $" {Time.Frame}");
        }

        world.Step(0.05);
        Outer().Forget();
        world.Run(0.3, 0.05);
        // With 0.05 s a step, the 100 ms span two steps. Inner and outer share frame 3 because the
        // end of a nested method costs no frame.
        Assert.Equal(["inner 3", "outer 3", "next 4", "work 7 4"], log);
    }

    [Fact]
    public void A_routine_starts_and_leaves_inner_routines_within_the_same_frame()
    {
        using var world = new World();
        var log = new List<string>();

        System.Collections.IEnumerator Inner()
        {
            log.Add($"in {Time.Frame}");
            yield return null;
            log.Add($"out {Time.Frame}");
        }

        System.Collections.IEnumerator Outer()
        {
            yield return Inner();
            log.Add($"after {Time.Frame}");
            yield return Pause.Seconds(0.1);
            log.Add($"end {Time.Frame}");
        }

        world.Routines.Start(Outer());
        world.Run(0.3, 0.05);
        // Yielding null waits one frame, from 0 to 1; the pause of 0.1 s then takes two steps of
        // 0.05 s, from 1 to 3.
        Assert.Equal(["in 0", "out 1", "after 1", "end 3"], log);
    }

    [Fact]
    public void A_wait_that_fails_ends_its_routine_and_not_the_frame()
    {
        using var world = new World();

        System.Collections.IEnumerator Waiting()
        {
            // The condition throws while the world steps. Step itself must return normally, and
            // the exception shows up in the routine's Ended.
            yield return Pause.Until(() => throw new InvalidOperationException("what it looks at is gone"));
        }

        var routine = world.Routines.Start(Waiting());
        world.Step();
        Assert.Equal((false, true), (routine.IsRunning, routine.Ended.IsFaulted));
    }

    [Fact]
    public void Reordering_and_destroying_objects_causes_a_new_drawing()
    {
        using var world = new World();
        var below = new SceneObject("below");
        var group = new SceneObject("above").Add<Group>();

        // The first step and DrawDone clear requests left by earlier changes, so NeedsDraw answers
        // for the given change alone.
        bool IsDrawnAfter(Action change)
        {
            world.Step();
            world.DrawDone();
            change();
            world.Step();
            return world.NeedsDraw;
        }

        Assert.True(IsDrawnAfter(below.MoveLast));
        // The object is already last, so nothing moves and no drawing is due.
        Assert.False(IsDrawnAfter(below.MoveLast));
        Assert.True(IsDrawnAfter(group.Destroy));
    }
}
