using System.Numerics;

namespace Tarnwick.Codec.Lerps;

/// <summary>How values of a type are compared and interpolated, and when a value counts as having reached its target.</summary>
internal sealed record ValueKind<T>(Func<T, T, float> Distance, Func<T, T, float, T> Mix, Func<T, T, bool> HasArrived);

internal static class ValueKind
{
    private static readonly object[] All =
    [
        new ValueKind<float>((a, b) => a - b, float.Lerp, LerpUtils.Approximately),
        new ValueKind<Vector2>(Vector2.Distance, Vector2.Lerp, (a, b) => LerpUtils.HasArrived(a.AsVector4(), b.AsVector4())),
        new ValueKind<Vector3>(Vector3.Distance, Vector3.Lerp, (a, b) => LerpUtils.HasArrived(a.AsVector4(), b.AsVector4())),
        new ValueKind<Vector4>(Vector4.Distance, Vector4.Lerp, LerpUtils.HasArrived),
        new ValueKind<Color>(LerpUtils.DistanceRgba, Color.Lerp, (a, b) => LerpUtils.HasArrived(a.AsVector, b.AsVector)),

        // A rotation and its negative are the same, and an object that stores angles may return either.
        new ValueKind<Quaternion>(LerpUtils.Angle, Quaternion.Lerp, (a, b) => LerpUtils.Angle(a, b) == 0),
    ];

    public static ValueKind<T> Of<T>() => All.OfType<ValueKind<T>>().Single();
}
