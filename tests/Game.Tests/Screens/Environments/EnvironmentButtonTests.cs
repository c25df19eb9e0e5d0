/*
 * Checks which button a card of the market shows, by asking EnvironmentButtons directly instead of
 * opening a page. Each row starts its own game, sets the job, takes the listed things one after
 * another and then asks about one item of the same kind. The job matters as much as the
 * belongings: living in home_3, the hero sees a price on home_2 in job 1_1 but nothing in job 2_4.
 */
namespace Tovlin.Game.Tests.Screens.Environments;

/// <summary>What a player can do with a belonging, by his job and by what he has.</summary>
public class EnvironmentButtonTests
{
    [Theory]
    [InlineData("2_4", "home_3", "home_3", EnvironmentButton.Check)]
    [InlineData("2_4", "home_3", "home_2", EnvironmentButton.Nothing)]
    [InlineData("2_4", "home_3", "home_5", EnvironmentButton.Price)]
    [InlineData("1_1", "home_3", "home_2", EnvironmentButton.Price)]
    [InlineData("1_1", "home_3", "home_prem_1", EnvironmentButton.Store)]
    [InlineData("2_2", "clothes_3", "clothes_2", EnvironmentButton.Check)]
    [InlineData("2_2", "clothes_3", "clothes_4", EnvironmentButton.Price)]
    [InlineData("2_2", "clothes_3", "clothes_5", EnvironmentButton.Nothing)]
    [InlineData("1_3", "clothes_2 clothes_3", "clothes_2", EnvironmentButton.Apply)]
    [InlineData("1_3", "clothes_2 clothes_prem_1 clothes_3", "clothes_prem_1", EnvironmentButton.Apply)]
    [InlineData("1_6", "transport_1", "2", EnvironmentButton.Price)]
    [InlineData("1_6", "transport_1", "transport_3", EnvironmentButton.Nothing)]
    [InlineData("1_6", "relation_1", "relation_2", EnvironmentButton.Price)]
    [InlineData("1_6", "relation_1", "relation_3", EnvironmentButton.Locked)]
    [InlineData("1_6", "relation_2", "relation_3", EnvironmentButton.Locked)]
    [InlineData("1_6", "relation_2", "relation_1", EnvironmentButton.Nothing)]
    public void Each_card_shows_the_right_button(string work, string used, string item, EnvironmentButton expected)
    {
        using var game = new WholeGame().UntilReady();
        var ids = used.Split(' ');
        // The kind is taken from the first id alone, so the ids of a row must all be of one kind.
        var type = game.Context.StaticData.Environments.GetById(ids[0])!.Type;
        game.Context.Services.Work.SetWorkRaw(work);
        // The last id stays in use and the earlier ones are merely owned. With "clothes_2
        // clothes_3" the hero wears clothes_3, so clothes_2 offers Apply.
        foreach (var id in ids)
            game.Context.Services.Environment.ChangeProperty(type, id);
        var shown = game.Context.DynamicData.Environment[type].All.Find(one => one.ID == item)!;
        Assert.Equal(expected, new EnvironmentButtons(game.Context).Of(shown));
    }
}
