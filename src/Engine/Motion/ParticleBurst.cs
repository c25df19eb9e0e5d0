using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Motion;

/// <summary>
/// A burst or a stream of small pictures, drawn by one graphic. They move with the object that carries them. Lengths are world
/// units; where two numbers stand, each particle draws its own between them.
/// </summary>
public sealed class ParticleBurst : Graphic, IMover
{
    private const float EarthPull = 9.81f;

    private readonly List<Particle> particles = [];
    private double time;
    private double owed;

    /// <summary>Sparks are only for the eye: taps go through them.</summary>
    public ParticleBurst() => CatchesPointer = false;

    /// <summary>Particles in one burst.</summary>
    public Vector2 Count { get; set; } = new(10);

    /// <summary>More particles that follow in each second while it plays.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds that the stream lasts, and after which a looping burst comes again.</summary>
    public float Duration { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>Plays whenever the object becomes active.</summary>
    public bool PlaysAtOnce { get; set; }

    public Vector2 Life { get; set; } = new(1);

    public Vector2 Speed { get; set; } = new(3);

    /// <summary>Where they fly, in degrees: 0 is to the right, 90 is up.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>Degrees of the fan round <see cref="Direction"/>; 360 is to all sides.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>The longer side of the picture.</summary>
    public Vector2 Size { get; set; } = new(0.3f);

    /// <summary>Share of the earth's pull; below zero they rise.</summary>
    public float Gravity { get; set; }

    /// <summary>Most degrees in a second, to either side.</summary>
    public float Spin { get; set; }

    public bool StartsTurned { get; set; } = true;

    /// <summary>They start within this distance of the middle and fly away from it.</summary>
    public float Radius { get; set; } = 0.03f;

    /// <summary>Each particle shows one of them; none gives round dots.</summary>
    public Sprite[] Pictures { get; set; } = [];

    /// <summary>Colours that a particle goes through in its life.</summary>
    public Color[] Colors { get; set; } = [Color.White, Color.White, Color.White.WithAlpha(0)];

    /// <summary>Size by the share of the life; null keeps it.</summary>
    public Curve? Growth { get; set; }

    /// <summary>New particles are on their way.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Particles in the air.</summary>
    public int Alive => particles.Count;

    /// <summary>The longest time that a particle can last, in seconds.</summary>
    public float LongestLife => Math.Max(Life.X, Life.Y);

    protected internal override float Overhang => float.PositiveInfinity;

    /// <summary>Lets go a burst, and the stream when there is one.</summary>
    public void Play()
    {
        IsPlaying = true;
        (time, owed) = (0, 0);
        Burst();
    }

    /// <summary>No new particles; those in the air fly on unless they are cleared away.</summary>
    public void Stop(bool clear = false)
    {
        IsPlaying = false;
        if (!clear || particles.Count == 0)
            return;
        particles.Clear();
        Object.Changed();
    }

    /// <summary>Lets go exactly so many, playing or not.</summary>
    public void Emit(int count)
    {
        if (IsDestroyed)
            return;
        for (var i = 0; i < count; i++)
            particles.Add(Create());
        World.Tweens.Add(this);
        Object.Changed();
    }

    protected internal override void OnActiveChanged(bool active)
    {
        if (!active)
            return;
        World.Tweens.Add(this);
        if (PlaysAtOnce)
            Play();
    }

    bool IMover.Move(double seconds)
    {
        if (IsDestroyed || !Object.IsActive)
            return false;
        if (IsPlaying)
            Stream(seconds);
        if (particles.Count > 0)
        {
            Fly((float)seconds);
            World.Tweens.Moved(this);
            Object.Changed();
        }

        return IsPlaying || particles.Count > 0;
    }

    internal override SKRect? Prepare(Vector2 size)
    {
        var reach = SKRect.Empty;
        foreach (var particle in particles)
        {
            // Turned, a square is wider than its side.
            var radius = MathF.Abs(SizeOf(particle)) * 0.71f;
            var place = PlaceOf(particle, size);
            var box = new SKRect(place.X - radius, place.Y - radius, place.X + radius, place.Y + radius);
            reach = reach.IsEmpty ? box : SKRect.Union(reach, box);
        }

        return reach;
    }

    protected internal override void Draw(in DrawContext context)
    {
        var canvas = context.Canvas;
        using var dot = new SKPaint { IsAntialias = true };
        foreach (var particle in particles)
        {
            var (place, size) = (PlaceOf(particle, context.Size), SizeOf(particle));
            var tint = ColorAt(particle.Age / particle.Life) * Color;
            if (Pictures.Length > 0)
            {
                canvas.Save();
                canvas.Translate(place.X, place.Y);
                canvas.RotateDegrees(particle.Turn);
                DrawPicture(context, Pictures[particle.Picture % Pictures.Length], size, tint);
                canvas.Restore();
                continue;
            }

            dot.ColorF = tint.WithAlpha(tint.A * context.Alpha).ToSkia();
            canvas.DrawCircle(place.X, place.Y, size / 2, dot);
        }
    }

    private static void DrawPicture(in DrawContext context, Sprite picture, float size, Color tint)
    {
        var shown = picture.Size * (size / Math.Max(picture.Size.X, picture.Size.Y));
        context.Draw(picture, SKRect.Create(-shown.X / 2, -shown.Y / 2, shown.X, shown.Y), tint);
    }

    private static Vector2 PlaceOf(in Particle particle, Vector2 room) => room / 2 + new Vector2(particle.Place.X, -particle.Place.Y);

    private float SizeOf(in Particle particle) => particle.Size * (Growth?.At(particle.Age / particle.Life) ?? 1);

    private void Burst()
    {
        if ((int)MathF.Round(Between(Count)) is > 0 and var count)
            Emit(count);
    }

    private void Stream(double seconds)
    {
        // The last step of the stream may be a part of a frame.
        var part = Loops ? seconds : Math.Min(seconds, Duration - time);
        owed += part * Rate;
        time += seconds;
        var due = (int)(owed + 1e-6);
        owed -= due;
        if (due > 0)
            Emit(due);

        if (time < Duration)
            return;
        time = 0;
        if (Loops)
            Burst();
        else
            IsPlaying = false;
    }

    private void Fly(float seconds)
    {
        var pull = EarthPull * Gravity * Placement.UnitsPerWorld;
        foreach (ref var particle in CollectionsMarshal.AsSpan(particles))
        {
            particle.Age += seconds;
            particle.Way.Y -= pull * seconds;
            particle.Place += particle.Way * seconds;
            particle.Turn += particle.Spin * seconds;
        }

        particles.RemoveAll(static p => p.Age >= p.Life);
    }

    private Particle Create()
    {
        var chance = World.Tweens.Chance;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Direction + chance.Between(-Spread, Spread) / 2));
        var away = new Vector2(cos, sin);
        return new()
        {
            Place = away * (Radius * MathF.Sqrt(chance.Between(0, 1)) * Placement.UnitsPerWorld),
            Way = away * (Between(Speed) * Placement.UnitsPerWorld),
            Life = Math.Max(Between(Life), 1e-3f),
            Size = Between(Size) * Placement.UnitsPerWorld,
            Turn = StartsTurned ? chance.Between(0, 360) : 0,
            Spin = chance.Between(-Spin, Spin),
            Picture = chance.Next(Math.Max(Pictures.Length, 1)),
        };
    }

    private Color ColorAt(float share)
    {
        if (Colors.Length == 0)
            return Color.White;
        var at = Math.Clamp(share, 0, 1) * (Colors.Length - 1);
        var first = Math.Min((int)at, Colors.Length - 1);
        return Color.Lerp(Colors[first], Colors[Math.Min(first + 1, Colors.Length - 1)], at - first);
    }

    private float Between(Vector2 range) => World.Tweens.Chance.Between(range.X, range.Y);

    private struct Particle
    {
        public Vector2 Place;
        public Vector2 Way;
        public float Age;
        public float Life;
        public float Size;
        public float Turn;
        public float Spin;
        public int Picture;
    }
}
