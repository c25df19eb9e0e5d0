/*
 * Checks three small animations by stepping a headless world and reading what they produce: a text
 * that fades in, a loading ring and a pulsing group. The expected values are tied to the time
 * steps, so a change of speed shows up here.
 */
namespace Tovlin.Game.Tests.Effects;

public sealed class SmallEffectTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("Hello world.", "<alpha=#1F>Hello<alpha=#00> world.", 17)]
    [InlineData("A  <b> b ", "<alpha=#1F>A<alpha=#00>  <b> b ", 10)]
    [InlineData("", "<alpha=#1F><alpha=#00>", 8)]
    public void A_fading_text_always_contains_all_its_letters(string text, string first, int frames)
    {
        var fed = new List<string>();
        var steps = new TextAnimation().AnimateAsync(text, fed.Add);
        var waited = 0;
        // The world steps before each MoveNext, so each frame of the animation sees 0.125 seconds
        // pass. Even an empty text takes eight frames.
        for (world.Step(0.125); steps.MoveNext(); world.Step(0.125))
            waited++;
        Assert.Equal((first, text, frames), (fed[0], fed[^1], waited));
        // Only the alpha tags are removed. Other markup such as <b> must come through in each
        // frame, so the layout never jumps.
        Assert.All(fed, shown => Assert.Equal(text, System.Text.RegularExpressions.Regex.Replace(shown, "<alpha=#..>", "")));
    }

    [Fact]
    public void The_loading_ring_lights_up_circle_by_circle_and_stops_when_it_has_faded()
    {
        var ring = new SceneObject("Ring").Add<LoadingIconRotator>();
        ring.rotationSpeed = 0;
        ring.loadingCircles = [.. Enumerable.Range(0, 8).Select(_ => new SceneObject("Circle").Add<Image>())];
        world.Run(0.6);
        // Brightness is the square of a circle's share of the ring: 1/8 squared is 0.015625 and
        // 7/8 squared is 0.765625.
        Assert.Equal([1, 0.015625f, 0.765625f], new[] { 0, 1, 7 }.Select(i => ring.loadingCircles[i].Color.R));

        ring.rotationSpeed = 10;
        ring.FadeAway();
        world.Run(0.2);
        world.DrawDone();
        world.Step();
        // The ring still has a rotation speed, so without the stop it would go on asking for
        // redraws while invisible.
        Assert.Equal((0, false), (ring.loadingCircles[0].Alpha, world.NeedsDraw));
    }

    [Fact]
    public void A_group_fades_out_and_in_again_until_it_is_hidden()
    {
        var group = new SceneObject("Hint").Add<FadeYoYoAnimation>().Get<Group>()!;
        world.Run(0.75);
        Assert.InRange(group.Alpha, 0.7, 0.9);
        // Hiding the group mid-fade must reset it to full alpha, or it would come back half
        // transparent.
        group.Object.SetActive(false);
        world.Run(0.3);
        Assert.Equal(1, group.Alpha);
    }
}
