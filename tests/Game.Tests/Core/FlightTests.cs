/*
 * Checks the bend of a flight: towards (10, 0), half way is 5, and 0.2 of the length is 2
 * sideways.
 */
using System.Numerics;

namespace Tovlin.Game.Tests.Core;

public class FlightTests
{
    /// <summary>
    /// A flight of no length must stay at its start, where normalizing a zero vector would give
    /// NaN.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 1, 5, 2)]
    [InlineData(10, 0, -1, 5, -2)]
    [InlineData(0, 10, 1, 2, 5)]
    [InlineData(0, 0, 1, 0, 0)]
    public void A_flight_bends_to_the_requested_side(float toX, float toY, int side, float x, float y) =>
        Assert.Equal(new(x, y), Extensions.ControlPoint(Vector2.Zero, new(toX, toY), 0.5f, 0.2f, side));
}
