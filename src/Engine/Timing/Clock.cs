using System.Diagnostics;

namespace Tovlin.Engine.Timing;

/// <summary>The device's own clock, handed in so that dates and absences can be tested.</summary>
public interface IDeviceClock
{
    DateTime UtcNow { get; }

    TimeZoneInfo Zone { get; }

    /// <summary>A frame begins that many seconds after the last one. Between two calls the date stands still.</summary>
    void Tick(double seconds);

    /// <summary>Runs forward only, also within a frame: for measuring how long work takes.</summary>
    TimeSpan Uptime { get; }
}

public sealed class SystemDeviceClock : IDeviceClock
{
    public DateTime UtcNow { get; private set; } = DateTime.UtcNow;

    public TimeZoneInfo Zone => TimeZoneInfo.Local;

    public TimeSpan Uptime => Stopwatch.GetElapsedTime(0);

    public void Tick(double seconds) => UtcNow = DateTime.UtcNow;
}

/// <summary>A date that moves with the hand-stepped loop, or when a test sets it.</summary>
public sealed class ManualDeviceClock(DateTime start) : IDeviceClock
{
    public ManualDeviceClock()
        : this(new(2026, 1, 5, 9, 0, 0, DateTimeKind.Utc))
    {
    }

    public DateTime UtcNow { get; set; } = DateTime.SpecifyKind(start, DateTimeKind.Utc);

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    /// <summary>Stands still within a frame unless a test moves it, so that work seems to take no time.</summary>
    public TimeSpan Uptime { get; set; }

    public void Tick(double seconds)
    {
        UtcNow += TimeSpan.FromSeconds(seconds);
        Uptime += TimeSpan.FromSeconds(seconds);
    }
}

/// <summary>The one clock of a running game. It moves only between frames, so everything in a frame agrees on the time.</summary>
public sealed class Clock(IDeviceClock device)
{
    /// <summary>A frame never counts as longer than this, however long the machine slept.</summary>
    public double LongestFrame { get; set; } = 1.0 / 3;

    public IDeviceClock Device { get; } = device;

    /// <summary>Frames since the start; the first one is 1.</summary>
    public long Frame { get; private set; }

    /// <summary>How fast game time runs: 1 is normal, 0 stands still.</summary>
    public double Scale { get; set; } = 1;

    /// <summary>Game time of this frame in seconds.</summary>
    public double Delta { get; private set; }

    public double UnscaledDelta { get; private set; }

    /// <summary>Game time since the start in seconds.</summary>
    public double Elapsed { get; private set; }

    public double UnscaledElapsed { get; private set; }

    /// <summary>Seconds that really passed since the start, pauses included.</summary>
    public double RealElapsed { get; private set; }

    /// <summary>Length of a fixed step in seconds.</summary>
    public double FixedDelta { get; set; } = 0.02;

    public DateTime UtcNow => Device.UtcNow;

    public DateTime LocalNow => DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(Device.UtcNow, Device.Zone), DateTimeKind.Local);

    internal void Advance(double seconds)
    {
        Frame++;
        RealElapsed += seconds;
        UnscaledDelta = Math.Min(seconds, LongestFrame);
        Delta = UnscaledDelta * Scale;
        UnscaledElapsed += UnscaledDelta;
        Elapsed += Delta;
        Device.Tick(seconds);
    }
}

/// <summary>The clock of the game that runs on this thread.</summary>
public static class Time
{
    public static long Frame => Clock.Frame;

    public static double Delta => Clock.Delta;

    public static double UnscaledDelta => Clock.UnscaledDelta;

    public static double Elapsed => Clock.Elapsed;

    public static double UnscaledElapsed => Clock.UnscaledElapsed;

    public static double RealElapsed => Clock.RealElapsed;

    public static double FixedDelta => Clock.FixedDelta;

    public static DateTime LocalNow => Clock.LocalNow;

    public static DateTime UtcNow => Clock.UtcNow;

    public static double Scale
    {
        get => Clock.Scale;
        set => Clock.Scale = value;
    }

    private static Clock Clock => World.Current.Clock;
}
