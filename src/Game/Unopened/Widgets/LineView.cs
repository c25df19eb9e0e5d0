using System.Numerics;

namespace Tovlin.Unopened.Widgets;

/// <summary>A line between two objects with the same parent as the line. It changes its colour while it is selected.</summary>
public sealed class LineView : Behaviour
{
    /// <summary>Whether the line follows the objects when they move.</summary>
    public bool DynamicUpdate;

    public bool Selected;
    public Color ActiveColor = ConnectionRoute.Active;
    public Color UnactiveColor = Color.Black;

    /// <summary>The speed of the change of colour; 1 takes one second.</summary>
    public float ChangeSelectedSpeed = 3;

    /// <summary>The length of the line's pattern before it repeats.</summary>
    public int ResolutionMutliplier = 36;

    public bool IsSideInput;
    public bool IsSideOutput;

    /// <summary>The position of the middle section, as a share of the way.</summary>
    public float MidPoint = 0.5f;

    private Placement? _pointATransform;
    private Placement? _pointBTransform;
    private Vector2[]? _localMidPoints;
    private float _materialSelected;

    public Polyline LineRendererList => Object.GetOrAdd<Polyline>();

    public EConnectionState ConnectionState { get; private set; }

    public EConnectionSide InputSide { get; private set; }

    public EConnectionSide OutputSide { get; private set; }

    /// <param name="connectionState">The state of the connection. If it is activated, the line is shown as selected at once.</param>
    /// <param name="localMidPoints">
    /// Points that the line passes through, in the parent's coordinates. If null, the line finds its own way.
    /// </param>
    /// <param name="pointA">The object where the line starts.</param>
    /// <param name="pointB">The object where the line ends.</param>
    public void SetupForNodes(EConnectionState connectionState, Vector2[]? localMidPoints, Placement pointA, Placement pointB)
    {
        (ConnectionState, _localMidPoints, _pointATransform, _pointBTransform) = (connectionState, localMidPoints, pointA, pointB);
        Follow(pointA);
        Selected = connectionState == EConnectionState.Activated;
        Blend(Selected ? 1 : 0);
    }

    public void Positioning()
    {
        if (_pointBTransform is null)
            return;
        var end = FromParent(_pointBTransform.LocalPosition.AsVector2());
        var route = _localMidPoints is null
            ? ConnectionRoute.Between(Vector2.Zero, end, IsSideInput, IsSideOutput, MidPoint)
            : [Vector2.Zero, .. _localMidPoints.Select(FromParent), end];
        (InputSide, OutputSide) = ConnectionRoute.SidesOf(route);
        var line = LineRendererList;
        if (!route.SequenceEqual(line.Points))
            line.Points = route;
        line.Resolution = line.Length / ResolutionMutliplier;
    }

    protected override void OnFrame()
    {
        var step = (float)Time.Delta * ChangeSelectedSpeed;
        var blend = Math.Clamp(_materialSelected + (Selected ? step : -step), 0, 1);
        if (blend != _materialSelected)
            Blend(blend);
        if (DynamicUpdate && _pointATransform is { Object.IsDestroyed: false } start)
            Follow(start);
    }

    private void Follow(Placement start)
    {
        Placement.LocalPosition = start.LocalPosition;
        Positioning();
    }

    private void Blend(float selected) => LineRendererList.Color = Color.Lerp(UnactiveColor, ActiveColor, _materialSelected = selected);

    private Vector2 FromParent(Vector2 point) => Placement.FromCanvas(Object.Parent!.Placement.ToCanvas(point));
}
