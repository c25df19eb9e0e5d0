/*
 * Checks that hair, outfits and pictures follow the hero's age. The first test lets a year pass on
 * the main screen and reads the skins of hero and partner; the second sets an age and compares a
 * guest's figure with the sprite loaded for the same guest. Each test makes its own game, and the
 * age must be set before a guest is shown.
 */
namespace Tovlin.Game.Tests.Screens.Main;

public sealed class AgeingTests
{
    [Theory]
    [InlineData("clothes_3", " silver")]
    [InlineData("clothes_9", " silver-reporter")]
    public void Hero_and_partner_get_silver_hair_at_the_same_age_with_every_hat(string clothes, string hair)
    {
        using var game = new WholeGame().UntilReady();
        game.Context.Services.Environment.ChangeProperty(PropertyType.Clothes, clothes);
        game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, "relation_1");
        game.Context.DynamicData.PlayerInfo.Age = 59;
        game.World.Run(3);
        var stage = game.Context.DynamicData.MainScreen.View!.MainSceneContent;
        Assert.DoesNotContain("silver", stage.Clothes.Animation.Skeleton.Skin!.Name);

        // One year on from 59 makes 60, the age at which the cases below turn to silver too.
        game.Context.Services.PlayerInfo.UpdateYear();
        game.Context.Services.PlayerInfo.Update();
        game.World.Run(3);
        // The hair is the last word of the skin's name. Comparing the end, with its leading space,
        // tells " silver" from " silver-reporter".
        Assert.EndsWith(hair, stage.Clothes.Animation.Skeleton.Skin!.Name);
        Assert.EndsWith(" silver-robin", stage.Relations.Skeleton.Skin!.Name);
    }

    [Theory]
    [InlineData(49, "action_event_16", "robin", "event_16")]
    [InlineData(59, "action_event_16", "robin", "event_16.greying")]
    [InlineData(60, "action_event_16", "robin silver-robin", "event_16.silver")]
    [InlineData(60, "action_event_7", "celestine silver-celestine", "event_7.silver")]
    [InlineData(60, "action_event_26", "dot", "event_26.silver")]
    [InlineData(60, "action_event_2", "action_event_2", "event_2")]
    [InlineData(69, "action_event_17", "action_event_17", "event_17")]
    [InlineData(69, "action_event_18", "action_event_18", "event_17.no_kite")]
    public void Old_friends_among_the_guests_grow_old_with_the_hero(int age, string guest, string outfit, string picture)
    {
        using var game = new WholeGame().UntilReady();
        game.Context.DynamicData.PlayerInfo.Age = age;
        game.Api.Persona.ShowGuest(guest).Forget();
        game.World.Run(1);
        Assert.Equal(outfit, game.Context.DynamicData.Persona.Targets!.GuestFigure.Outfit);

        // A bare image is enough here, as the sprite is chosen from the guest's id and the hero's
        // age, apart from the figure on the stage.
        var image = new SceneObject("Guest", game.World.Root).Add<Image>();
        game.Context.Services.Sprites.SetEventCharacterSprite(image, guest).Forget();
        game.World.Run(1);
        Assert.Equal($"action/{picture}", image.Sprite!.Name);
    }
}
