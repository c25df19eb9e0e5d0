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

    /// <summary>Every two points are a piece of their own.</summary>
    public bool IsSegmentList { get; set => Set(ref field, value); }

    /// <summary>Drawn as <see cref="Resolution"/> dashes.</summary>
    public bool IsDashed { get; set => Set(ref field, value); }

    /// <summary>How often its pattern repeats along the whole line.</summary>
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
