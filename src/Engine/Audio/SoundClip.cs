using Newtonsoft.Json;
using Tovlin.Engine.Audio.Synthesis;

namespace Tovlin.Engine.Audio;

/// <summary>A sound that an <see cref="AudioSource"/> plays. Its samples are made from its score when they are first needed.</summary>
[JsonConverter(typeof(SoundClipConverter))]
public sealed class SoundClip
{
    /// <summary>Seconds. Longer clips are music: they are rendered while they play, and their samples aren't kept.</summary>
    private const double LongestSound = 10;

    private readonly Score? score;
    private readonly Repeats? repeats;
    private readonly float[]? given;
    private volatile short[]? samples;
    private Task? rendering;

    /// <summary>Creates a silent clip that lasts <paramref name="length"/> seconds, for tests.</summary>
    public SoundClip(string name, double length)
    {
        Name = name;
        Length = length;
    }

    /// <param name="data">Values from -1 to 1, the channels interleaved.</param>
    public SoundClip(string name, float[] data, int channels, int frequency)
        : this(name, (double)(data.Length / channels) / frequency)
    {
        (given, Channels, Frequency) = (data, channels, frequency);
        samples = ForMixer(data);
    }

    internal SoundClip(string name, Score score)
        : this(name, score.Length) => (this.score, repeats) = (score, new(score));

    public string Name { get; }

    /// <summary>Length in seconds.</summary>
    public double Length { get; }

    public int Channels { get; } = 2;

    /// <summary>Samples per second in each channel.</summary>
    public int Frequency { get; } = ScoreRenderer.Rate;

    internal bool IsSilent => score is null && given is null;

    internal Score? Music => Length > LongestSound ? score : null;

    /// <summary>The samples, left and right interleaved; null until they are made.</summary>
    internal short[]? Samples => samples;

    private int MixerFrames => (int)Math.Round(Length * ScoreRenderer.Rate);

    public override string ToString() => Name;

    /// <summary>A copy of all values, from -1 to 1, the channels interleaved. Makes the samples first if necessary.</summary>
    public float[] GetData()
    {
        if (given is not null)
            return [.. given];
        return Array.ConvertAll(samples ?? RenderScore() ?? new short[MixerFrames * Channels], value => value / (float)short.MaxValue);
    }

    internal void Render() => samples ??= RenderScore();

    /// <summary>Factors for pitch and volume the next time the clip is played, so that repeats differ a little.</summary>
    internal (float Pitch, float Volume) NextTurn(double now) => repeats?.Next(now) ?? (1, 1);

    /// <summary>Makes the samples on a worker, unless they exist or are being made. Music is rendered only while it plays.</summary>
    internal Task RenderOn(Func<Action, Task> worker) =>
        samples is not null || score is null || Music is not null ? Task.CompletedTask : rendering ??= worker(Render);

    private short[]? RenderScore() => score is null ? null : ScoreRenderer.Render(score);

    private short[] ForMixer(float[] data)
    {
        var made = new short[MixerFrames * 2];
        for (var i = 0; i < made.Length; i++)
        {
            var frame = (long)(i / 2) * Frequency / ScoreRenderer.Rate;
            made[i] = (short)(Math.Clamp(data[frame * Channels + i % 2 % Channels], -1, 1) * short.MaxValue);
        }

        return made;
    }
}

/// <summary>Reads and writes a sound in configuration assets as its name.</summary>
internal sealed class SoundClipConverter : JsonConverter<SoundClip>
{
    public override SoundClip? ReadJson(
        JsonReader reader, Type objectType, SoundClip? existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        reader.Value is string { Length: > 0 } name ? World.Current.Audio.Find(name) : null;

    public override void WriteJson(JsonWriter writer, SoundClip? value, JsonSerializer serializer) => writer.WriteValue(value?.Name);
}
