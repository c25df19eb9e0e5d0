/*
 * Runs particle bursts in a world with fixed time steps and checks how many particles live and
 * where they are drawn. The counting tests read Alive, with lives chosen so that the expected
 * number is exact or bounded. The motion tests draw the world into a small bitmap, and Brightest
 * turns the white pixels into one position to compare.
 */
using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Motion;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Motion;

public class ParticleTests
{
    private static ParticleBurst Make() => new SceneObject("sparks").Add<ParticleBurst>();

    [Fact]
    public void A_burst_creates_its_number_of_particles_and_all_of_them_end()
    {
        using var world = new World();
        var burst = Make();
        (burst.Count, burst.Life, burst.Duration) = (new(10, 16), new(0.35f, 0.6f), 0.2f);
        burst.Play();
        Assert.InRange(burst.Alive, 10, 16);
        world.Run(0.3, 0.05);
        // Emission ended at 0.2 s, but the shortest life is 0.35 s, so at 0.3 s the whole first
        // count must still be there.
        Assert.Equal((false, true), (burst.IsPlaying, burst.Alive >= 10));
        world.Run(burst.LongestLife - 0.3 + 0.05, 0.05);
        Assert.Equal(0, burst.Alive);

        burst.Stop();
        burst.Emit(20);
        Assert.Equal(20, burst.Alive);
        burst.Stop(clear: true);
        Assert.Equal(0, burst.Alive);
    }

    [Fact]
    public void A_stream_keeps_its_rate_and_a_looping_burst_repeats()
    {
        using var world = new World();
        var stream = Make();
        (stream.Count, stream.Rate, stream.Duration, stream.Life) = (default, 30, 0.5f, new(10));
        stream.Play();
        world.Run(1, 0.03);
        Assert.Equal(15, stream.Alive);

        var loop = Make();
        (loop.Count, loop.Duration, loop.Loops, loop.Life) = (new(4), 0.25f, true, new(10));
        loop.Play();
        world.Run(0.6, 0.05);
        // Rounds begin at 0, 0.25 and 0.5 s with 4 particles each, which makes 12.
        Assert.Equal(12, loop.Alive);
    }

    [Fact]
    public void Particles_fall_and_move_with_their_object()
    {
        using var world = new World(new() { PixelSize = new(270, 480) });
        var burst = Make();
        (burst.Count, burst.Speed, burst.Gravity, burst.Size, burst.Life) = (new(1), default, 0.6f, new(1), new(5));
        burst.Colors = [Color.White];
        burst.Play();
        // The object moves after Play, so the particle passes only if it follows. 200 and 400
        // canvas units are 50 pixels right and 100 up, and bitmap rows count downwards.
        burst.Placement.AnchoredPosition = new(200, 400);
        world.Run(0.5, 0.01);

        // In half a second the particle falls by half of 0.6 × 9.81 × 0.5² world units; a pixel is four canvas units.
        var bright = Brightest(world);
        Assert.InRange(Vector2.Distance(bright, new(135 + 50, 240 - 100 + 18.4f)), 0, 3);
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(90, 0, -1)]
    [InlineData(180, -1, 0)]
    public void Particles_with_a_narrow_spread_fly_in_their_direction(float direction, int right, int down)
    {
        using var world = new World(new() { PixelSize = new(270, 480) });
        var burst = Make();
        (burst.Direction, burst.Spread, burst.Speed, burst.Life, burst.Colors) = (direction, 10, new(2), new(5), [Color.White]);
        burst.Play();
        world.Run(1, 0.1);
        // Speed 2 for 1 s is 2 world units, or 200 canvas units, or 50 pixels from the middle.
        Assert.InRange(Vector2.Distance(Brightest(world), new(135 + 50 * right, 240 + 50 * down)), 0, 6);
    }

    private static Vector2 Brightest(World world)
    {
        using var bitmap = new SKBitmap(270, 480);
        using (var canvas = new SKCanvas(bitmap))
            world.Renderer.Draw(canvas);
        // The result is the mean position of the pixels with a red of 200 or more. Without any
        // such pixel it is 0 / 0, so the coordinates are NaN.
        var (sum, count) = (Vector2.Zero, 0);
        for (var y = 0; y < bitmap.Height; y++)
        {
            for (var x = 0; x < bitmap.Width; x++)
            {
                if (bitmap.GetPixel(x, y).Red < 200)
                    continue;
                sum += new Vector2(x, y);
                count++;
            }
        }

        return sum / count;
    }
}
