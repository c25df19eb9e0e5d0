using Newtonsoft.Json;

namespace Tovlin.Core.Saving;

/// <summary>
/// Writes JSON, and fails on what can't be calculated with: numbers that are none, and times at the very end of the calendar.
/// The last moment itself means "never" and passes.
/// </summary>
internal sealed class SoundNumberWriter(TextWriter text) : JsonTextWriter(text)
{
    private static readonly TimeSpan WholeCalendar = DateTime.MaxValue - DateTime.MinValue;

    public override void WriteValue(double value) => base.WriteValue(Sound(value, double.IsFinite(value)));

    public override void WriteValue(double? value) => base.WriteValue(Sound(value, double.IsFinite(value ?? 0)));

    public override void WriteValue(float value) => base.WriteValue(Sound(value, float.IsFinite(value)));

    public override void WriteValue(float? value) => base.WriteValue(Sound(value, float.IsFinite(value ?? 0)));

    public override void WriteValue(DateTime value) =>
        base.WriteValue(Sound(value, value.Year < DateTime.MaxValue.Year || value == DateTime.MaxValue));

    public override void WriteValue(TimeSpan value) =>
        base.WriteValue(Sound(value, (value >= -WholeCalendar && value <= WholeCalendar) || value == TimeSpan.MaxValue));

    private T Sound<T>(T value, bool isSound) => isSound ? value : throw new InvalidDataException($"{Path} can't be {value}");
}
