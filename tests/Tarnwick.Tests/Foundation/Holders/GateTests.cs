/*
 * Exercises the gates, small holders that remember the last value, frame or time and answer
 * whether something new has happened. A successful Try call usually stores the new state as well,
 * so the order of calls within each test matters. Time comes from a test World: Step and Run
 * advance its frames and engine time, while its ManualDeviceClock is moved by hand. The last test
 * covers LoopLock, which is locked through a disposable token and can be waited for as a routine.
 */
using System.Numerics;

namespace Tarnwick.Tests.Foundation.Holders;

public class GateTests
{
    [Fact]
    public void The_first_value_passes_and_later_ones_only_if_they_differ()
    {
        var gate = new Gate.Integer();
        Assert.Equal("NOT INIT", gate.GetReadOnlyName());
        // IsDirty only asks. Had it stored the 7, the next call would no longer report a gate
        // without a value.
        Assert.True(gate.IsDirty(7));
        // 0 is the default of int and passes all the same, so the gate remembers separately
        // whether it has a value.
        Assert.True(gate.TryChange(0, out var wasInitialized));
        Assert.False(wasInitialized);
        Assert.False(gate.TryChange(0));
        Assert.True(gate.TryChange(1));
        // A value given to the constructor counts as the first one, so the same value does not
        // pass again.
        Assert.False(new Gate.Integer(5).TryChange(5));
    }

    /// <summary>
    /// For a number, a change of exactly 0.5 is enough. For a vector, (3, 4) is exactly 5 away and
    /// stays out, while (3, 4.1) is about 5.08 away and passes.
    /// </summary>
    [Fact]
    public void A_number_passes_if_it_changes_by_the_threshold_and_a_vector_if_it_changes_by_more()
    {
        var number = new Gate.Float(1);
        Assert.False(number.TryChange(1.4f, 0.5f));
        Assert.True(number.TryChange(1.5f, 0.5f));

        var point = new Gate.Vector2Value(Vector2.Zero);
        Assert.False(point.TryChange(new(3, 4), 5));
        Assert.True(point.TryChange(new(3, 4.1f), 5));

        var vector = new Gate.Vector4Value(Vector4.Zero);
        // Only W differs here. The comparison with a threshold leaves W out, even at 0; the one
        // without a threshold sees it.
        Assert.False(vector.TryChange(new(0, 0, 0, 9), 0));
        Assert.True(vector.TryChange(new(0, 0, 0, 9)));

        // A quaternion and its negative describe the same rotation, so the angle between them is
        // 0, although all components differ.
        var rotation = Quaternion.CreateFromYawPitchRoll(1, 2, 3);
        Assert.False(new Gate.QuaternionValue(rotation).TryChange(-rotation, 1));
        Assert.True(new Gate.QuaternionValue(rotation).TryChange(-rotation));
    }

    [Fact]
    public void A_frame_gate_opens_once_in_a_frame()
    {
        using var world = new World();
        var gate = new Gate.Frame();
        Assert.Equal((true, false), (gate.TryEnter(), gate.TryEnter()));
        // Writing the property opens or closes the gate by hand within the same frame.
        gate.DoneThisFrame = false;
        Assert.True(gate.TryEnter());
        world.Step();
        Assert.False(gate.DoneThisFrame);
        gate.DoneThisFrame = true;
        Assert.False(gate.TryEnter());
    }

    [Fact]
    public void In_an_editor_a_frame_gate_opens_again_after_10_ms_without_a_new_frame()
    {
        using var world = new World();
        var clock = (ManualDeviceClock)world.Options.Clock;
        var gate = new Gate.Frame();
        Assert.True(gate.TryEnter());
        clock.UtcNow += TimeSpan.FromMilliseconds(20);
        Assert.False(gate.TryEnter());

        world.Device.IsEditor = true;
        // The 20 ms that have already passed don't open the gate. The wait runs from a refused
        // attempt at this moment, and the refusal after 5 ms does not restart it, so 5 + 5 ms are
        // enough.
        Assert.False(gate.TryEnter());
        clock.UtcNow += TimeSpan.FromMilliseconds(5);
        Assert.False(gate.TryEnter());
        clock.UtcNow += TimeSpan.FromMilliseconds(5);
        Assert.Equal((true, false), (gate.TryEnter(), gate.TryEnter()));
    }

    [Fact]
    public void A_time_gate_measures_from_its_first_call()
    {
        using var world = new World();
        world.Run(5);
        var gate = new Gate.EngineTimeScaled();
        // Five seconds have gone by, but the first call only sets the starting point. After 0.75 s
        // it is still too early; after 1.25 s the gate opens and starts measuring again.
        Assert.False(gate.TryUpdateIfTimePassed(1));
        world.Run(0.75, 0.25);
        Assert.False(gate.TryUpdateIfTimePassed(1));
        world.Run(0.5, 0.25);
        Assert.True(gate.TryUpdateIfTimePassed(1));
        Assert.False(gate.TryUpdateIfTimePassed(1));

        var systemTime = new Gate.SystemTime();
        Assert.Equal(0, systemTime.GetSecondsDeltaAndUpdate());
        ((ManualDeviceClock)world.Options.Clock).UtcNow -= TimeSpan.FromHours(1);
        // The device clock can go backwards, and the difference is then negative rather than
        // clamped to 0.
        Assert.Equal(-3600, systemTime.GetSecondsDeltaAndUpdate());
    }

    [Fact]
    public void Changes_are_counted_until_enough_of_them_are_cleared_together()
    {
        // A new version starts out dirty, so the first TryClear succeeds without any change.
        var version = new Gate.DirtyVersion();
        Assert.Equal((true, false), (version.TryClear(), version.TryClear()));
        version.IsDirty = true;
        // A refused TryClear keeps the count, so the next change makes two and clears them
        // together.
        Assert.False(version.TryClear(2));
        version.IsDirty = true;
        Assert.True(version.TryClear(2));
    }

    [Fact]
    public void A_lock_cannot_be_taken_twice_and_a_routine_can_wait_for_its_end()
    {
        using var world = new World();
        var loopLock = new LoopLock();
        var token = loopLock.Lock();
        Assert.False(loopLock.Unlocked);
        Assert.Equal("Should check if LoopLock is Unlocked first.", Assert.Throws<InvalidOperationException>(loopLock.Lock).Message);

        // The lock itself is run as a routine and ends only after the token has been disposed of
        // and the world has made another step.
        var waiting = world.Routines.Start(loopLock);
        world.Run(1);
        Assert.True(waiting.IsRunning);
        token.Dispose();
        world.Step();
        Assert.False(waiting.IsRunning);
        Assert.True(loopLock.Unlocked);
    }
}
