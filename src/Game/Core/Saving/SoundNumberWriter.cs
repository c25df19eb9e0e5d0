using Newtonsoft.Json;

namespace Tovlin.Core.Saving;

/// <summary>
/// Writes JSON, and throws on values with which the game can't calculate: numbers that are infinite or undefined, and times at the very end
/// of the calendar. The last moment itself is allowed, because it means "never".
/// </summary>
internal sealed class SoundNumberWriter(TextWriter text) : JsonTextWriter(text)
{
    private static readonly TimeSpan WholeCalendar = DateTime.MaxValue - DateTime.MinValue;

    public override void WriteValue(double value) => base.WriteValue(Checked(value, double.IsFinite(value)));

    public override void WriteValue(double? value) => base.WriteValue(Checked(value, double.IsFinite(value ?? 0)));

    public override void WriteValue(float value) => base.WriteValue(Checked(value, float.IsFinite(value)));

    public override void WriteValue(float? value) => base.WriteValue(Checked(value, float.IsFinite(value ?? 0)));

    public override void WriteValue(DateTime value) =>
        base.WriteValue(Checked(value, value.Year < DateTime.MaxValue.Year || value == DateTime.MaxValue));

    public override void WriteValue(TimeSpan value) =>
        base.WriteValue(Checked(value, (value >= -WholeCalendar && value <= WholeCalendar) || value == TimeSpan.MaxValue));

    private T Checked<T>(T value, bool isSound) => isSound ? value : throw new InvalidDataException($"{Path} can't be {value}");
}
