namespace Tovlin.Device.Sounds;

/// <summary>How a sound is to be played.</summary>
public sealed record AudioParameters()
{
    public static readonly AudioParameters Default = new();

    public AudioParameters(float volume, bool loop, float fadeTime, bool randomStart, bool startWhereFinished)
        : this() => (Volume, Loop, FadeTime, RandomStart, StartWhereFinished) = (volume, loop, fadeTime, randomStart, startWhereFinished);

    /// <summary>1 and everything above it is full.</summary>
    public float Volume { get; init; } = 100;

    public bool Loop { get; init; }

    /// <summary>Seconds in which the loudness changes.</summary>
    public float FadeTime { get; init; }

    /// <summary>Begins anywhere in the first three quarters.</summary>
    public bool RandomStart { get; init; }

    /// <summary>Goes on where the same sound was left at its last fade.</summary>
    public bool StartWhereFinished { get; init; }

    public float Pitch { get; init; } = 1;

    /// <summary>The tool of whoever asked for the sound, and will slow it down or stop it. Most have none.</summary>
    public AudioTool? AudioTool { get; init; }
}
