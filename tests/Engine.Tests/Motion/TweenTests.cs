/*
 * Checks tweens, sequences, eases and curves against values worked out by hand. Most tests create
 * a World, start motions on a bare object, advance time in fixed steps and read the object's
 * placement or a log of callbacks. Nothing moves on its own between steps, so the sums of the step
 * lengths decide which value is expected. Async local functions are started with Forget and resume
 * while the world is stepped, which lets a test check the order of tweens and awaiting code within
 * a frame. The ease and curve tests at the end need no world.
 */
using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Motion;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Tests.Motion;

public class TweenTests
{
    private static Placement Box() => new SceneObject("box").Placement;

    /// <summary>Each rule changes a 0.4 s move from 0 to 100 along x, and may act on it after 0.2 s. The test watches it for 2 s.</summary>
    public static TheoryData<string, Func<Placement, ValueTween, ValueTween>, Action<Placement, Tween>?, float, string> Rules => new()
    {
        { "plays to its end", (_, t) => t, null, 100, "complete kill awaited" },
        { "kill leaves the value", (_, t) => t, (_, t) => t.Kill(), 50, "kill awaited" },
        { "complete jumps to the end", (_, t) => t, (_, t) => t.Complete(), 100, "complete kill awaited" },
        { "two legs are out and home", (_, t) => t.ThereAndBack(), null, 0, "complete kill awaited" },
        { "three legs end away", (_, t) => t.ThereAndBack(3), null, 100, "complete kill awaited" },
        { "an endless pulse ends at home", (_, t) => t.ThereAndBack(-1), (_, t) => t.Complete(), 0, "complete kill awaited" },
        { "an endless run completes at its end", (_, t) => t.Loop(), (_, t) => t.Complete(), 100, "complete kill awaited" },
        { "relative to where it starts", (p, t) => t.Relative().After(0.1), (p, _) => { }, 100, "complete kill awaited" },
        { "comes from there", (_, t) => t.FromThere(), null, 0, "complete kill awaited" },
        { "waits there, too", (_, t) => t.FromThere().After(0.3), (p, t) => t.Kill(), 100, "kill awaited" },
        { "twice as fast", (_, t) => { t.TimeScale = 2; return t; }, (_, t) => Assert.False(t.IsActive), 100, "complete kill awaited" },
        { "the later one wins", (_, t) => t.Loop(2), (p, _) => p.MoveX(-7, 0.1f), -7, "complete kill awaited" },
        { "a destroyed target ends it", (_, t) => t, (p, _) => p.Object.Destroy(), 50, "kill awaited" },
        { "stopping by target", (_, t) => t, (p, _) => p.Object.StopAnimations(), 50, "kill awaited" },
        { "completing by target", (_, t) => t, (p, _) => p.CompleteAnimations(), 100, "complete kill awaited" },
    };

    /// <summary>
    /// The order comes at 0.2 s, halfway through the plain move, which is why a kill leaves 50.
    /// With a delay the moment means something else: "waits there, too" is killed inside its 0.3 s
    /// delay and must show 100, so FromThere applies its value before the delay is over.
    /// </summary>
    [Theory]
    [MemberData(nameof(Rules))]
    public void A_tween_follows_its_options_and_ends_as_ordered(
        string rule, Func<Placement, ValueTween, ValueTween> option, Action<Placement, Tween>? order, float end, string calls)
    {
        using var world = new World();
        var box = Box();
        var log = new List<string>();
        // The option is applied before the first step, so delays, loops and direction are set
        // before the tween has moved anything.
        var tween = option(box, box.MoveX(100, 0.4f, Ease.Linear));
        tween.OnComplete(() => log.Add("complete")).OnKill(() => log.Add("kill"));

        async Task Watch()
        {
            await tween.Ended;
            log.Add("awaited");
        }

        // Watch runs up to its await here, before time advances, so the log also shows that
        // awaiting code resumes after the callbacks. A killed tween ends the await too, but
        // without "complete".
        Watch().Forget();
        world.Run(0.2, 0.05);
        order?.Invoke(box, tween);
        world.Run(1.8, 0.05);
        Assert.Equal(end, box.AnchoredPosition.X, 3);
        Assert.Equal(calls, string.Join(' ', log));
        Assert.False(tween.IsActive || box.IsAnimating(), rule);
    }

    [Fact]
    public void A_tween_reads_its_start_after_the_delay_and_an_equally_long_wait_finds_its_end()
    {
        using var world = new World();
        var box = Box();
        box.MoveX(100, 0.2f, Ease.Linear).After(0.3);
        world.Run(0.2, 0.05);
        // This change falls inside the 0.3 s delay. At 0.4 s the tween is halfway from 60 to 100,
        // so x is 80; a start read at creation would give 50. The y value 5 must survive, as MoveX
        // drives x alone.
        box.AnchoredPosition = new(60, 5);
        Assert.True(box.IsAnimating());
        world.Run(0.2, 0.05);
        Assert.Equal(new Vector2(80, 5), box.AnchoredPosition);

        var found = 0f;

        async Task Wait()
        {
            // Tween and delay both last 0.25 s and end in the same frame. The tween has to write
            // its last value before the delay resumes this method, or found would fall short of 3,
            // and it must not write again over the reset to one.
            box.ScaleTo(3, 0.25f);
            await Flow.Delay(250);
            found = box.LocalScale.X;
            box.LocalScale = Vector3.One;
        }

        Wait().Forget();
        world.Run(0.5, 0.05);
        Assert.Equal((3, 1), (found, box.LocalScale.X));
    }

    [Fact]
    public void A_tween_without_length_sets_its_value_before_the_frame_is_drawn_and_completes()
    {
        using var world = new World();
        var group = new SceneObject("view").Add<Group>();
        var done = false;

        async Task Show()
        {
            await Flow.NextFrame();
            group.Alpha = 0;
            await group.FadeTo(1, 0).Ended;
            done = true;
        }

        Show().Forget();
        // A single step has to resume Show, run the tween of zero length and resume Show again.
        // Otherwise a frame with alpha 0 could be drawn.
        world.Step();
        Assert.Equal((1f, true), (group.Alpha, done));
    }

    [Fact]
    public void On_each_axis_the_later_tween_wins_and_an_endless_one_then_goes_on()
    {
        using var world = new World();
        var box = Box();
        box.MoveTo(new(100, 100), 1, Ease.Linear);
        world.Run(0.5, 0.05);
        // This takes over x alone. The first tween keeps y and brings it to 100 at the end of its
        // full second.
        box.MoveWorldX(0, 0.25f);
        world.Run(0.5, 0.05);
        Assert.Equal(0, box.AnchoredPosition.X, 3);
        Assert.Equal(100, box.AnchoredPosition.Y, 3);

        box.ScaleTo(2, 0.5f, Ease.Linear).ThereAndBack(Tween.Endless);
        world.Run(0.2, 0.05);
        // The short tween covers the endless one from 0.2 to 0.4 s, but the endless one's clock
        // runs on. At 0.5 s its first leg ends, so the scale is 2 again rather than delayed by the
        // interruption.
        box.ScaleTo(0.5f, 0.2f);
        world.Run(0.2, 0.05);
        Assert.Equal(0.5f, box.LocalScale.X, 3);
        world.Run(0.1, 0.05);
        Assert.Equal(2, box.LocalScale.X, 3);
    }

    [Fact]
    public void Chained_tweens_run_one_after_the_other()
    {
        using var world = new World();
        var group = new SceneObject("label").Add<Group>();
        var last = group.FadeTo(0, 0.2f, Ease.Linear).Then().MoveY(40, 0.2f, Ease.Linear);
        world.Run(0.2, 0.05);
        Assert.Equal((0f, 0f), (group.Alpha, group.Placement.AnchoredPosition.Y));
        world.Run(0.1, 0.05);
        Assert.Equal(20, group.Placement.AnchoredPosition.Y, 3);
        // Complete works at once: y is 40 without another step.
        last.Complete();
        Assert.Equal(40, group.Placement.AnchoredPosition.Y, 3);

        // Kill is called on the last link but ends the chain from its beginning, so the fade
        // before it does not run either and alpha stays 0.
        group.FadeTo(1, 0.2f).Then().MoveY(0, 0.2f).Kill();
        world.Run(0.3, 0.05);
        Assert.Equal((0f, 40f), (group.Alpha, group.Placement.AnchoredPosition.Y));
    }

    [Fact]
    public void Sequence_parts_run_at_their_times()
    {
        using var world = new World();
        var box = Box();
        var calls = new List<string>();
        // Append starts a part at the end of the sequence so far, Join starts it together with the
        // part appended last, and Insert takes a time from the sequence's start. Here x runs from
        // 0 to 0.2 s, y from 0 to 0.3, the wait ends at 0.4, the nested sequence ends at 0.6 and
        // the scale goes out and home between 0.1 and 0.3.
        var sequence = new Sequence()
            .Append(box.MoveX(10, 0.2f, Ease.Linear))
            .Join(box.MoveY(30, 0.3f, Ease.Linear))
            .Wait(0.1)
            .Call(() => calls.Add(FormattableString.Invariant($"call {Time.Elapsed:0.##}")))
            .Append(new Sequence().Append(box.MoveX(0, 0.1f, Ease.Linear)).Append(box.MoveX(50, 0.1f, Ease.Linear)))
            .Insert(0.1, box.ScaleTo(2, 0.1f, Ease.Linear).ThereAndBack())
            .After(0.2)
            .OnComplete(() => calls.Add(FormattableString.Invariant($"end {Time.Elapsed:0.##}")));
        // The length leaves out the 0.2 s delay, while the times in the table include it. The row
        // for 0.35 s is therefore 0.15 s into the sequence: x 7.5, y 15 and scale 1.5.
        Assert.Equal(0.6, sequence.Seconds, 5);

        (double Time, float X, float Y, float Scale)[] table =
        [
            (0.2, 0, 0, 1), (0.3, 5, 10, 1), (0.35, 7.5f, 15, 1.5f), (0.4, 10, 20, 2), (0.5, 10, 30, 1),
            (0.6, 10, 30, 1), (0.65, 5, 30, 1), (0.7, 0, 30, 1), (0.75, 25, 30, 1), (0.8, 50, 30, 1),
        ];
        foreach (var row in table)
        {
            // The small margin keeps rounding in the summed steps from causing one step too many.
            while (Time.Elapsed < row.Time - 1e-6)
                world.Step(0.05);
            var now = new Vector3(box.AnchoredPosition, box.LocalScale.X);
            Assert.True(Vector3.Distance(new(row.X, row.Y, row.Scale), now) < 0.01f, $"{row} is {now}");
        }

        Assert.Equal(["call 0.6", "end 0.8"], calls);
        Assert.False(box.IsAnimating());
    }

    [Fact]
    public void A_looping_sequence_plays_its_parts_again_and_ends_with_its_target()
    {
        using var world = new World();
        var box = Box();
        var hops = 0;
        var there = new Sequence().Append(box.MoveX(100, 0.1f, Ease.Linear)).Append(box.MoveX(150, 0.1f, Ease.Linear)).Call(() => hops++);
        // One leg lasts 0.2 s. At 0.3 s the sequence is halfway back, at x 100, and the call has
        // run once. The way back adds no call; the third leg adds the second and ends at 150.
        there.ThereAndBack(3);
        world.Run(0.3, 0.05);
        Assert.Equal((1, 100f), (hops, MathF.Round(box.AnchoredPosition.X)));
        world.Run(0.3, 0.05);
        Assert.Equal((2, 150f, false), (hops, box.AnchoredPosition.X, there.IsActive));

        // One round lasts 0.5 s with its call after 0.1 s, so within 1.2 s it runs at 0.1, 0.6 and
        // 1.1 s, raising hops from 2 to 5.
        var endless = new Sequence().Append(box.MoveY(10, 0.1f)).Call(() => hops++).Append(box.MoveY(0, 0.1f)).Wait(0.3).Loop();
        world.Run(1.2, 0.05);
        Assert.Equal(5, hops);
        // Stopping by target must reach parts held in a sequence, too. The next second covers two
        // rounds, in which y would leave 3 if the sequence still wrote to it.
        box.StopAnimations();
        box.AnchoredPosition = new(3, 3);
        world.Run(1, 0.05);
        Assert.Equal(3, box.AnchoredPosition.Y);
        endless.Kill();
        world.Step();
        Assert.Equal(0, world.Tweens.Count);
    }

    [Fact]
    public void Whole_numbers_are_rounded_down_and_doubles_end_exactly()
    {
        using var world = new World();
        var shown = new List<int>();
        var money = 0.0;
        Tween.Value(0, 10, 0.4f, shown.Add).Eased(Ease.Linear);
        Tween.Value(() => 1.0, v => money = v, 123456789012345.67, 0.3f);
        world.Run(0.4, 0.05);
        // Each of the eight steps adds 1.25, so 3.75 is shown as 3 and 8.75 as 8.
        Assert.Equal([0, 1, 2, 3, 5, 6, 7, 8, 10], [0, .. shown]);
        // A float cannot hold this many digits, so the exact match needs the calculation, or at
        // least its end, to be done in double.
        Assert.Equal(123456789012345.67, money);
    }

    [Fact]
    public void Punch_and_shake_return_exactly_to_the_start()
    {
        using var world = new World();
        var box = Box();
        box.AnchoredPosition = new(12, 34);
        box.PunchScale(0.5f, 0.6f, 3, 0.3f);
        box.ShakePosition(new(20, 0), 0.6f);
        var (widest, narrowest, farthest) = (1f, 1f, 0f);
        // 30 steps of 0.02 s make up exactly the 0.6 s of both motions, so the last step must
        // already restore the start without any rounding error.
        for (var i = 0; i < 30; i++)
        {
            world.Step(0.02);
            widest = Math.Max(widest, box.LocalScale.X);
            narrowest = Math.Min(narrowest, box.LocalScale.X);
            farthest = Math.Max(farthest, Math.Abs(box.AnchoredPosition.X - 12));
        }

        Assert.InRange(widest, 1.3f, 1.5f);
        Assert.InRange(narrowest, 0.85f, 0.98f);
        Assert.InRange(farthest, 5, 20);
        Assert.Equal((Vector3.One, new Vector2(12, 34)), (box.LocalScale, box.AnchoredPosition));

        // Punches in quick succession must not add up to a lasting change.
        for (var i = 0; i < 10; i++)
        {
            // Each punch lasts 0.4 s but the next follows after 0.15 s, so it begins while the
            // scale is still displaced and must not take that scale for the resting one.
            box.PunchScale(0.3f, 0.4f, 1);
            world.Run(0.15, 0.03);
        }

        world.Run(0.5, 0.05);
        Assert.Equal(Vector3.One, box.LocalScale);
    }

    [Fact]
    public void Running_tweens_make_no_garbage()
    {
        using var world = new World();
        var boxes = Enumerable.Range(0, 2000).Select(_ => Box()).ToList();
        foreach (var box in boxes)
        {
            box.MoveTo(new(100, 100), 10);
            box.ScaleTo(2, 0.5f).ThereAndBack(Tween.Endless);
        }

        // A thread gets memory 8 KB at a time, and a collection in between may add a few of these. Real garbage would be a megabyte.
        world.Run(0.5);
        // The run before this lets one-time allocations happen outside the measurement. 4000
        // tweens over 20 steps are 80,000 updates, so the limit leaves less than half a byte for
        // each.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 20; i++)
            world.Step();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 30_000);
        // Confirms that tweens were still running, as a count of bytes from an idle world would
        // prove nothing.
        Assert.True(world.Tweens.IsBusy);
    }

    [Fact]
    public void A_calm_motion_does_not_ask_for_the_full_frame_rate()
    {
        using var world = new World();
        var box = Box();
        box.MoveTo(new(100, 100), 1).Calmly();
        // The box is still moving at this point, as the check on x shows, so it is Calmly that
        // keeps IsLively false.
        world.Run(0.5);
        Assert.False(world.IsLively);
        Assert.NotEqual(0, box.AnchoredPosition.X);
        box.MoveTo(new(200, 100), 1);
        world.Step();
        world.Step();
        Assert.True(world.IsLively);
    }

    /// <summary>
    /// The values follow from the usual formulas at 0.5: OutCubic is 1 - 0.5³ = 0.875 and OutExpo
    /// is 1 - 2⁻⁵ = 0.96875. The back and elastic eases may leave the range from 0 to 1.
    /// </summary>
    [Theory]
    [InlineData(Ease.Default, 0.75f)]
    [InlineData(Ease.Linear, 0.5f)]
    [InlineData(Ease.InSine, 0.29289f)]
    [InlineData(Ease.OutCubic, 0.875f)]
    [InlineData(Ease.InOutQuad, 0.5f)]
    [InlineData(Ease.OutExpo, 0.96875f)]
    [InlineData(Ease.InCirc, 0.13397f)]
    [InlineData(Ease.OutBack, 1.08770f)]
    [InlineData(Ease.InBack, -0.08770f)]
    [InlineData(Ease.OutElastic, 1.01563f)]
    [InlineData(Ease.OutBounce, 0.765625f)]
    public void Eases_have_the_right_value_in_the_middle(Ease ease, float middle) => Assert.Equal(middle, ease.At(0.5f), 4);

    [Fact]
    public void Eases_begin_and_end_exactly_and_never_jump()
    {
        // Reading the enum brings a newly added ease under this test. The limit of 0.05 has to
        // allow for steep ends: InCirc rises by about 0.045 in its last thousandth.
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0f, 1f), (ease.At(0), ease.At(1)));
            for (var i = 0; i < 1000; i++)
                Assert.True(Math.Abs(ease.At((i + 1) / 1000f) - ease.At(i / 1000f)) < 0.05f, $"{ease} at {i}");
        }
    }

    [Fact]
    public void Curves_go_through_their_keys_and_stay_level_outside()
    {
        // The last two numbers of a key are its slopes in and out. Halfway, the value's share is
        // 0.5 and the starting slope 2 adds 2 / 8, which gives 0.75.
        var drawn = new Curve(new CurveKey(0, 0, 0, 2), new CurveKey(1, 1, 0, 0));
        Assert.Equal([0, 0.75f, 1, 1], new[] { -1, 0.5f, 1, 9 }.Select(drawn.At));
        var hop = Curve.Parse("0,0 0.6,1.2 1,1");
        Assert.Equal([0, 1.2f, 1], new[] { 0, 0.6f, 1 }.Select(hop.At));
        // Keys without slopes get theirs from the curve, and just before the peak it must not rise
        // above the peak's 1.2.
        Assert.InRange(hop.At(0.55f), 1, 1.2f);
        Assert.Equal(hop.Keys, Curve.Parse(hop.ToString()).Keys);
        Assert.Throws<FormatException>(() => Curve.Parse("0 1"));
    }
}
