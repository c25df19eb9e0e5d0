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

    public float Thickness { get; set => Set(ref field, value); } = 4;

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
        var rect = Placement.Rect;
        for (var i = 0; i < Points.Count; i++)
        {
            var point = new SKPoint(Points[i].X - rect.XMin, rect.YMax - Points[i].Y);
            if (i == 0)
                builder.MoveTo(point);
            else
                builder.LineTo(point);
        }

        using var path = builder.Detach();
        context.Canvas.DrawPath(path, paint);
    }
}
