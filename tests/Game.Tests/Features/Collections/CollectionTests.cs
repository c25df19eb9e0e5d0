/*
 * Checks the rules of the album without taps: how cards are drawn, what stars cost, and what a
 * restart or a death keeps. Each test prepares the tables or the data of a QuietGame, calls the
 * hub and reads the cards back by id. Dispose closes the game and then demands an empty list of
 * errors.
 */
using Tovlin.Game.Tests.Balance;

namespace Tovlin.Game.Tests.Features.Collections;

public sealed class CollectionTests : IDisposable
{
    private readonly QuietGame game = new();

    private CollectionHub Album => game.Api.Collections;

    public void Dispose()
    {
        game.Dispose();
        Findings.AssertNone(game.Errors);
    }

    [Fact]
    public void Cards_are_drawn_from_each_set_until_it_is_used_up()
    {
        // The order names sets 1 and 2 and then 9, which has no set. The second draw asks for two
        // cards and gets only c, and the third begins again with the first set.
        game.Tables.GeneralSettings.CardDropLogic = [1, 2, 9];
        game.Tables.Collection.CardsToDrop = [new() { ID = "1", CardIdsStr = "a, a, b" }, new() { ID = "2", CardIdsStr = "c" }];

        // Sorted before comparing, because only the content of a set matters here and not the
        // order in which its cards come.
        Assert.Equal(["a", "a", "b"], Album.AddCards(3).Order());
        Assert.Equal(["c"], Album.AddCards(2));
        Assert.Equal(["a", "a", "b"], Album.AddCards(3).Order());
    }

    [Fact]
    public void Stars_cost_copies_or_money_up_to_the_last_star()
    {
        var (common, epic) = (Card("card_1"), Card("card_6"));
        // Five tries give the common card 3 stars for 7 of its 8 copies, and the copy left over
        // shows that the further tries cost nothing. The epic card pays with money: its first star
        // leaves 1, too little for a second.
        common.Cards = 8;
        game.Services.Currency.Set(CurrencyType.Money, epic.Prototype.MoneyToUpgrade[0] + 1);
        for (var i = 0; i < 5; i++)
        {
            Album.NewStar(common);
            Album.NewStar(epic);
        }

        Assert.Equal((3, 1, true), (common.Stars, common.Cards, Album.IsMaxStars(common)));
        Assert.Equal((1, 1.0), (epic.Stars, game.Data.Currency.Money.Value));
    }

    [Fact]
    public void Cards_timers_and_the_present_set_survive_a_restart_and_a_death()
    {
        var drawn = Album.AddCards(1)[0];
        // ToList makes a copy, so the comparison below is with the cards as they were before the
        // death and the restart.
        var bag = game.Data.Collection.CardsToDrop.ToList();
        Album.AddStar(Card("card_4"));
        Album.ResetTimer("Watches");

        ApplicationRoot.Context!.Events.SaveLoad.LoadAfterDeath!(new());
        // 800 seconds are too few for the timer of Watches, and the 100 that follow complete its
        // 900. The timer thus runs on while the game is closed and is not started anew by a
        // restart.
        game.Reopen(TimeSpan.FromSeconds(800));
        Assert.Equal((true, 1, false), (Card(drawn).New, Card("card_4").Stars, Album.CanCollect("Watches")));
        Assert.Equal(bag, game.Data.Collection.CardsToDrop);

        game.Reopen(TimeSpan.FromSeconds(100));
        Assert.Equal((true, false), (Album.CanCollect("Watches"), Album.CanCollect("Cinema")));
    }

    private CollectionCardDynamic Card(string id) => game.Data.Collection.Cards[id];
}
