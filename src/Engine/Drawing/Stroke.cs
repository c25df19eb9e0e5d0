using System.Numerics;
using SkiaSharp;

namespace Tovlin.Engine.Drawing;

internal enum StrokeKind
{
    Graphic,

    /// <summary>All up to its <see cref="Close"/> fades as one picture.</summary>
    Layer,

    /// <summary>All up to its <see cref="Close"/> is cut to a rectangle.</summary>
    Mask,
    Close,
}

/// <summary>One step of drawing a scene.</summary>
/// <param name="Matrix">From the upper left corner of the thing's rectangle to pixels.</param>
/// <param name="Bounds">The pixels that it can touch.</param>
internal readonly record struct Stroke(StrokeKind Kind, Matrix3x2 Matrix = default, Vector2 Size = default, SKRect Bounds = default)
{
    public Graphic? Graphic { get; init; }

    public float Alpha { get; init; }

    public float CornerRadius { get; init; }

    /// <summary>It stands where it stood in the frame before.</summary>
    public bool IsAtRest { get; init; }
}

/// <summary>All that decides a graphic's pixels in the window. While it stays the same, they needn't be drawn again.</summary>
/// <param name="Version">Counts the changes of its object.</param>
/// <param name="Surroundings">Stands for the masks and layers above it.</param>
internal readonly record struct Sight(int Version, Matrix3x2 Matrix, Vector2 Size, float Alpha, int Surroundings, bool IsAtRest);
