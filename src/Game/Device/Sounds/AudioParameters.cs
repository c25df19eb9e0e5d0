namespace Tovlin.Device.Sounds;

/// <summary>How a sound is to be played.</summary>
public sealed record AudioParameters()
{
    public static readonly AudioParameters Default = new();

    public AudioParameters(float volume, bool loop, float fadeTime, bool randomStart, bool startWhereFinished)
        : this() => (Volume, Loop, FadeTime, RandomStart, StartWhereFinished) = (volume, loop, fadeTime, randomStart, startWhereFinished);

    /// <summary>The loudness. 1 and everything above it is full.</summary>
    public float Volume { get; init; } = 100;

    public bool Loop { get; init; }

    /// <summary>How many seconds the sound takes to fade in or out.</summary>
    public float FadeTime { get; init; }

    /// <summary>Whether the sound begins at a random place in its first three quarters.</summary>
    public bool RandomStart { get; init; }

    /// <summary>Whether the sound goes on where it was when it last faded out.</summary>
    public bool StartWhereFinished { get; init; }

    public float Pitch { get; init; } = 1;

    /// <summary>The tool with which the caller will slow the sound down or stop it. Most sounds have none.</summary>
    public AudioTool? AudioTool { get; init; }
}
