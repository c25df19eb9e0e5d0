using System.Numerics;

namespace Tovlin.Engine.Placing;

/// <summary>Works out the size of the canvas, in canvas units, from the shape of the window.</summary>
public sealed class CanvasFit
{
    private readonly Action changed;

    internal CanvasFit(Action changed) => this.changed = changed;

    /// <summary>The canvas size for which the screens are designed.</summary>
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
    /// Which side of the reference size every window keeps: 0 the width, 1 the height, values between mix the two. Null always shows the
    /// whole reference size, and leaves empty sides in a window of another shape.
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
