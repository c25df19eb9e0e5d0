/*
 * Tests the skeleton, the animation tracks and the outfits with a small puppet that is parsed from
 * text, so the expected positions can be worked out by hand. Make builds it in the current world,
 * so a World has to exist first. The tests then let time pass with Step or Run and look at bone
 * positions, at the events of a track entry or at the log. The animations last 0.2 or 0.4 seconds
 * and the steps 0.05, so it is known in which step one completes.
 */
using System.Numerics;
using Tovlin.Engine.Figures;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Figures;

public class FigureTests
{
    /// <summary>A figure in a frame of 100 by 200: an arm 100 long hangs from a shoulder at (50, 50) and has a hand at its end.</summary>
    private const string Puppet =
        """
        {
          "size": [100, 200],
          "bones": [
            { "name": "arm", "at": [50, 50] },
            { "name": "hand", "on": "arm", "at": [0, 100] }
          ],
          "slots": ["hand", "arm"],
          "skins": { "bare": {}, "gloves": {} },
          "animations": {
            "lift": { "seconds": 0.4, "bones": { "arm": { "turn": "0,0 0.4,-90" } } },
            "shrug": { "seconds": 0.2, "bones": { "arm": { "y": "0,-20" } } },
            "still": { "seconds": 0.2 }
          }
        }
        """;

    /// <summary>
    /// The object is as large as the puppet's frame, so one unit of the skeleton is one unit of the
    /// scene until a test resizes it.
    /// </summary>
    private static Figure Make()
    {
        var figure = new SceneObject("puppet").Add<Figure>();
        figure.Placement.SizeDelta = new(100, 200);
        figure.Data = FigureData.Parse("puppet", Puppet, "");
        return figure;
    }

    private static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"{expected} is not {actual}");

    [Fact]
    public void A_hand_follows_its_arm_and_both_follow_the_figure()
    {
        using var world = new World();
        var figure = Make();
        // The frame counts from its upper left corner downwards, BonePosition from the middle
        // upwards. The shoulder at (50, 50) is therefore at (0, 50), and the hand, 100 below it,
        // at (0, -50).
        AssertNear(new(0, -50), figure.BonePosition("hand"));

        // "lift" turns the hanging arm counterclockwise, until it points to the right.
        figure.Play("lift");
        world.Run(0.4, 0.05);
        AssertNear(new(100, 50), figure.BonePosition("hand"));
        // On its own track "shrug" adds to the pose that "lift" has left: the arm still points
        // right, and its y of -20 raises the hand from 50 to 70.
        figure.Play("shrug", track: 1);
        world.Step(0.05);
        AssertNear(new(100, 70), figure.BonePosition("hand"));

        // The room is now twice as wide and half as high, so the figure has half its size and stands in the middle of the lower edge.
        figure.Placement.SizeDelta = new(200, 100);
        // The scale is the smaller of 200 / 100 and 100 / 200, so (100, 70) becomes (50, 35).
        AssertNear(new(50, 35), figure.BonePosition("hand"));
        figure.PlayNothing(track: 1);
        // Without animations the puppet is back in its rest pose, at half size: (0, -50) becomes
        // (0, -25).
        figure.ClearTracks();
        AssertNear(new(0, -25), figure.BonePosition("hand"));
    }

    /// <summary>
    /// What happens halfway through "lift", and the events expected after it. An animation that
    /// completes keeps its track, so "ended" doesn't follow; one that is replaced is interrupted
    /// first and then ended.
    /// </summary>
    public static TheoryData<string, Action<Figure>, string> Endings => new()
    {
        { "plays to its end and stays", _ => { }, "complete" },
        { "another one takes the track", f => f.Play("shrug"), "interrupted ended" },
        { "an animation on another track doesn't affect it", f => f.Play("shrug", track: 1), "complete" },
        { "cleared, it ends without completing", f => f.ClearTracks(), "ended" },
        { "its track is emptied", f => f.PlayNothing(), "interrupted ended" },
        { "frozen, it waits", f => f.IsFrozen = true, "" },
        { "twice as fast", f => f.TimeScale = 2, "complete" },
        { "another skeleton", f => f.Data = null, "ended" },
        { "gone with its object", f => f.Object.Destroy(), "ended" },
    };

    [Theory]
    [MemberData(nameof(Endings))]
    public void An_animation_reports_how_it_ended(string ending, Action<Figure> order, string told)
    {
        using var world = new World();
        var figure = Make();
        var log = new List<string>();
        var entry = figure.Play("lift");
        entry.Completed += () => log.Add("complete");
        entry.Interrupted += () => log.Add("interrupted");
        entry.Ended += () => log.Add("ended");
        world.Run(0.2, 0.05);
        Assert.Empty(log);
        order(figure);
        // 0.2 and 0.25 seconds are together just more than the 0.4 of "lift", so it completes
        // unless the order prevents it.
        world.Run(0.25, 0.05);
        Assert.Equal(told, string.Join(' ', log));
        // Over is finished after any kind of ending, so whoever awaits it goes on even if the
        // animation was cut short. Only the frozen one is still waiting.
        Assert.Equal((told == "complete", told.Length > 0), (entry.IsComplete, entry.Over.IsCompleted));
        _ = ending;
    }

    [Fact]
    public void A_cycle_that_starts_the_next_animation_when_one_completes_goes_on_until_it_is_cleared()
    {
        using var world = new World();
        var figure = Make();
        var rounds = 0;

        // Starts the next round from within the Completed event of the last one, so the track must
        // cope with being changed while it reports.
        void Next()
        {
            rounds++;
            figure.Play("still").Completed += Next;
        }

        Next();
        world.Run(1, 0.05);
        // One round starts at once, and five more follow when "still" completes after 0.2, 0.4,
        // 0.6, 0.8 and 1 seconds.
        Assert.Equal(6, rounds);
        figure.ClearTracks();
        world.Run(1, 0.05);
        Assert.Equal(6, rounds);

        var loop = figure.Play("still", loop: true);
        loop.Completed += () => rounds++;
        world.Run(1, 0.05);
        // A loop reports Completed at the end of each pass: five passes in a second make 11 of 6.
        Assert.Equal(11, rounds);
    }

    [Fact]
    public void A_missing_outfit_animation_or_figure_is_logged_and_blocks_no_caller()
    {
        using var world = new World();
        var log = new List<string>();
        void Listen(Diagnostics.LogEntry entry) => log.Add(entry.Text);
        Diagnostics.Log.Written += Listen;
        var figure = Make();
        Assert.True(figure.SetSkin("bare gloves"));
        Assert.False(figure.SetSkin("crown"));
        Assert.True(figure.Play("fly").Over.IsCompleted);
        Assert.Null(world.Figures.Find("nobody"));
        Assert.Null(world.Figures.Find("nobody"));
        Diagnostics.Log.Written -= Listen;
        // One entry each for the outfit, the animation and the figure. The second search for
        // "nobody" adds none.
        Assert.Equal(3, log.Count);
        // The failed "crown" has left the combined outfit of before in place.
        Assert.Equal("bare gloves", figure.Skin?.Name);
        // A bone that hangs on an unknown one is an error in the data, so parsing throws and names
        // the bone that is missing.
        var broken = Puppet.Replace("\"on\": \"arm\"", "\"on\": \"leg\"");
        Assert.Contains("leg", Assert.Throws<FormatException>(() => FigureData.Parse("", broken, "")).Message);
    }
}
