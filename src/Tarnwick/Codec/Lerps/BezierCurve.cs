using System.Numerics;

namespace Tarnwick.Codec.Lerps;

/// <summary>A curve between any two points. Objects move along it at a constant speed.</summary>
public sealed partial class BezierCurve
{
    /// <summary>The handle at the start, relative to the start point.</summary>
    public Vector3 StartVector;

    /// <summary>The handle at the end, relative to the end point.</summary>
    public Vector3 EndVector;

    private const int Samples = 30;

    private List<Vector3> _points = [];
    private float _length;
    private (Vector3, Vector3, Vector3, Vector3)? _sampledFor;

    public Vector3 GetPoint(float portion, Vector3 start, Vector3 end)
    {
        CheckPoints(start, end);
        var place = Math.Clamp(portion, 0, 1) * (_points.Count - 1);
        return Vector3.Lerp(_points[(int)place], _points[(int)MathF.Ceiling(place)], place % 1);
    }

    public float CalculateLength(Vector3 start, Vector3 end)
    {
        CheckPoints(start, end);
        return _length;
    }

    public void SwapVectors() => (StartVector, EndVector) = (EndVector, StartVector);

    private void CheckPoints(Vector3 start, Vector3 end)
    {
        if (_sampledFor == (start, StartVector, end, EndVector))
            return;
        _sampledFor = (start, StartVector, end, EndVector);
        _points = TwMath.BezierCurvePoints(start, start + StartVector, end + EndVector, end, out _length, Samples);
    }
}
