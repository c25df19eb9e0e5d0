using System.Numerics;

namespace Tovlin.Unopened.Widgets;

public enum EConnectionState
{
    Available = 0,
    Activated = 1,
    Failed = 2,
}

public enum EConnectionSide
{
    Top = 0,
    Bottom = 1,
    Left = 2,
    Right = 3,
}

/// <summary>Calculates a line between two nodes of a tree. It has horizontal and vertical sections, with cut corners.</summary>
internal static class ConnectionRoute
{
    public static readonly Color Active = Color.FromBytes(255, 235, 4);

    private const float Cut = 30;

    /// <summary>Returns all points of the line, including both ends.</summary>
    /// <param name="start">Where the line starts.</param>
    /// <param name="end">Where the line ends.</param>
    /// <param name="isSideInput">Whether the line reaches its end horizontally.</param>
    /// <param name="isSideOutput">Whether the line leaves its start horizontally.</param>
    /// <param name="midPoint">The position of the middle section, as a share of the way.</param>
    public static List<Vector2> Between(Vector2 start, Vector2 end, bool isSideInput, bool isSideOutput, float midPoint)
    {
        var way = end - start;
        var cut = new Vector2(way.X >= 0 ? Cut : -Cut, way.Y >= 0 ? Cut : -Cut);
        var mid = way * Math.Clamp(midPoint, 0, 1);
        Vector2[] bends = (isSideOutput, isSideInput) switch
        {
            (true, true) => [new(mid.X - cut.X, 0), new(mid.X, cut.Y), new(mid.X, way.Y - cut.Y), new(mid.X + cut.X, way.Y)],
            (false, true) => [new(0, way.Y - cut.Y), new(cut.X, way.Y)],
            (true, false) => [new(way.X - cut.X, 0), new(way.X, cut.Y)],
            _ when Math.Abs(way.X) < 0.1f => [],
            _ => [new(0, mid.Y - cut.Y), new(cut.X, mid.Y), new(way.X - cut.X, mid.Y), new(way.X, mid.Y + cut.Y)],
        };
        return [start, .. bends.Select(bend => start + bend), end];
    }

    public static (EConnectionSide Input, EConnectionSide Output) SidesOf(List<Vector2> route)
    {
        var (leaving, arriving) = (route[1] - route[0], route[^2] - route[^1]);
        var input = Math.Abs(arriving.X) < 1 ? Upright(arriving.Y < 0) : Level(arriving);
        return (input, leaving.X == 0 ? Upright(leaving.Y > 0) : Level(leaving));

        static EConnectionSide Upright(bool isRising) => isRising ? EConnectionSide.Bottom : EConnectionSide.Top;

        static EConnectionSide Level(Vector2 leg) => leg.X > 0 ? EConnectionSide.Right : EConnectionSide.Left;
    }
}
