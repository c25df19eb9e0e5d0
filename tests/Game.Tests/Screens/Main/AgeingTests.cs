namespace Tovlin.Game.Tests.Screens.Main;

public sealed class AgeingTests
{
    [Theory]
    [InlineData("clothes_3", " silver")]
    [InlineData("clothes_9", " silver-reporter")]
    public void Both_get_silver_hair_together_under_every_hat(string clothes, string hair)
    {
        using var game = new WholeGame().UntilReady();
        game.Context.Services.Environment.ChangeProperty(PropertyType.Clothes, clothes);
        game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, "relation_2");
        game.Context.DynamicData.PlayerInfo.Age = 49;
        game.World.Run(3);
        var stage = game.Context.DynamicData.MainScreen.View!.MainSceneContent;
        Assert.DoesNotContain("silver", stage.Clothes.Animation.Skeleton.Skin!.Name);

        game.Context.Services.PlayerInfo.UpdateYear();
        game.World.Run(3);
        Assert.EndsWith(hair, stage.Clothes.Animation.Skeleton.Skin!.Name);
        Assert.EndsWith(" silver-robin", stage.Relations.Skeleton.Skin!.Name);
    }
}
