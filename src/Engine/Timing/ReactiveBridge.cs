using System.Threading;
using R3;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Timing;

/// <summary>Connects reactive streams to the frames and the time of the game that runs on this thread.</summary>
internal static class ReactiveBridge
{
    private static int installed;

    public static void Install()
    {
        if (Interlocked.Exchange(ref installed, 1) == 1)
            return;
        ObservableSystem.DefaultFrameProvider = new ForwardingFrames();
        ObservableSystem.DefaultTimeProvider = new ForwardingTime();
        ObservableSystem.RegisterUnhandledExceptionHandler(static e => Log.Exception(e, "a subscriber failed"));
    }

    private sealed class ForwardingFrames : FrameProvider
    {
        public override long GetFrameCount() => World.Current.Clock.Frame;

        public override void Register(IFrameRunnerWorkItem callback) => World.Current.Frames.Register(callback);
    }

    private sealed class ForwardingTime : TimeProvider
    {
        public override long TimestampFrequency => World.Current.Timers.TimestampFrequency;

        public override TimeZoneInfo LocalTimeZone => World.Current.Timers.LocalTimeZone;

        public override long GetTimestamp() => World.Current.Timers.GetTimestamp();

        public override DateTimeOffset GetUtcNow() => World.Current.Timers.GetUtcNow();

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            World.Current.Timers.CreateTimer(callback, state, dueTime, period);
    }
}

/// <summary>Calls registered items once a frame. Items that are registered during the calls are still called in the same frame.</summary>
public sealed class LoopFrames : FrameProvider
{
    private readonly World world;
    private readonly List<IFrameRunnerWorkItem?> items = [];

    internal LoopFrames(World world) => this.world = world;

    public override long GetFrameCount() => world.Clock.Frame;

    public override void Register(IFrameRunnerWorkItem callback) => items.Add(callback);

    internal void Step()
    {
        // The count is read again for each item, since items registered during the loop must run too.
        for (var i = 0; i < items.Count; i++)
        {
            try
            {
                if (items[i]?.MoveNext(world.Clock.Frame) != true)
                    items[i] = null;
            }
            catch (Exception e)
            {
                items[i] = null;
                Log.Exception(e, "a stream that runs every frame failed");
            }
        }

        items.RemoveAll(static i => i is null);
    }
}

/// <summary>Timers in game time. Their callbacks run on the main thread.</summary>
public sealed class LoopTimers : TimeProvider
{
    private readonly World world;
    private readonly List<LoopTimer> timers = [];

    internal LoopTimers(World world) => this.world = world;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override TimeZoneInfo LocalTimeZone => world.Clock.Device.Zone;

    public override long GetTimestamp() => (long)(world.Clock.Elapsed * TimeSpan.TicksPerSecond);

    public override DateTimeOffset GetUtcNow() => new(world.Clock.UtcNow, TimeSpan.Zero);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new LoopTimer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    internal void Step()
    {
        var now = world.Clock.Elapsed;
        var count = timers.Count;
        for (var i = 0; i < count; i++)
            timers[i].Step(now);
        if (count > 0)
            timers.RemoveAll(static t => !t.IsListed);
    }

    private sealed class LoopTimer(LoopTimers owner, TimerCallback callback, object? state) : ITimer
    {
        private double due = double.PositiveInfinity;
        private double period;

        /// <summary>Whether the timer is running. One that has run out or was disposed leaves the list; changing it puts it back.</summary>
        public bool IsListed { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan newPeriod)
        {
            period = newPeriod == Timeout.InfiniteTimeSpan ? 0 : newPeriod.TotalSeconds;
            due = dueTime == Timeout.InfiniteTimeSpan ? double.PositiveInfinity : owner.world.Clock.Elapsed + dueTime.TotalSeconds - 1e-9;
            if (!IsListed && !double.IsPositiveInfinity(due))
            {
                IsListed = true;
                if (!owner.timers.Contains(this))
                    owner.timers.Add(this);
            }

            return true;
        }

        public void Step(double now)
        {
            if (!IsListed || now < due)
                return;

            // At most one call a frame: calls missed during a long frame are skipped.
            due = period > 0 ? Math.Max(due + period, now) : double.PositiveInfinity;
            IsListed = period > 0;
            try
            {
                callback(state);
            }
            catch (Exception e)
            {
                Log.Exception(e, "a timer failed");
            }
        }

        public void Dispose()
        {
            due = double.PositiveInfinity;
            IsListed = false;
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
