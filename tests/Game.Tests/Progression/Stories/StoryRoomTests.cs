/*
 * Checks that the hero's room agrees with who is visiting: a thing left behind stays until it is
 * fetched, a partner who visits isn't drawn twice, and the cat is missing from the home's picture
 * while he is elsewhere. Most tests bring a guest in, run the world and then read figures or
 * sprites from the main screen or the story window. Sprites are compared as objects, so the
 * expected one has to come from the same game's collection.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Progression.Stories;

/// <summary>Checks what guests leave in the hero's room, and that nobody is in the room twice.</summary>
public sealed class StoryRoomTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private StoryDynamicContainer Data => game.Context.DynamicData.StoryEvents;

    /// <summary>
    /// Null unless the story window is the open one, so it is read anew after the world has run.
    /// </summary>
    private StoryScreenView? View => game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value as StoryScreenView;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_thing_that_a_guest_leaves_stays_in_the_room_until_he_comes_back()
    {
        var pledge = game.Context.DynamicData.MainScreen.View!.MainSceneContent.Pledge;
        game.Context.Services.Currency.Set(CurrencyType.Money, 1_000_000);
        game.Api.Story.TestShow("story_bench");
        game.Answer("B");
        game.World.Run(2);
        // The width proves that the object has a picture to show and isn't merely switched on.
        Assert.True(pledge is { Object.IsActive: true, Sprite.Size.X: > 0 });

        game.Api.Story.TestShow("story_steps");
        game.Answer("A");
        game.World.Run(2);
        Assert.False(pledge.Object.IsActive);
    }

    /// <summary>When the hero's partner is the guest, only one of her figures may be seen, also while she steps forward to speak.</summary>
    [Theory]
    [InlineData("action_event_16", 1)]
    [InlineData("action_event_26", 2)]
    public void Robin_is_never_in_the_room_twice(string guest, int people)
    {
        game.Context.DynamicData.Cycle.Work = false;
        // The partner has to be in the room before the guest is called. The relation is set in the
        // data first, then the stage is switched to it without the fading out.
        game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, "relation_4");
        var stage = game.Context.DynamicData.MainScreen.View!.MainSceneContent;
        game.Context.Services.MainScreenService.SwitchRelation("relation_4", withDisappear: false).Forget();
        game.World.Run(2);
        game.Api.Persona.ShowGuest(guest).Forget();
        Watch();
        var visitor = game.Context.DynamicData.Persona.Targets!.GuestFigure.Outfit;
        // The same outfit on both figures means that the partner herself is the guest, which is
        // expected just where one person may be seen.
        Assert.Equal(people == 1, visitor == stage.Relations.Skeleton.Outfit);
        game.Api.Persona.HideGuest().Forget();
        Watch();
        Assert.Equal((1, false), (stage.Relations.Get<Group>()!.Alpha, game.Api.Persona.HasGuest));

        void Watch()
        {
            // The partner's alpha is added to the one guest, so each of the 60 steps must give
            // exactly 1 or exactly 2. A slow fade between her two figures would fail on the way.
            for (var i = 0; i < 60; i++)
            {
                game.World.Step();
                if (game.Api.Persona.HasGuest)
                    Assert.Equal(people, 1 + stage.Relations.Get<Group>()!.Alpha);
            }
        }
    }

    [Fact]
    public void The_cat_is_missing_in_the_picture_of_the_home_while_he_is_the_guest()
    {
        game.World.Run(3);
        var home = game.Context.DynamicData.MainScreen.View!.Object.GetInChildren<HouseObject>()!.Image;
        // Read before the cat is called; once he waits as a guest, the same image already shows
        // the other sprite.
        var (withCat, withoutCat) = (home.Sprite, game.World.Sprites.Get("homes/bridge-bench.no_cat"));
        game.Api.Story.PushToQueue("story_cat_rent");
        game.World.WaitFor(() => game.Api.Persona.IsGuestWaiting, 20, "the cat");
        Assert.Same(withoutCat, home.Sprite);
        game.World.TapAt(new(0, 0));
        game.World.Run(5);
        Assert.Same(withoutCat, View!.Home.Sprite);
        game.World.Tap("StoryWindowView/ButtonA");
        game.World.Run(2);
        game.World.Tap("StoryWindowView/OkBtn");
        game.World.Run(2);
        // Once the story is over the cat is back in his place, so the sprite from the start must
        // return.
        Assert.Same(withCat, home.Sprite);
    }

    [Fact]
    public void The_cat_is_missing_in_the_picture_of_the_home_while_he_lives_elsewhere()
    {
        var home = game.Context.DynamicData.MainScreen.View!.Object.GetInChildren<HouseObject>()!.Image;
        game.Api.Story.PushToQueue("story_prince_due");
        game.World.WaitFor(() => game.Api.Persona.IsGuestWaiting, 20, "the lawyer");
        game.World.TapAt(new(0, 0));
        game.World.Run(5);
        game.World.Tap("StoryWindowView/ButtonB");
        game.World.Run(2);
        game.World.Tap("StoryWindowView/OkBtn");
        game.World.Run(5);
        // Five seconds after the OK the cat is still gone: answer B, and not a visit of his own,
        // keeps him away.
        Assert.Same(game.World.Sprites.Get("homes/bridge-bench.no_cat"), home.Sprite);
    }

    [Theory]
    [InlineData("home_6", "home/6.main_screen.no_cat")]
    [InlineData("home_7", "home/7.main_screen")]
    public void The_cat_does_not_appear_above_the_head_of_a_guest(string home, string picture)
    {
        game.Context.Services.Environment.ChangeProperty(PropertyType.Home, home);
        game.Api.Story.PushToQueue("story_tram");
        game.Api.Story.Show(Data.ShowQueue.Dequeue(), haveAd: false).Forget();
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        // Whether the cat has to go depends on the home: for home_6 the picture without him is
        // expected, for home_7 the usual one.
        Assert.Same(game.World.Sprites.Get(picture), View!.Home.Sprite);
    }

    /// <summary>
    /// The address is made from the home's key, ".main_screen" and ".no_cat", so a picture saved
    /// under another name counts as missing.
    /// </summary>
    [Fact]
    public void Every_home_has_a_picture_without_the_cat() =>
        Assert.All(game.Context.StaticData.Environments.HousesPrototypes.List, home =>
            Assert.True(game.World.Sprites.Has(PictureKeys.AddressOf(home.Key + ".main_screen") + ".no_cat"), home.Key));
}
