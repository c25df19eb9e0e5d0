using System.Diagnostics;

namespace Tovlin.Engine.Timing;

/// <summary>The clock of the device. Tests replace it to set dates and absences.</summary>
public interface IDeviceClock
{
    DateTime UtcNow { get; }

    TimeZoneInfo Zone { get; }

    /// <summary>Begins a frame, this many seconds after the last one. The date stays the same between two calls.</summary>
    void Tick(double seconds);

    /// <summary>
    /// The time since some fixed moment. It also runs within a frame and never goes back, so it can measure how long work takes.
    /// </summary>
    TimeSpan Uptime { get; }
}

public sealed class SystemDeviceClock : IDeviceClock
{
    public DateTime UtcNow { get; private set; } = DateTime.UtcNow;

    public TimeZoneInfo Zone => TimeZoneInfo.Local;

    public TimeSpan Uptime => Stopwatch.GetElapsedTime(0);

    public void Tick(double seconds) => UtcNow = DateTime.UtcNow;
}

/// <summary>A clock that moves with the game when a test steps it, or when a test sets it.</summary>
public sealed class ManualDeviceClock(DateTime start) : IDeviceClock
{
    public ManualDeviceClock()
        : this(new(2026, 1, 5, 9, 0, 0, DateTimeKind.Utc))
    {
    }

    public DateTime UtcNow { get; set; } = DateTime.SpecifyKind(start, DateTimeKind.Utc);

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    /// <summary>Stays the same within a frame unless a test moves it, so that work seems to take no time.</summary>
    public TimeSpan Uptime { get; set; }

    public void Tick(double seconds)
    {
        UtcNow += TimeSpan.FromSeconds(seconds);
        Uptime += TimeSpan.FromSeconds(seconds);
    }
}

/// <summary>The clock of a running game. It moves only between frames, so that all code in a frame sees the same time.</summary>
public sealed class Clock(IDeviceClock device)
{
    /// <summary>The greatest length of a frame in seconds. A longer one, as after the machine has slept, counts as this.</summary>
    public double LongestFrame { get; set; } = 1.0 / 3;

    public IDeviceClock Device { get; } = device;

    /// <summary>The number of frames since the start; the first one is 1.</summary>
    public long Frame { get; private set; }

    /// <summary>The speed of game time: 1 is normal, 0 stops it.</summary>
    public double Scale { get; set; } = 1;

    /// <summary>The game time of this frame in seconds.</summary>
    public double Delta { get; private set; }

    public double UnscaledDelta { get; private set; }

    /// <summary>The game time since the start in seconds.</summary>
    public double Elapsed { get; private set; }

    public double UnscaledElapsed { get; private set; }

    /// <summary>The real time since the start in seconds, pauses included.</summary>
    public double RealElapsed { get; private set; }

    /// <summary>The length of a fixed step in seconds.</summary>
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

/// <summary>A shortcut to the clock of the game that runs on this thread.</summary>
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
