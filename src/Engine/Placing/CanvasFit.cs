using System.Numerics;

namespace Tovlin.Engine.Placing;

/// <summary>How large the canvas is in its own units in a window of some shape.</summary>
public sealed class CanvasFit
{
    private readonly Action changed;

    internal CanvasFit(Action changed) => this.changed = changed;

    /// <summary>The size for which the screens are made.</summary>
    public Vector2 Reference
    {
        get;
        set
        {
            if (value == field || !(value.X > 0 && value.Y > 0))
                return;
            field = value;
            changed();
        }
    } = new(1080, 1920);

    /// <summary>
    /// 0 keeps the width of the reference in every window, 1 its height, and values between mix the two. Null shows all of
    /// it everywhere: a window of another shape has empty sides.
    /// </summary>
    public float? Match
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value is { } match ? Math.Clamp(match, 0, 1) : null;
            changed();
        }
    }

    internal Vector2 CanvasFor(Vector2 pixels)
    {
        var ratio = pixels / Reference;
        var match = Match ?? (ratio.X > ratio.Y ? 1 : 0);
        return pixels / (MathF.Pow(ratio.X, 1 - match) * MathF.Pow(ratio.Y, match));
    }

    /// <summary>The part of the canvas that the scene covers.</summary>
    internal Vector2 SceneFor(Vector2 canvas) => Match is null ? Vector2.Min(canvas, Reference) : canvas;
}
