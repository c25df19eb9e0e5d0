using Newtonsoft.Json;

namespace Tarnwick.Foundation.Holders;

/// <summary>A date and time that is stored in ticks and may not be set yet.</summary>
public sealed class SerializableDateTime
{
    [JsonProperty]
    private bool _isSet;

    [JsonProperty]
    private long _ticks;

    [JsonIgnore]
    public bool IsSet => _isSet;

    /// <summary>The date and time. If none is set, this is logged as an error, and the present time is returned.</summary>
    [JsonIgnore]
    public DateTime Value
    {
        get
        {
            if (_isSet)
                return new(_ticks);
            Log.Error("Trying to get invalid Date Time");
            return Time.LocalNow;
        }

        set => (_isSet, _ticks) = (true, value.Ticks);
    }

    public static implicit operator DateTime(SerializableDateTime moment) => moment.Value;

    public static implicit operator SerializableDateTime(DateTime value) => new() { Value = value };
}

/// <summary>A duration that is stored in ticks.</summary>
public record struct SerializableTimeSpan([property: JsonProperty("_ticks")] long Ticks)
{
    [JsonIgnore]
    public TimeSpan Value
    {
        readonly get => new(Ticks);
        set => Ticks = value.Ticks;
    }

    public static implicit operator TimeSpan(SerializableTimeSpan span) => span.Value;

    public static implicit operator SerializableTimeSpan(TimeSpan value) => new(value.Ticks);

    public static SerializableTimeSpan operator +(SerializableTimeSpan a, TimeSpan b) => a.Value + b;

    public static SerializableTimeSpan operator -(SerializableTimeSpan a, TimeSpan b) => a.Value - b;
}

/// <summary>A period that begins at some time and has a duration, measured by the device's clock.</summary>
public sealed partial class SerializableTimeInterval
{
    [JsonProperty]
    private bool _isStarted;

    [JsonProperty("_startTime")]
    private SerializableDateTime _startTime = new();

    [JsonProperty("_durationInsSeconds")]
    private double _durationInsSeconds;

    public enum State
    {
        NeverStarted,
        InProgress,
        Done,
    }

    [JsonIgnore]
    public TimeSpan Duration
    {
        get => TimeSpan.FromSeconds(_durationInsSeconds);
        set => _durationInsSeconds = value.TotalSeconds;
    }

    [JsonIgnore]
    public TimeSpan TimePassed => Time.LocalNow - _startTime.Value;

    /// <summary>The share of the duration that has passed, from 0 to 1.</summary>
    [JsonIgnore]
    public float FractionPassed => !_isStarted ? 0
        : _durationInsSeconds <= 0 ? 1
        : (float)Math.Clamp(TimePassed.TotalSeconds / _durationInsSeconds, 0, 1);

    public State GetState() => !_isStarted ? State.NeverStarted : TimePassed >= Duration ? State.Done : State.InProgress;

    public void Start(TimeSpan duration)
    {
        _isStarted = true;
        _startTime.Value = Time.LocalNow;
        Duration = duration;
    }

    public void SkipSeconds(double seconds) => Skip(TimeSpan.FromSeconds(seconds));

    /// <summary>Moves the start back by this duration, so that the period ends earlier.</summary>
    public void Skip(TimeSpan span)
    {
        if (_startTime.IsSet)
            _startTime.Value -= span;
    }
}
