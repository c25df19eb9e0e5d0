/*
 * Plays the battle pass through its screen: stars are added, rows are pressed and the premium
 * track is bought. The result is read from the data that the game would save, from the purse and
 * from the views. OpenPassWithStars has to come before presses on rows, and Offer needs the pass
 * to be open.
 */
using Tovlin.Engine.Headless;
using Tovlin.Game.Tests.Monetization;

namespace Tovlin.Game.Tests.Features.BattlePasses;

/// <summary>Nine stars open the first two rows: money on the first, packs on the second.</summary>
public sealed class BattlePassTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady().Unlimited().At("1_7", GameTriggers.CardCollectionUnlocked);

    /// <summary>
    /// Raises the save event on an empty PersistentData, so the state is read as it would be
    /// stored, without writing a save. An index names the last row collected, and -1 means none.
    /// </summary>
    private (bool Premium, int Free, int Prem) Saved
    {
        get
        {
            var data = new PersistentData();
            game.Context.Events.SaveLoad.BeforeDataSave!(data);
            return (data.BattlePass.Premium, data.BattlePass.FreeCollectedIndex, data.BattlePass.PremCollectedIndex);
        }
    }

    public void Dispose() => game.End();

    [Fact]
    public void Both_tracks_are_collected_in_order_and_start_again_after_a_death()
    {
        OpenPassWithStars();
        // Taken before anything is collected, so the 3.5 salaries checked below are the free and
        // the premium money of the first row together.
        var (purse, salary) = (game.Context.DynamicData.Currency.Money.Value, game.Context.DynamicData.Work.Salary);
        // Rows must be taken in order, so the presses on rows 3 and 2 collect nothing. Only row 1
        // counts, which leaves the free index at 0.
        game.Press("pass_3/FreeButton");
        game.Press("pass_2/FreeButton");
        game.TapWords("Yes");
        game.Press("pass_1/FreeSmallButton");
        game.Press("pass_1/FreeButton");
        Assert.Equal((false, 0, -1), Saved);

        Offer("Buy", "All right");
        game.Press("pass_1/PremSmallButton", rest: 3);
        Assert.Equal((true, 0, 0), Saved);
        Assert.Equal(purse + 3.5 * salary, game.Context.DynamicData.Currency.Money.Value, 0.01);

        var tickets = game.Context.DynamicData.Currency.Tickets.Value;
        game.Press("pass_2/PremSmallButton", rest: 3);
        Assert.Equal(tickets + 3, game.Context.DynamicData.Currency.Tickets.Value);
        // A death sets both indices back to -1, but the premium track stays bought.
        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        Assert.Equal((true, -1, -1), Saved);
    }

    [Fact]
    public void A_payment_that_is_still_processed_already_opens_the_premium_track()
    {
        OpenPassWithStars();
        Offer("Pay later", "OK");
        game.World.Run(2.5);
        Assert.True(game.Context.Services.BattlePassScreen.CreateItems()[0].PremWaitCollection);

        game.Press("pass_1/PremSmallButton");
        // The tracks advance independently: the first premium reward is taken while the free index
        // is still -1.
        Assert.Equal((true, -1, 0), Saved);
    }

    [Fact]
    public void One_description_is_open_at_a_time_and_the_door_has_a_mark_while_a_reward_waits()
    {
        OpenPassWithStars();
        game.Press("pass_2/FreeInfoButton");
        game.Press("pass_3/PremInfoButton");
        // Single proves that opening the second description has closed the first. Pressing the
        // same button again closes it too.
        Assert.Contains("pass_3", Assert.Single(game.World.Registry.FindAll<BattlePassBalloonView>()).Object.Parent!.Parent!.Name);
        game.Press("pass_3/PremInfoButton");
        Assert.Empty(game.World.Registry.FindAll<BattlePassBalloonView>());

        game.World.Strike(Key.Escape);
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
        var mark = game.Context.DynamicData.MainScreen.BattlePassAlert!.Content!;
        Assert.True(mark.IsActive);
        // Three of the nine stars remain, too few for the first row. One more makes four, which is
        // enough for a reward to wait again.
        game.Api.SpentStars(6);
        Assert.False(mark.IsActive);
        game.Api.AddStars(1);
        Assert.True(mark.IsActive);
    }

    [Fact]
    public void The_battle_pass_scrolls_to_the_first_reward_that_is_not_collected()
    {
        // Only the pass screen's own load handler is called, so the rest of the game keeps its
        // state. An index of 14 means that fifteen rows are collected, which makes pass_16 the
        // first one open.
        game.Context.Events.SaveLoad.AfterDataLoaded!.GetInvocationList()
            .Single(handler => handler.Target == game.Context.Services.BattlePassScreen)
            .DynamicInvoke(new PersistentData { BattlePass = new() { FreeCollectedIndex = 14 } });
        game.Api.AddStars(60);
        OpenPassWithStars();

        Assert.True(game.World.CanTap(game.World.Root.Find("pass_16/FreeSmallButton")!));
    }

    /// <summary>
    /// Buys the premium track. The first text chooses how the payment ends and the second one
    /// closes the message that follows.
    /// </summary>
    private void Offer(string payment, string answer)
    {
        game.Press("pass_1/PremButton");
        game.Press("BattlePassOfferWindowView/BuyButton");
        game.TapWords(payment);
        game.TapWords(answer);
    }

    private void OpenPassWithStars()
    {
        game.Api.AddStars(9);
        game.Press("BattlePassButton", rest: 1);
    }
}
