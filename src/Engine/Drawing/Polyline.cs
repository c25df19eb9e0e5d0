using System.Numerics;
using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>A line through points that are seen from the pivot, y up.</summary>
public sealed class Polyline : Graphic
{
    /// <summary>Assign a new list to change the line.</summary>
    public IReadOnlyList<Vector2> Points
    {
        get;
        set
        {
            field = value;
            Object?.Changed();
        }
    } = [];

    /// <summary>Each two points make a line of their own.</summary>
    public bool IsSegmentList { get; set; }

    public float Thickness { get; set; } = 4;

    /// <summary>How often the texture repeats along the line; kept for those who set it, plain lines have no texture.</summary>
    public float Resolution { get; set; }

    protected internal override float Overhang => float.PositiveInfinity;

    protected internal override void Draw(in DrawContext context)
    {
        if (Points.Count < 2)
            return;
        using var paint = new SKPaint
        {
            ColorF = Color.WithAlpha(Color.A * context.Alpha).ToSkia(),
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = Thickness,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        using var builder = new SKPathBuilder();
        for (var i = 0; i < Points.Count; i++)
        {
            var rect = Placement.Rect;
            var point = new SKPoint(Points[i].X - rect.XMin, rect.YMax - Points[i].Y);
            if (i == 0 || (IsSegmentList && i % 2 == 0))
                builder.MoveTo(point);
            else
                builder.LineTo(point);
        }

        using var path = builder.Detach();
        context.Canvas.DrawPath(path, paint);
    }
}
