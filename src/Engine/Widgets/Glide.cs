namespace Tovlin.Engine.Widgets;

/// <summary>
/// The motion of scrolled content along one axis after the player has let go: it slows down, and springs back from beyond its ends.
/// </summary>
internal readonly record struct Glide(float Position, float Speed)
{
    /// <summary>The speed below which the content counts as still, in canvas units per second.</summary>
    public const float Standing = 5;

    private const float MaxStep = 1f / 240;

    /// <summary>
    /// Returns the position and speed after some time. Each step is calculated exactly, so the result doesn't depend on the frame rate.
    /// Small steps are only needed to notice the ends in time.
    /// </summary>
    /// <param name="seconds">The time that passes.</param>
    /// <param name="min">The lowest position at which the content fills the view.</param>
    /// <param name="max">The highest position at which the content fills the view.</param>
    /// <param name="kept">The share of its speed that the content keeps each second.</param>
    /// <param name="elasticity">The time in seconds for springing back from beyond an end; 0 stops at the end.</param>
    public Glide Advance(float seconds, float min, float max, float kept, float elasticity)
    {
        var glide = this;
        for (var left = seconds; left > 0 && glide.IsMoving(min, max); left -= MaxStep)
        {
            var step = Math.Min(left, MaxStep);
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
        var distance = rate == 0 ? Speed * seconds : Speed * (MathF.Exp(rate * seconds) - 1) / rate;
        return new(Position + distance, Speed * MathF.Exp(rate * seconds));
    }

    /// <summary>Moves towards an end like a spring that is damped just enough not to swing.</summary>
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
