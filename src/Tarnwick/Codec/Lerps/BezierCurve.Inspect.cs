using System.Numerics;

namespace Tarnwick.Codec.Lerps;

public sealed partial class BezierCurve : ITAVI, ITAVI_Handles
{
    /// <summary>Draws nothing on the page: the curve is drawn in the scene.</summary>
    public void Inspect()
    {
    }

    public void OnSceneDraw()
    {
        foreach (var (index, point) in _points.Index())
        {
            tavi.Handle.Line(point, point + Vector3.UnitY, new(1, 1, 0));
            tavi.Handle.Label($"{index}", point + Vector3.UnitY);
        }
    }
}
