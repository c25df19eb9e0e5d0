/*
 * Checks in which frame and order timed routines run, end and call their callbacks. Routines under
 * test write to the shared diary through Note, so one comparison covers both the order and the
 * frame numbers. Work uses up time on the manual clock, while Idle just waits for frames. Routines
 * run either through world.Routines, which the world advances, or through the coroutine manager,
 * which the last test updates by hand. xUnit creates a new object of this class per test, so
 * world, log and diary start fresh.
 */
using System.Collections;

namespace Tarnwick.Tests.Foundation.Routines;

public sealed class TimedCoroutineTests : IDisposable
{
    private readonly World world = new();
    private readonly LogBook log = new();
    private readonly List<string> diary = [];

    /// <summary>
    /// Called by xUnit after each test; releases the two in reverse order of their creation.
    /// </summary>
    public void Dispose()
    {
        log.Dispose();
        world.Dispose();
    }

    /// <summary>
    /// An entry is the name and the current frame, such as "a 1".
    /// </summary>
    private void Note(string what) => diary.Add($"{what} {Time.Frame}");

    /// <summary>A routine whose steps each move the clock on by some milliseconds, as if they took that long.</summary>
    private IEnumerator Work(string name, int steps, int milliseconds)
    {
        // The clock moves before the yield, so the time has already passed when the runner decides
        // whether to call again in this frame.
        for (var i = 0; i < steps; i++)
        {
            ((ManualDeviceClock)world.Options.Clock).Uptime += TimeSpan.FromMilliseconds(milliseconds);
            Note(name);
            yield return TwAsync.CallAgain();
        }
    }

    private IEnumerator Idle(string name, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            Note(name);
            yield return null;
        }
    }

    [Fact]
    public void All_timed_routines_share_one_time_limit_per_frame()
    {
        world.Step();
        var hungry = new TimedCoroutine(Work("a", 2, 17), false, "");
        var small = new TimedCoroutine(Work("b", 3, 5), false, "");
        world.Routines.Start(hungry.GetCoroutine());
        world.Routines.Start(small.GetCoroutine());
        // In frame 1, a uses 17 ms, after which b gets a single step of 5 ms. Frame 2 goes the
        // same way. In frame 3 a has no step left, and b makes its third step and ends at once.
        Assert.Equal(["a 1", "b 1"], diary);
        world.Step();
        Assert.Equal(["a 1", "b 1", "a 2", "b 2"], diary);
        world.Step();
        Assert.Equal(["a 1", "b 1", "a 2", "b 2", "b 3"], diary);
        Assert.True(hungry.DoneFully);
        Assert.True(small.DoneFully);
    }

    [Fact]
    public void A_quick_routine_ends_in_its_first_frame()
    {
        var routine = new TimedCoroutine(TwAsync.NestedCoroutine_Test(), false, "");
        world.Routines.Start(routine.GetCoroutine());
        Assert.True(routine.DoneFully);
        // Frame 0 in the message shows that the nested waits took no frame.
        Assert.Equal("Done with nested coroutine. Frame: 0; Result: 499500", log.All.Last());
        // The argument counts the digits including the leading 3, and the result has no decimal
        // point.
        Assert.Equal("314159265358979323846264338327950288419", TwAsync.CalculatePi_Test(39));
    }

    [Fact]
    public void Nested_routines_cost_no_frame_and_tasks_are_waited_for()
    {
        IEnumerator Outer()
        {
            // Idle waits one frame, and Outer goes on in the very frame in which Idle ends, hence
            // "between 1".
            yield return Idle("in", 1);
            Note("between");
            yield return TwAsync.CallAfter_Thread(() => Note("worker"));
            Note("worked");
            yield return Flow.Delay(80);
            Note("waited");
            // A failed task ends the wait like any other; Outer still reaches its end and the task
            // from StartTask succeeds.
            yield return Task.FromException(new InvalidOperationException());
            Note("end");
        }

        var done = new TimedCoroutine(Outer(), false, "").StartTask(() => Note("exit"), () => Note("done"));
        // Frames last 0.04 s, so the delay of 80 ms takes two of them, from frame 2 to frame 4.
        world.Run(0.5, 0.04);
        Assert.True(done.IsCompletedSuccessfully);
        Assert.Equal(["in 0", "between 1", "worker 1", "worked 2", "waited 4", "end 5", "exit 5", "done 5"], diary);
    }

    [Fact]
    public void A_timed_routine_can_be_started_only_once_after_each_reset()
    {
        var routine = new TimedCoroutine(false, "shows");
        // Without an enumerator this start just logs an error, and the routine can still be used
        // after a Reset.
        world.Routines.Start(routine.GetCoroutine());
        routine.Reset(Idle("a", 2));
        world.Routines.Start(routine.GetCoroutine(() => Note("first")));
        // Refused while the first start is running, and its callback is dropped: "second" is
        // missing from the diary.
        world.Routines.Start(routine.GetCoroutine(() => Note("second")));
        Assert.Equal(["No enumerator", "This enumerator is already running"], log.Errors);

        // After a stop the next start goes on with the same routine, and at its end the callbacks of both starts are called.
        routine.Stop();
        world.Routines.Start(routine.GetCoroutine(() => Note("third")));
        world.Run(0.2);
        // The second "a 0" comes from the third start, which takes the next step of Idle instead
        // of beginning anew.
        Assert.Equal(["a 0", "a 0", "first 1", "third 1"], diary);
    }

    [Fact]
    public void A_reset_ends_the_old_run_without_callbacks_and_releases_its_locks()
    {
        var held = new LoopLock();

        IEnumerator Holder()
        {
            using (held.Lock())
                yield return Idle("old", 10);
        }

        var routine = new TimedCoroutine(Holder(), false, "");
        world.Routines.Start(routine.GetCoroutine(() => Note("old exit")));
        // Reset has to dispose Holder although that is waiting for the nested Idle; otherwise its
        // using block would not end and the lock would stay held.
        routine.Reset(Idle("new", 1), () => Note("new exit"));
        Assert.True(held.Unlocked);
        world.Routines.Start(routine.GetCoroutine());
        world.Run(0.5);
        Assert.Equal(["old 0", "new 0", "new exit 1"], diary);
    }

    [Fact]
    public void A_timed_routine_can_replace_itself_by_another_one()
    {
        var routine = new TimedCoroutine(false, "");
        var held = new LoopLock();

        IEnumerator First()
        {
            using (held.Lock())
            {
                // First is executing at this moment, and a C# iterator cannot be disposed while it
                // runs. So the lock stays held here and is released once First has yielded.
                routine.Reset(Idle("next", 1), () => Note("exit"));
                Assert.False(held.Unlocked);
                yield return null;
            }
        }

        world.Routines.Start(routine.Reset(First()).GetCoroutine());
        Assert.True(held.Unlocked);
        // The exit callback belongs to the new routine, which has not run yet and needs a start of
        // its own.
        Assert.False(routine.Exited);
        world.Routines.Start(routine.GetCoroutine());
        world.Step();
        Assert.Equal(["next 0", "exit 1"], diary);
    }

    [Fact]
    public void After_an_error_a_routine_calls_only_its_exit_callbacks()
    {
        IEnumerator Broken()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }

        IEnumerator Outer()
        {
            yield return Broken();
            Note("never");
        }

        var routine = new TimedCoroutine(Outer(), false, "");
        // This callback throws on purpose; the one added with the start must be called all the
        // same.
        routine.TryAdd(() => throw new InvalidOperationException("bad exit"));
        world.Routines.Start(routine.GetCoroutine(() => Note("exit"), () => Note("done")));
        world.Step();
        // The exception from the nested Broken ends Outer too, so "never" is not noted and the
        // done callback is left out.
        Assert.Equal((true, false), (routine.Exited, routine.DoneFully));
        Assert.Equal(["exit 1"], diary);
        Assert.Equal(4, log.Errors.Count());
    }

    [Fact]
    public void Managed_routines_advance_oldest_first_and_are_used_again()
    {
        var manager = TwAsync.DefaultCoroutineManager;
        var a = manager.Add(Idle("a", 1));
        // The callback adds c while the manager is going through its routines, so an update must
        // cope with additions.
        manager.Add(Idle("b", 2), () => manager.Add(Idle("c", 1)));
        manager.UpdateManagedCoroutines();
        manager.UpdateManagedCoroutines();
        // The world is not stepped, so the frame stays 0 however often the manager is updated.
        Assert.Equal(["a 0", "b 0", "b 0"], diary);
        // Routine a has ended, and its object is handed out again for d. It still counts as
        // younger than b.
        Assert.Same(a, manager.Add(Idle("d", 1)));
        manager.UpdateManagedCoroutines();
        manager.UpdateManagedCoroutines();
        manager.UpdateManagedCoroutines();
        Assert.Equal(["a 0", "b 0", "b 0", "d 0", "c 0"], diary);
        Assert.Equal(0, manager.GetActiveCoroutinesCount());
    }
}
