/*
 * Drives interpolated values frame by frame and checks where they stand. Every simulated frame
 * goes through the Frame helper, which advances the world's clock, lets the group work out a
 * common portion in the shared LerpData and then applies it. Linked values therefore move in step
 * with the slowest one, while unlinked or disabled ones do not. The remaining tests cover the
 * encoded text of a value, the queue of a texture fade and the points of a curve.
 */
using System.Numerics;
using static Tarnwick.Codec.Lerps.LinkedLerp;

namespace Tarnwick.Tests.Codec;

public sealed class LinkedLerpTests : IDisposable
{
    private readonly World world = new();
    private readonly LerpData data = new(unscaledTime: true);

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(7)]
    [InlineData(24)]
    [InlineData(144)]
    public void Linked_values_all_arrive_in_the_same_frame_as_the_slowest(int framesASecond)
    {
        var thing = new SceneObject("Thing");
        // The slowest member sets the pace: 20.5 units at speed 10 take 2.05 seconds. That makes
        // 15 frames at 7 a second (14.35 rounded up), 50 at 24 and 296 at 144.
        var slow = new FloatValue("slow", 0, 10) { TargetValue = 20.5f };
        var color = new GraphicColor(thing.Add<Image>()) { TargetValue = Color.Black };
        var size = new RectTransformSizeDelta(thing.Placement, 1) { TargetValue = new(900, 20), lerpMode = LerpSpeedMode.Unlimited };
        var turn = new TransformLocalRotation(thing.Placement, 400) { TargetValue = Rotations.FromDegrees(new(0, 0, 90)) };
        var glow = new ShaderFloatFeature("_Glow", "GLOW", 1) { TargetValue = 0 };
        // The null entry and the position without a transform, whose speed is 0, must neither
        // throw nor hold up the others.
        BaseLerp?[] group = [slow, null, color, size, turn, glow, new TransformPosition(null, 0) { TargetValue = Vector3.One }];

        var frames = 0;
        do
        {
            // Checked before each step, so a value that arrives ahead of the slowest one fails the
            // test. The limit of 999 frames ends the loop if the group never gets done.
            Assert.True(slow.CurrentValue < 20.5f && color.CurrentValue.R > 0 && size.CurrentValue.X < 900 && glow.CurrentValue > 0);
            Frame(group, 1.0 / framesASecond);
        }
        while (++frames < 999 && !data.Done);

        Assert.Equal(((int)Math.Ceiling(2.05 * framesASecond), "slow"), (frames, data.dominantParameter));
        Assert.Equal((20.5f, Color.Black, new Vector2(900, 20)), (slow.CurrentValue, color.CurrentValue, size.CurrentValue));
        Assert.Equal(90, thing.Placement.LocalRotation.Z, 0.2);
        Assert.Empty(world.Materials.Keywords);
        // With every value at its target, a further frame must not report a change.
        var changes = data.StartChangeTrack();
        Frame(group, 0.1);
        Assert.False(changes);
    }

    [Fact]
    public void An_unlinked_value_keeps_its_own_speed_and_a_disabled_one_does_not_move()
    {
        FloatValue[] group =
        [
            new("slow") { TargetValue = 10 }, new("free") { TargetValue = 1, lerpMode = LerpSpeedMode.UnlinkedSpeed },
            new("off") { TargetValue = 1, lerpMode = LerpSpeedMode.LerpDisabled },
        ];
        // At speed 1, slow covers 0.25 of its 10 units, a portion of 0.025. If free were linked it
        // would stand at 0.025 too, but it moves 0.25 at its own speed.
        Frame(group, 0.25);
        Assert.Equal([0.25f, 0.25f, 0], group.Select(value => value.CurrentValue));
        Array.ForEach(group, value => value.SkipLerp());
        Assert.Equal([10, 1, 0], group.Select(value => value.CurrentValue));
    }

    [Fact]
    public void A_group_takes_no_taps_while_it_fades_out()
    {
        var group = new SceneObject("Group").Add<Group>();
        var fade = new CanvasGroupAlpha(group, 1, disableInteractivityOnFade: true);
        Frame([fade], 0.25);
        Assert.Equal((0.75f, false), (group.Alpha, group.BlocksPointer));
        fade.TargetValue = 1;
        Frame([fade], 0.1);
        // Alpha is only about 0.85 here: the group takes input again as soon as it fades in, not
        // when it is fully visible.
        Assert.True(group.Interactable);
    }

    [Fact]
    public void The_text_of_a_value_keeps_its_speed_and_its_target()
    {
        var text = new FloatValue(2, 3, -1, 5, "f").Encode().CfgData;
        Assert.Equal("b|20|b|14|lm|1|0|sp|1|3|||trgf|1|2|rng|1|y|min|2|-1|max|1|5|", text.ToString());
        Assert.Equal(text, text.Decode<FloatValue>().Encode().CfgData);
        // Only the current value is set, yet it comes back as the target.
        Assert.Equal(Vector2.One, new Vector2Value { CurrentValue = Vector2.One }.Encode().CfgData.Decode<Vector2Value>().TargetValue);
    }

    /// <summary>
    /// In the first argument a letter sets the target texture and a dot runs a frame of 0.25
    /// seconds, so a whole fade takes four dots. The second argument is the current texture, the
    /// next one and the progress between them. In the second case B needs four of the five frames,
    /// C is replaced by D while it waits, and D gets the fifth. In the third case B has reached
    /// 0.25 when A is wanted again, so the two swap places and the progress becomes 0.75.
    /// </summary>
    [Theory]
    [InlineData("A", "- A 0")]
    [InlineData("A.....BCD.....", "B D 0.25")]
    [InlineData("A.....B.A", "B A 0.75")]
    [InlineData("A.....BA", "A A 0")]
    [InlineData("A.....BC.B.....", "B B 0")]
    public void Textures_are_shown_one_after_the_other_and_a_fade_can_be_reversed(string targetsAndFrames, string shown)
    {
        var fade = new TextureFade(new("texture-transition"));
        var textures = "ABCD".ToDictionary(name => name, name => new DrawnTexture(name.ToString(), 1, 1));
        foreach (var step in targetsAndFrames)
        {
            if (step == '.')
                Frame([fade], 0.25);
            else
                fade.TargetTexture = textures[step];
        }

        var (current, next) = (fade.Material.Get(TextureFade.CurrentTexture), fade.Material.Get(TextureFade.NextTexture));
        Assert.Equal(shown, FormattableString.Invariant($"{current?.Name ?? "-"} {next!.Name} {fade.CurrentValue:0.##}"));
    }

    [Fact]
    public void A_curve_is_followed_at_an_even_speed_and_ends_at_the_given_points()
    {
        var (curve, end) = (new BezierCurve { StartVector = new(9, 0, 0) }, new Vector3(10, 0, 0));
        // Half the portion must give half the distance despite the long start vector. Below, a
        // portion of 2 is held at the end point.
        Assert.Equal(5, curve.GetPoint(0.5f, default, end).X, 0.1);
        Assert.Equal((end, end), (curve.GetPoint(2, default, end), curve.GetPoint(0, end, default)));
    }

    private void Frame(BaseLerp?[] group, double seconds)
    {
        // The clock has to move first, because the portion depends on the time passed. Reset drops
        // the result of the previous frame, and Portion must see the entire group before Lerp
        // moves any of it.
        world.Step(seconds);
        data.Reset();
        group.Portion(data);
        group.Lerp(data, canSkipLerp: false);
    }
}
