namespace Tovlin.Engine.Widgets;

/// <summary>How a content moves by itself along one axis: it glides and slows down, and springs back from beyond its ends.</summary>
internal readonly record struct Glide(float Position, float Speed)
{
    /// <summary>Slower than this, in canvas units a second, counts as standing.</summary>
    public const float Standing = 5;

    private const float LongestStep = 1f / 240;

    /// <summary>
    /// Moves on by some seconds. Each step is the exact solution, so the way doesn't depend on the frame rate; small steps
    /// are only needed to meet the ends where they are.
    /// </summary>
    /// <param name="seconds">Time that passes.</param>
    /// <param name="min">The lowest place at which the content fills the view.</param>
    /// <param name="max">The highest one.</param>
    /// <param name="kept">Part of the speed that is kept for each second of gliding.</param>
    /// <param name="elasticity">Seconds for coming back; 0 stops hard.</param>
    public Glide Advance(float seconds, float min, float max, float kept, float elasticity)
    {
        var glide = this;
        for (var left = seconds; left > 0 && glide.IsMoving(min, max); left -= LongestStep)
        {
            var step = Math.Min(left, LongestStep);
            var end = Math.Clamp(glide.Position, min, max);
            if (glide.Position == end)
                glide = glide.Slow(step, kept);
            else if (elasticity > 0)
                glide = glide.SpringTo(end, step, elasticity);
            else
                glide = new(end, 0);
        }

        return glide;
    }

    private bool IsMoving(float min, float max) => Speed != 0 || Position < min || Position > max;

    private Glide Slow(float seconds, float kept)
    {
        if (Math.Abs(Speed) < Standing || kept <= 0)
            return this with { Speed = 0 };
        var rate = kept < 1 ? MathF.Log(kept) : 0;
        var way = rate == 0 ? Speed * seconds : Speed * (MathF.Exp(rate * seconds) - 1) / rate;
        return new(Position + way, Speed * MathF.Exp(rate * seconds));
    }

    /// <summary>A spring with just as much damping as it needs not to swing.</summary>
    private Glide SpringTo(float end, float seconds, float elasticity)
    {
        var stiffness = 2 / elasticity;
        var away = Position - end;
        var pull = Speed + stiffness * away;
        var fade = MathF.Exp(-stiffness * seconds);
        var moved = new Glide(end + (away + pull * seconds) * fade, (Speed - stiffness * pull * seconds) * fade);
        return Math.Abs(moved.Position - end) < 0.1f && Math.Abs(moved.Speed) < Standing ? new(end, 0) : moved;
    }
}
