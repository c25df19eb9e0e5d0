using System.Numerics;

namespace Tovlin.Unopened.Widgets;

/// <summary>Draws many lines of the same colour as a single object. First add all lines, then call <see cref="Clear"/>.</summary>
public sealed class CombinedLineView : Component
{
    public bool Selected;
    public Color ActiveColor = ConnectionRoute.Active;
    public Color UnactiveColor = Color.Black;

    /// <summary>The position of a line's middle section, as a share of its way.</summary>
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

    /// <summary>Draws the added lines and starts a new set.</summary>
    public void Clear()
    {
        var line = LineRenderer;
        (line.IsSegmentList, line.Color, line.Points) = (true, Selected ? ActiveColor : UnactiveColor, [.. _points]);
        _points.Clear();
    }
}
