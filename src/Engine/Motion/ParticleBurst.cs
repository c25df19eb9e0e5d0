using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Motion;

/// <summary>
/// A burst or a stream of small pictures, drawn by one graphic. The particles move with its object. Lengths are world units. A value with
/// two numbers is a range, from which each particle gets a random value.
/// </summary>
public sealed class ParticleBurst : Graphic, IMover
{
    private const float EarthGravity = 9.81f;

    private readonly List<Particle> particles = [];
    private double time;
    private double particlesDue;

    /// <summary>Creates a burst that lets taps through, since particles are mere decoration.</summary>
    public ParticleBurst() => CatchesPointer = false;

    /// <summary>The number of particles in one burst.</summary>
    public Vector2 Count { get; set; } = new(10);

    /// <summary>The number of particles that follow the burst in each second.</summary>
    public float Rate { get; set; }

    /// <summary>How long new particles follow, in seconds. A looping burst then starts again.</summary>
    public float Duration { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>Whether the burst plays whenever the object becomes active.</summary>
    public bool PlaysAtOnce { get; set; }

    public Vector2 Life { get; set; } = new(1);

    public Vector2 Speed { get; set; } = new(3);

    /// <summary>The direction in which the particles fly, in degrees: 0 is to the right, 90 is up.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>The angle over which the particles spread around <see cref="Direction"/>, in degrees; 360 is in all directions.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>The length of the longer side of a particle's picture.</summary>
    public Vector2 Size { get; set; } = new(0.3f);

    /// <summary>The pull downwards, as a share of the earth's gravity. With a negative value particles rise.</summary>
    public float Gravity { get; set; }

    /// <summary>The fastest turning of a particle to either side, in degrees per second.</summary>
    public float Spin { get; set; }

    public bool StartsTurned { get; set; } = true;

    /// <summary>The greatest distance from the middle at which particles start. They fly away from the middle.</summary>
    public float Radius { get; set; } = 0.03f;

    /// <summary>The pictures, of which each particle shows one. Without any, particles are round dots.</summary>
    public Sprite[] Pictures { get; set; } = [];

    /// <summary>The colours that a particle takes on one after another during its life.</summary>
    public Color[] Colors { get; set; } = [Color.White, Color.White, Color.White.WithAlpha(0)];

    /// <summary>The factor of a particle's size, by the share of its life that is over; null keeps the size.</summary>
    public Curve? Growth { get; set; }

    /// <summary>Whether new particles still appear.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The number of particles that exist now.</summary>
    public int Alive => particles.Count;

    /// <summary>The longest time that a particle can last, in seconds.</summary>
    public float LongestLife => Math.Max(Life.X, Life.Y);

    protected internal override float Overhang => float.PositiveInfinity;

    /// <summary>Starts a burst, and the particles that follow it.</summary>
    public void Play()
    {
        IsPlaying = true;
        (time, particlesDue) = (0, 0);
        Burst();
    }

    /// <summary>Ends the supply of new particles. Existing ones fly on unless they are cleared.</summary>
    public void Stop(bool clear = false)
    {
        IsPlaying = false;
        if (!clear || particles.Count == 0)
            return;
        particles.Clear();
        Object.Changed();
    }

    /// <summary>Creates exactly this many particles at once, whether the burst is playing or not.</summary>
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
            // A turned square reaches out by half its diagonal, which is 0.71 of its side.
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
        // The stream may end in the middle of a frame.
        var part = Loops ? seconds : Math.Min(seconds, Duration - time);
        particlesDue += part * Rate;
        time += seconds;
        var due = (int)(particlesDue + 1e-6);
        particlesDue -= due;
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
        var pull = EarthGravity * Gravity * Placement.UnitsPerWorld;
        foreach (ref var particle in CollectionsMarshal.AsSpan(particles))
        {
            particle.Age += seconds;
            particle.Velocity.Y -= pull * seconds;
            particle.Place += particle.Velocity * seconds;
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
            Velocity = away * (Between(Speed) * Placement.UnitsPerWorld),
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
        public Vector2 Velocity;
        public float Age;
        public float Life;
        public float Size;
        public float Turn;
        public float Spin;
        public int Picture;
    }
}
