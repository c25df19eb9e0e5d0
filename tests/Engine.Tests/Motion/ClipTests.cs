/*
 * Parses two clips from JSON and plays them through a ClipPlayer in a world that is stepped by
 * hand, checking the named objects after chosen spans. Paths start at the player's object, so
 * Hero/Cloud is its grandchild and a dot is that object itself. The checks build on one another,
 * as each relies on where the run before it left the clip.
 */
using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Motion;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Motion;

public class ClipTests
{
    /// <summary>
    /// An x key holds time, value, slope in and slope out. The slope 2500 is 1000 units in 0.4 s,
    /// so the move is linear and x is -500 after 0.2 s.
    /// </summary>
    private const string Fight =
        """
        {
          "Entrance": {
            "seconds": 0.4,
            "things": {
              "Hero": { "x": "0,-1000,0,2500 0.4,0,2500,0", "alpha": "0,0 0.2,1" },
              "Hero/Cloud": { "active": "0,0 0.2,1" }
            }
          },
          "Pulse": { "seconds": 0.2, "loops": true, "things": { ".": { "scale": "0,1 0.1,2 0.2,1" } } }
        }
        """;

    [Fact]
    public void A_clip_moves_the_objects_that_it_names_and_leaves_them_free_at_its_end()
    {
        using var world = new World();
        var player = new SceneObject("fight").Add<ClipPlayer>();
        player.Clips = Clip.ParseAll(Fight);
        var hero = new SceneObject("Hero", player.Object);
        var group = hero.Add<Group>();
        var cloud = new SceneObject("Cloud", hero);

        Assert.Equal(0.4f, player.Play("Entrance"));
        Assert.Equal((-1000f, 0f, false), (hero.Placement.AnchoredPosition.X, group.Alpha, cloud.ActiveSelf));
        var over = player.Over;
        world.Run(0.2, 0.05);
        Assert.Equal((-500, 1f, true), (MathF.Round(hero.Placement.AnchoredPosition.X), group.Alpha, cloud.ActiveSelf));
        Assert.True(world.IsLively);

        // While the clip player is switched off, all objects keep their places. Switched on again, it continues the clip from there.
        player.Enabled = false;
        world.Run(0.5, 0.05);
        Assert.Equal(-500, MathF.Round(hero.Placement.AnchoredPosition.X));
        player.Enabled = true;
        world.Run(0.2, 0.05);
        Assert.Equal((0f, false, true), (hero.Placement.AnchoredPosition.X, player.IsPlaying, over.IsCompleted));
        hero.Placement.AnchoredPosition = new(7, 7);
        world.Step();
        Assert.Equal(new Vector2(7, 7), hero.Placement.AnchoredPosition);

        player.Play("Pulse");
        // Pulse repeats after 0.2 s, so 0.5 s is halfway through its third round, at the peak of
        // 2. Entrance does not name the player's object, so that scale stays when it takes over.
        world.Run(0.5, 0.05);
        Assert.Equal(2, player.Placement.LocalScale.X, 3);
        player.Play("Entrance");
        Assert.Equal((-1000f, 2f), (hero.Placement.AnchoredPosition.X, MathF.Round(player.Placement.LocalScale.X, 3)));
    }
}
