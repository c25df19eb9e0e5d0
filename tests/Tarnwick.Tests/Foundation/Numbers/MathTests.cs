/*
 * Tests the calculations in TwMath on small cases that can be checked by hand, and a few helpers
 * of TwGeneral for temporary values and for finding classes. Floating point results are compared
 * with a few decimals wherever roots or angles are involved, and exactly elsewhere. The tests for
 * random numbers and temporary values rely on disposal: a using block changes a state, and its end
 * puts the old one back.
 */
using System.Globalization;
using System.Numerics;

namespace Tarnwick.Tests.Foundation.Numbers;

public class MathTests
{
    /// <summary>
    /// Shares are cut to whole numbers of at least 1, and the last one takes what is missing to
    /// 100. Three equal values give 33, 33 and 34; three zeros give 1, 1 and 98.
    /// </summary>
    [Theory]
    [InlineData("50 30 20", "50 30 20")]
    [InlineData("1 1 1", "33 33 34")]
    [InlineData("10 5 1 0.01", "62 31 6 1")]
    [InlineData("0 0 0", "1 1 98")]
    [InlineData("7", "100")]
    public void Shares_always_add_up_to_a_hundred(string values, string shares) =>
        Assert.Equal(shares, string.Join(' ', TwMath.NormalizeToPercentage(
            values.Split(' '), text => double.Parse(text, CultureInfo.InvariantCulture))));

    [Fact]
    public void Numbers_are_wrapped_rounded_and_clamped()
    {
        Assert.Equal((0f, 0.5f, 1f), (TwMath.SmoothStep(0, 1, -1), TwMath.SmoothStep(0, 1, 0.5f), TwMath.SmoothStep(0, 1, 2)));
        // Keeps the distance from the next lower whole number, so -0.25 becomes 0.75 and whole
        // numbers become 0.
        Assert.Equal(new Vector2(0.75f, 0.5f), TwMath.To01Space(new(-0.25f, 2.5f)));
        Assert.Equal(Vector2.Zero, TwMath.To01Space(new(1, -1)));
        // Each part is divided, rounded and multiplied again. 0.5, 1.5 and -0.5 go to the even
        // neighbours 0, 2 and 0, which gives 0, 20 and 0.
        Assert.Equal(new Vector3(0, 20, 0), TwMath.RoundDiv(new(5, 15, -5), 10));

        var index = 9;
        Assert.True(TwMath.ClampIndexToCount(new int[5], ref index));
        Assert.Equal(4, index);
        // An empty array has no valid index to clamp to, so callers must check the result before
        // using the index.
        Assert.False(TwMath.ClampIndexToCount(Array.Empty<int>(), ref index));
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 0, 90)]
    [InlineData(0, -1, 180)]
    [InlineData(-1, 0, 270)]
    public void Angles_of_directions_go_clockwise_from_the_top(float x, float y, float angle)
    {
        Assert.Equal(angle, TwMath.Angle(new(x, y)), 3);
        // Rotate turns the other way round from Angle, so the angle is negated to get from the top
        // back to the direction.
        Assert.Equal(0, Vector2.Distance(new(x, y), TwMath.Rotate(Vector2.UnitY, -angle)), 3);
    }

    [Fact]
    public void Rectangles_are_converted_to_vectors_and_back()
    {
        var rect = new Rect(1, 2, 3, 4);
        // With true, the last two numbers are the far corner, 1 + 3 and 2 + 4; with false they are
        // the size. Both conversions need the same flag.
        Assert.Equal(new Vector4(1, 2, 4, 6), TwMath.ToVector4(rect, true));
        Assert.Equal(rect, TwMath.ToRect(new(1, 2, 4, 6), true));
        Assert.Equal(rect, TwMath.ToRect(TwMath.ToVector4(rect, false), false));
    }

    [Fact]
    public void Colour_masks_select_channels()
    {
        var mixed = ColorMask.R | ColorMask.G;
        Assert.Equal("Unknown channel", TwMath.ToText(mixed));
        // A mask of two channels has no single match and falls back to A, so the result alone does
        // not prove that alpha was selected.
        Assert.Equal(ColorChanel.A, TwMath.ToColorChannel(mixed));
        Assert.Equal((false, true), (TwMath.HasFlag(ColorMask.Color, 3), TwMath.HasFlag(ColorMask.Color, 2)));
        var color = new Tovlin.Engine.Drawing.Color(0, 0, 0, 0.5f);
        // Moves only red and green a quarter of the way from 0 to 1; blue and alpha are not in the
        // mask and stay.
        TwMath.SetValuesOn(mixed, ref color, new(1, 1, 1), 0.25f);
        Assert.Equal(new(0.25f, 0.25f, 0, 0.5f), color);
    }

    [Fact]
    public void Points_are_distributed_evenly_on_a_curve()
    {
        Vector3 At(float x) => new(x, 0, 0);
        var straight = TwMath.BezierCurvePoints(At(0), At(1), At(2), At(3), out var length, 5);
        Assert.Equal(3, length, 4);
        // The five points include both ends, so a length of 3 is divided into four gaps of 0.75.
        Assert.Equal([0, 0.75, 1.5, 2.25, 3], straight.Select(p => Math.Round(p.X, 4)));

        var bent = TwMath.BezierCurvePoints(Vector3.Zero, new(0, 9, 0), new(1, 0, 0), new(9, 9, 0), out _, 12);
        var gaps = bent.Zip(bent.Skip(1), Vector3.Distance).ToList();
        Assert.Equal(12, bent.Count);
        // Equal steps of the curve parameter would crowd the points where the curve is slow. The
        // gaps may differ by less than a fifth.
        Assert.True(gaps.Max() < gaps.Min() * 1.2f);
    }

    [Fact]
    public void Distances_on_lines_and_in_triangles_are_right()
    {
        Vector3 a = new(0, 0, 0), b = new(4, 4, 0), beside = new(0, 4, 0);
        // The nearest point on the diagonal is (2, 2), and the distance from (0, 4) to it is the
        // root of 4 + 4.
        Assert.Equal(MathF.Sqrt(8), TwMath.DistanceFromPointToALine(beside, a, b), 4);
        Assert.Equal(new Vector3(2, 2, 0), TwMath.GetClosestPointOnALine(a, b, beside));
        // The point lies beyond the end, so the end itself is returned: the line is treated as a
        // segment.
        Assert.Equal(b, TwMath.GetClosestPointOnALine(a, b, new(9, 9, 9)));
        // The point lies exactly between the ends, yet a tolerance of 0 accepts nothing.
        Assert.False(TwMath.IsPointOnLine(a, new(2, 0, 0), new(1, 0, 0), 0));
        Assert.True(TwMath.IsPointOnLine(a, new(2, 0, 0), new(1, 0, 0), 0.01f));
        // In a triangle with sides 3, 4 and 5 the sides 3 and 4 meet at a right angle, so the
        // height over 3 is 4.
        Assert.Equal(4, TwMath.HeronHforBase(3, 4, 5), 4);
        Assert.True(TwMath.LinePlaneIntersection(out var crossing, new(1, 5, 0), new(0, -2, 0), Vector3.UnitY, Vector3.Zero));
        Assert.Equal(new Vector3(1, 0, 0), crossing);
    }

    [Fact]
    public void Random_numbers_with_a_seed_repeat_and_do_not_change_the_later_ones()
    {
        using var world = new World();
        var state = Chance.Shared.State;

        List<int> Draw()
        {
            // The numbers are drawn into a list before the block ends. A lazy query returned from
            // here would run after the old state is back and ignore the seed.
            using (TwMath.RandomBySeedDisposable(7))
                return [.. Enumerable.Range(0, 5).Select(_ => Chance.Shared.Next(100))];
        }

        Assert.Equal(Draw(), Draw());
        Assert.Equal(state, Chance.Shared.State);
    }

    [Fact]
    public void Temporary_values_are_restored_at_the_end_of_their_block()
    {
        using var log = new LogBook();
        var value = 1;
        using (TwGeneral.SetTemporaryValueDisposable(2, v => value = v, () => value))
        {
            // The old value is read when the block starts, so the inner block restores 2 and the
            // outer one 1.
            using (TwGeneral.SetTemporaryValueDisposable(3, v => value = v, () => value))
                Assert.Equal(3, value);
            Assert.Equal(2, value);
        }

        Assert.Equal(1, value);
        // An error at the end of a block is logged and not thrown, since it could otherwise hide
        // an exception already on its way out of the block.
        TwGeneral.DisposableAction(() => throw new InvalidOperationException("late")).Dispose();
        Assert.Single(log.Errors);
    }

    private abstract class Animal;

    private class Cat : Animal;

    /// <summary>
    /// Its only constructor needs an argument, so it can be found as a subclass but not created
    /// without one.
    /// </summary>
    private sealed class Lion(int teeth) : Cat
    {
        public int Teeth { get; } = teeth;
    }

    [Fact]
    public void Classes_are_found_by_their_base_class()
    {
        // The abstract base is left out, and subclasses are found at any depth. FindAllChildTypes
        // does not include the class it is asked about.
        Assert.Equal([typeof(Cat), typeof(Lion)], TwGeneral.GetTypesAssignableFrom<Animal>());
        Assert.Equal([typeof(Lion)], TwGeneral.FindAllChildTypes(typeof(Cat)));
        (Type Type, bool IsNew)[] cases = [(typeof(int), true), (typeof(Animal), false), (typeof(Cat), true), (typeof(Lion), false)];
        // A type counts as new if it can be created without arguments: int and Cat can, the
        // abstract Animal and Lion can't.
        Assert.All(cases, c => Assert.Equal(c.IsNew, TwGeneral.IsNew(c.Type)));
    }
}
