using System.Numerics;
using SkiaSharp;

namespace Tovlin.Engine.Drawing;

internal enum StrokeKind
{
    Graphic,

    /// <summary>Everything up to the matching <see cref="Close"/> is drawn on one layer and faded together.</summary>
    Layer,

    /// <summary>Everything up to the matching <see cref="Close"/> is cut to a rectangle.</summary>
    Mask,
    Close,
}

/// <summary>One step of drawing a scene.</summary>
/// <param name="Matrix">Converts from the upper left corner of the object's rectangle to pixels.</param>
/// <param name="Bounds">The pixels that this step may change.</param>
internal readonly record struct Stroke(StrokeKind Kind, Matrix3x2 Matrix = default, Vector2 Size = default, SKRect Bounds = default)
{
    public Graphic? Graphic { get; init; }

    public float Alpha { get; init; }

    public float CornerRadius { get; init; }

    /// <summary>Whether the graphic hasn't moved since the last frame.</summary>
    public bool IsAtRest { get; init; }
}

/// <summary>All values that decide how a graphic looks in the window. While they stay the same, it isn't redrawn.</summary>
/// <param name="Version">The number of changes of its object.</param>
/// <param name="Surroundings">A hash of the masks and layers above it.</param>
internal readonly record struct Sight(int Version, Matrix3x2 Matrix, Vector2 Size, float Alpha, int Surroundings, bool IsAtRest);
