/*
 * Opens sticker packs and uses the album by taps in a whole running game. Tests fill CardsToDrop
 * or open packs directly, then tap through the pack window and compare the copies in the data with
 * what the views show. A pack takes two taps, one for its cards and one to go on, and TapPack
 * leaves time after each. Time matters throughout, because the window accepts new packs even while
 * it closes.
 */
namespace Tovlin.Game.Tests.Features.Collections;

public sealed class AlbumTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady().At("1_7", GameTriggers.CardCollectionUnlocked);

    private int Copies => game.Context.DynamicData.Collection.Cards.Values.Sum(card => card.Cards);

    private bool IsOpening => game.Context.Services.StickerPackWindow.IsViewActive;

    public void Dispose() => game.End();

    [Fact]
    public void Packs_are_opened_one_after_another_until_a_card_pays()
    {
        // Two green packs of three cards use up these six. After two taps all copies are counted
        // and the window is still open for the second pack; two more taps close it.
        game.Context.DynamicData.Collection.CardsToDrop = ["card_1", "card_1", "card_2", "card_2", "card_2", "card_3"];
        game.Context.Services.Reward.Grant(nameof(StickerPackRewardGreen), 2);
        TapPack(times: 2);
        Assert.Equal((6, true), (Copies, IsOpening));
        TapPack(times: 2);
        Assert.False(IsOpening);
        Assert.True(game.Context.DynamicData.MainScreen.CollectionsAlert!.Content!.IsActive);

        game.Press("CollectionButton");
        var card = game.Shown<CollectionCardView>("card_1");
        Assert.Equal((true, false), (card.NewText.IsActive, card.Progress.Object.IsActive));
        game.Press("card_1/UpgradeButton");
        game.Press("card_2/InfoButton");
        // Card_1 came twice and its first star took one copy. One is left where the next star
        // needs two, hence 1/2 and no upgrade button.
        Assert.Equal(("1/2", false), (card.ProgressText.Text, card.UpgradeButton.Object.IsActive));

        // While the calendar stands still, only the cards bring money.
        game.Context.DynamicData.GameApi.Stop();
        game.World.Run(1);
        var purse = game.Context.DynamicData.Currency.Money.Value;
        game.Press("CollectButton");
        game.Press("CollectButton", rest: 3);
        // Both presses together may bring 4% of the salary, compared to within 0.01.
        Assert.Equal(purse + 0.04 * game.Context.DynamicData.Work.Salary, game.Context.DynamicData.Currency.Money.Value, 0.01);

        // The timer of the set has run out after 900 on the clock, and the button offers the money
        // again.
        game.Clock.Tick(900);
        game.World.Run(1.1);
        Assert.Equal("Collect", game.Shown<UIButton>("CollectButton").Label!.Text);
    }

    [Fact]
    public void A_card_is_marked_as_new_only_in_the_first_pack_that_has_it()
    {
        // The same card six times fills two packs of three. Only its very first copy is new: the
        // other two in that pack and the three in the next are not.
        game.Context.DynamicData.Collection.CardsToDrop = [.. Enumerable.Repeat("card_1", 6)];
        game.Context.Services.Reward.Grant(nameof(StickerPackRewardGreen), 2);
        game.World.Run(1);
        Assert.Equal([true, false, false], Marks());
        TapPack(times: 2);
        Assert.Equal([false, false, false], Marks());

        // Searches the window at each call, so the second check sees the cards of the second pack.
        IEnumerable<bool> Marks() =>
            game.World.Root.GetAllInChildren<StickerPackCardView>().Select(card => card.NewText.ActiveSelf);
    }

    [Fact]
    public void A_pack_that_is_added_while_the_dialog_closes_is_opened_too()
    {
        game.Api.StickerPacks.Open("Green");
        TapPack(times: 1);
        // The short rest leaves the window in the middle of closing when the blue pack arrives.
        // The green pack gave 3 cards and the blue one gives 4, so 7 copies show that neither was
        // lost.
        game.Press("StickerPackWindowView/TapArea", rest: 0.05);
        game.Api.StickerPacks.Open("Blue");
        game.World.Run(1);

        Assert.Equal((7, true), (Copies, IsOpening));
    }

    private void TapPack(int times)
    {
        for (var i = 0; i < times; i++)
            game.Press("StickerPackWindowView/TapArea", rest: 1.2);
    }
}
