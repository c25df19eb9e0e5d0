using System.Numerics;

namespace Tovlin.Unopened.Widgets;

/// <summary>Many lines of one colour, drawn as one thing: add them all, then call <see cref="Clear"/>.</summary>
public sealed class CombinedLineView : Component
{
    public bool Selected;
    public Color ActiveColor = ConnectionRoute.Active;
    public Color UnactiveColor = Color.Black;

    /// <summary>How far along the way the middle legs lie.</summary>
    public float MidPoint = 0.5f;

    private readonly List<Vector2> _points = [];

    public Polyline LineRenderer => Object.GetOrAdd<Polyline>();

    public (EConnectionSide Input, EConnectionSide Output) AddLine(Placement from, Placement to, bool isSideInput, bool isSideOutput)
    {
        var (start, end) = (Placement.FromCanvas(from.CanvasPosition), Placement.FromCanvas(to.CanvasPosition));
        var route = ConnectionRoute.Between(start, end, isSideInput, isSideOutput, MidPoint);
        for (var i = 1; i < route.Count; i++)
            _points.AddRange(route[i - 1], route[i]);
        return ConnectionRoute.SidesOf(route);
    }

    /// <summary>Shows the lines that were added, and begins the next set.</summary>
    public void Clear()
    {
        var line = LineRenderer;
        (line.IsSegmentList, line.Color, line.Points) = (true, Selected ? ActiveColor : UnactiveColor, [.. _points]);
        _points.Clear();
    }
}
