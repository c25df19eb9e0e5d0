using System.Numerics;
using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>A line through several points, relative to the pivot, with y up.</summary>
public sealed class Polyline : Graphic
{
    /// <summary>The points of the line. Changes within the list aren't noticed; assign a new list.</summary>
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

    /// <summary>Whether each pair of points is a separate segment.</summary>
    public bool IsSegmentList { get; set => Set(ref field, value); }

    /// <summary>Whether the line is drawn as <see cref="Resolution"/> dashes.</summary>
    public bool IsDashed { get; set => Set(ref field, value); }

    /// <summary>How often the pattern repeats along the whole line.</summary>
    public float Resolution { get; set => Set(ref field, value); }

    public float Length => Enumerable.Range(0, Points.Count).Where(i => !BeginsAt(i)).Sum(i => Vector2.Distance(Points[i - 1], Points[i]));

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
        var dash = IsDashed && Resolution > 0 ? Length / Resolution / 2 : 0;
        using var dashes = dash > 0 ? SKPathEffect.CreateDash([dash, dash], 0) : null;
        paint.PathEffect = dashes;
        using var builder = new SKPathBuilder();
        var rect = Placement.Rect;
        for (var i = 0; i < Points.Count; i++)
        {
            var point = new SKPoint(Points[i].X - rect.XMin, rect.YMax - Points[i].Y);
            if (BeginsAt(i))
                builder.MoveTo(point);
            else
                builder.LineTo(point);
        }

        using var path = builder.Detach();
        context.Canvas.DrawPath(path, paint);
    }

    private bool BeginsAt(int index) => IsSegmentList ? index % 2 == 0 : index == 0;
}
