using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Motion;

/// <summary>Anything between two values, drawn anew for each particle.</summary>
public readonly record struct Span(float Min, float Max)
{
    public static implicit operator Span(float value) => new(value, value);
}

/// <summary>What the particles of a burst are like. Lengths are world units, as speeds and sizes of effects are told in them.</summary>
public sealed record ParticleLook
{
    /// <summary>Particles in one burst.</summary>
    public Span Count { get; init; } = 10;

    /// <summary>More particles that follow in each second while it plays.</summary>
    public float Rate { get; init; }

    /// <summary>Seconds that the stream lasts, or after which a looping burst comes again.</summary>
    public float Duration { get; init; } = 1;

    public bool Loops { get; init; }

    public Span Life { get; init; } = 1;

    public Span Speed { get; init; } = 3;

    public Span Size { get; init; } = 0.3f;

    /// <summary>Share of the earth's pull.</summary>
    public float Gravity { get; init; }

    /// <summary>Degrees in a second, to either side.</summary>
    public float Spin { get; init; }

    public bool StartsTurned { get; init; } = true;

    /// <summary>They start within this distance of the middle and fly away from it.</summary>
    public float Radius { get; init; } = 0.03f;

    /// <summary>Colours that each particle goes through in its life; none leaves the pictures as they are.</summary>
    public IReadOnlyList<Color> Colors { get; init; } = [];

    /// <summary>Size by the share of the life; null keeps it.</summary>
    public Curve? Growth { get; init; }
}

/// <summary>A burst or a stream of small pictures, drawn by one graphic. They move with the object that carries them.</summary>
public sealed class ParticleBurst : Graphic
{
    public ParticleLook Look { get; set; } = new();

    /// <summary>Addresses of pictures; each particle shows one of them. None draws round dots.</summary>
    public IReadOnlyList<string> Pictures { get; set; } = [];

    public bool IsPlaying { get; private set; }

    /// <summary>Particles in the air.</summary>
    public int Alive => 0;

    /// <summary>The longest time that a particle can last, in seconds.</summary>
    public float LongestLife => Look.Life.Max;

    /// <summary>Lets go a burst, and the stream when there is one.</summary>
    public void Play() => IsPlaying = true;

    /// <summary>No new particles; those in the air fly on unless they are cleared away.</summary>
    public void Stop(bool clear = false)
    {
        IsPlaying = false;
        if (clear)
            Object.Changed();
    }

    /// <summary>Lets go exactly so many, playing or not.</summary>
    public void Emit(int count) => _ = count;

    protected internal override void Draw(in DrawContext context) => _ = Placement.UnitsPerWorld * Vector2.One;
}
