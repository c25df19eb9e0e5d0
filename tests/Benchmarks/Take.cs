using Tovlin.Engine;

namespace Tovlin.Benchmarks;

/// <summary>
/// The milliseconds that each frame of a scene takes. The scene is played several times, each time in a fresh game, and the best time
/// of each frame counts: the game's own work takes as long each time, while the work of other programs falls on different frames.
/// </summary>
sealed record Take(double[] Frames, double FixedPicture)
{
    public const int Times = 5;
    private const int FramesToSettle = 30;

    public double Median => Frames.Order().ElementAt(Frames.Length / 2);

    /// <param name="setUp">Leads the game to the scene; returns what the player does in each frame.</param>
    public static Take Of(GlCanvas gl, int count, Func<World, Action<int>> setUp)
    {
        var frames = Enumerable.Repeat(double.MaxValue, count).ToArray();
        var pictures = frames.ToArray();
        using var picture = new FixedPicture(gl);
        for (var time = 0; time < Times; time++)
        {
            using var world = PlayedGame.Start(new() { IsManual = false, Seed = 1 });
            var play = setUp(world);
            for (var i = 0; i < FramesToSettle; i++)
                Show(world, gl);
            for (var i = 0; i < count; i++)
            {
                pictures[i] = Math.Min(pictures[i], Yardstick.TimeOf(_ => picture.Draw(), i));
                frames[i] = Math.Min(frames[i], Yardstick.TimeOf(play, i) + Yardstick.TimeOf(_ => Show(world, gl), i));
            }
        }

        return new(frames, pictures.Order().ElementAt(count / 2));
    }

    private static void Show(World world, GlCanvas gl)
    {
        world.Step(1 / 60.0);
        world.Renderer.Draw(gl.Canvas);
        gl.Finish();
    }
}
