/*
 * Covers speech bubbles on the main screen, and the label that shows the income of a tap.
 * Persona's calls to speak return tasks: a test either forgets them and looks at the bubbles in
 * the registry, or keeps one to see when the speech ends. How long a bubble stays is decided by a
 * task, a time or a tap, so tests that measure bubbles hold them with a task that they control.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.Main;

public sealed class BubbleAndTapTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.End();

    [Fact]
    public void A_speech_bubble_stays_until_its_task_ends_even_if_somebody_else_speaks()
    {
        // The first bubble lives as long as this task, so the test alone decides when it may go.
        var hold = new TaskCompletionSource();
        game.Api.Persona.DaskSay("first", hold.Task).Forget();
        game.World.Run(0.5);
        game.Api.Persona.GuestSay("second", 300).Forget();
        game.World.Run(1);
        var bubble = game.World.Registry.FindAll<ImageTextBubbleView>().Single(view => view.Text.Text == "first");
        // Full scale shows that the bubble is not already shrinking away because of the second
        // speaker.
        Assert.Equal(1, bubble.Placement.LocalScale.X, 0.01);
        hold.SetResult();
        game.World.Run(0.5);
        Assert.False(bubble.Exists());
    }

    [Fact]
    public void Two_speech_bubbles_do_not_cover_each_other()
    {
        // Nobody completes this task, so neither bubble can leave before both are measured.
        var hold = new TaskCompletionSource().Task;
        game.Api.Persona.GuestSay("Half the fare is yours. I have counted it twice.", hold).Forget();
        game.World.Run(0.5);
        game.Api.Persona.DaskSay("We said yes between two stops. The whole tram rang its bell for us.", hold).Forget();
        game.World.Run(0.5);
        var words = game.World.Registry.FindAll<ImageTextBubbleView>().Select(view => view.Placement.CanvasBounds()).ToArray();
        Assert.Equal(2, words.Length);
        Assert.False(words[0].Overlaps(words[1]));
    }

    [Theory]
    [InlineData("hero")]
    [InlineData("partner")]
    [InlineData("guest")]
    public void A_speech_bubble_stays_until_the_player_taps(string speaker)
    {
        var persona = game.Api.Persona;
        var words = speaker switch
        {
            "hero" => persona.DaskSay(new CharacterPhrase { Phrase = "hello" }),
            "partner" => persona.RelationSay("hello"),
            _ => persona.GuestSay("hello", -1),
        };
        // Long enough to show that no timer ends the speech. For the guest this also holds with -1
        // as the duration.
        game.World.Run(15);
        Assert.False(words.IsCompleted);
        // The tap is not aimed at the bubble.
        game.World.TapAt(default);
        game.World.Run(0.5);
        Assert.True(words.IsCompletedSuccessfully);
    }

    [Fact]
    public void Speech_bubbles_are_above_the_heros_tall_hat()
    {
        var bareheaded = Heights();
        game.Context.Services.Environment.ChangeProperty(PropertyType.Clothes, "clothes_18");
        // Pairs the bubbles by their order in the registry, so both rounds must let the three
        // speak in the same order. A bubble at 400 without the hat has to be above 430 with it.
        Assert.All(Heights().Zip(bareheaded), words => Assert.True(words.First > words.Second + 30));

        // Lets all three speak, measures them and sends them away again. Without the release and
        // the last run, the second round would find old bubbles among the new ones and the count
        // of three would fail.
        float[] Heights()
        {
            var (persona, hold) = (game.Api.Persona, new TaskCompletionSource());
            persona.DaskSay("his", hold.Task).Forget();
            persona.RelationSay("hers", hold.Task).Forget();
            persona.GuestSay("the guest's", hold.Task).Forget();
            game.World.Run(0.5);
            float[] heights = [.. game.World.Registry.FindAll<ImageTextBubbleView>().Select(view => view.Placement.CanvasPosition.Y)];
            hold.SetResult();
            game.World.Run(0.5);
            Assert.Equal(3, heights.Length);
            return heights;
        }
    }

    [Theory]
    [InlineData("Somebody should bottle this.", 1)]
    [InlineData("Pockets! I had forgotten about pockets.", 2)]
    [InlineData("Soup!", 1)]
    public void A_speech_bubble_is_as_wide_as_its_text(string words, int lines)
    {
        game.Api.Persona.DaskSay(words).Forget();
        game.World.Run(0.7);
        var text = game.World.Registry.FindAll<ImageTextBubbleView>().Single().Text;
        Assert.Equal(lines, text.Layout.Lines.Count);
        // The widest line sets the width, with at most 2 to spare: lines of 180 and 140 allow 180
        // to 182.
        Assert.InRange(text.Placement.Width, text.Layout.Lines.Max(line => line.Width), text.Layout.Lines.Max(line => line.Width) + 2);
    }

    [Fact]
    public void The_income_of_a_tap_is_shown_even_after_the_screen_was_created_again()
    {
        var main = game.Context.DynamicData.MainScreen.View!;
        using var taps = new Tovlin.MiniGames.TapService(game.Context, game.Api);
        // The same service is initialized twice, each time with a fresh copy of the label under a
        // new place. The first place is destroyed before the second round, so the service must not
        // go on using what it was given there.
        foreach (var screen in new[] { "first", "second" })
        {
            var place = new SceneObject(screen, main.Object);
            taps.Initialize(game.Context, game.World.Views.Copy(main.TapIncomeParticle, place), main.TapFlyersParticle, place.Placement);
            taps.ProcessTap(7);
            Assert.Contains(place.Children, child => child.IsActive && child.Get<Label>()?.Text == "+<sprite name=Money>7");
            game.World.Run(2);
            place.Destroy();
        }
    }
}
