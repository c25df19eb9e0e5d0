/*
 * Checks the promotion between games in both directions: rewards for opening a recommended game,
 * and a welcome reward for a player who came through a link. Promoting starts a whole game with
 * the settings below, and the pictures of these windows use it too. Claim then collects what is
 * due and returns the amount that was booked. The long test runs two games on one folder, so that
 * the second one finds what the first one saved.
 */
using Newtonsoft.Json;
using Tovlin.Engine.Headless;
using Tovlin.Game.Tests.Monetization;

namespace Tovlin.Game.Tests.Analytics;

public class CrossPromoTests
{
    /// <summary>
    /// The first game pays 5000 after 10 seconds and 1250000 only after 9000, which the test
    /// doesn't reach. The second has neither address nor rewards.
    /// </summary>
    private const string Suppliers = """
        [{"Id": "air", "GameName": "com.orvanel.tovlin.air", "SupplierUrl": "https://example.org/air", "Rewards": [
            {"Id": "cross_promo_1_instruction_1", "Reward": {"Type": "MoneyReward", "Value": 5000},
             "Condition": {"Type": "TimeFromActivateCondition", "Value": 10}},
            {"Id": "cross_promo_1_instruction_2", "Reward": {"Type": "MoneyReward", "Value": 1250000},
             "Condition": {"Type": "TimeFromActivateCondition", "Value": 9000}}]},
         {"Id": "hut", "GameName": "com.orvanel.halden"}]
        """;

    /// <summary>
    /// The id must match the one in the launch link. The 700 are held back until the trigger is
    /// set.
    /// </summary>
    private const string Receivers = """
        [{"Id": "Pellow", "Conditions": [{"Type": "TriggerActivated", "Value": "AdCascadeUnlocked"}],
          "Rewards": [{"Type": "MoneyReward", "Value": 700}]}]
        """;

    /// <summary>A game whose settings recommend two games and welcome the players of a third.</summary>
    internal static WholeGame Promoting(string? folder = null, string link = "")
    {
        var game = new WholeGame(folder);
        game.World.Links.LaunchLink = link;
        // The settings must have loaded before anything can be added to them, and the additions
        // must be in place before the game is ready.
        game.World.WaitFor(() => ApplicationRoot.Context?.StaticData.GeneralSettings.FeatureSetup is not null);
        var data = game.Context.StaticData;
        data.Features.CrossPromo = true;
        data.GeneralSettings.CrossPromoSupplier.AddRange(JsonConvert.DeserializeObject<List<CrossPromoSupplierPrototype>>(Suppliers)!);
        data.GeneralSettings.CrossPromoReceiver.AddRange(JsonConvert.DeserializeObject<List<CrossPromoReceiverPrototype>>(Receivers)!);
        game.UntilReady().World.Run(4);
        return game;
    }

    /// <summary>
    /// The value ends at the next "&amp;" or "=", so "crosspromo=p1=extra" gives p1. A link with an
    /// empty value or none names no game, and the deferred link "later" decides instead. The
    /// re-attribution "last" comes too late in each case.
    /// </summary>
    [Theory]
    [InlineData("tovlin://open?a=1&crosspromo=p2&b=3", "p2")]
    [InlineData("x=crosspromo_a=5", "crosspromo_a")]
    [InlineData("crosspromo=p1=extra", "p1")]
    [InlineData("?crosspromo=", "later")]
    [InlineData("?crosspromo", "later")]
    [InlineData("", "later")]
    public void The_first_link_that_names_a_game_decides(string link, string id)
    {
        using var game = new FrameOfGame();
        game.World.Links.Receive(link);
        CrossPromoDeeplinkManager.OnDeferredDeeplinkCallback("crosspromo=later");
        CrossPromoDeeplinkManager.ReAttributionCallback(new() { Campaign = "crosspromo=last" });
        Assert.Equal((id, DeeplinkType.Install), (CrossPromoDeeplinkManager.DeepLinkId, CrossPromoDeeplinkManager.DeeplinkType));
    }

    [Fact]
    public void Recommending_a_game_and_arriving_from_one_are_each_rewarded_once_even_after_a_restart()
    {
        using var folder = new AssetFolder();
        using (var game = Promoting(folder.Root, "tovlin://open?crosspromo=Pellow"))
        {
            game.World.Tap("MainScreenView/CrossPromo");
            game.World.Tap("CrossPromoReceiverView/ContinueButton");
            game.Api.ShowCrossPromoFromGoals();
            game.World.Tap("CrossPromoTVDialogView/InstallButton");
            game.World.Run(1);
            Assert.Equal("https://example.org/air", game.World.Links.LastOpened);
            // The 10 seconds since the recommendation was opened aren't over yet.
            Assert.Equal(0, Claim(game));

            // The player must first open the other recommendation, although that has no dialog.
            game.World.Run(11, 0.25);
            Assert.Equal(0, Claim(game));
            // Opens the way to the other recommendation, which is reached through the shop.
            game.Context.Services.Trigger.Set(GameTriggers.CrossPromoUnlocked, true);
            game.EnterShop(IapShopLotType.CrossPromo);
            game.World.Tap("CrossPromoTemplateHd/Button");
            game.World.Tap("NewIapShopView/CloseButton");
            Assert.Equal(5000, Claim(game));
            // The second game can only know of the claimed reward if it is saved before this one
            // ends.
            game.Api.HardSave();
            game.End();
        }

        // No link is given this time, so the arrival must be known from the saved data.
        using var again = Promoting(folder.Root);
        // The 5000 aren't paid again, and the 700 still wait for their trigger.
        Assert.Equal(0, Claim(again));
        again.Context.Services.Trigger.Set(GameTriggers.AdCascadeUnlocked, true);
        again.World.Run(2);
        // The elements are evaluated from left to right, so the second claim follows the first and
        // finds nothing.
        Assert.Equal([700, 0], [Claim(again), Claim(again)]);
        again.World.Run(0.5);
        Assert.False(again.World.Root.Find("MainScreenView/CrossPromo")!.IsActive);
        // The counts are saved with the game, so each of the five events was counted once in both
        // runs together.
        var counts = again.Context.DynamicData.Analytic.EventsCount.Where(count => count.Key.StartsWith("CrossPromo")).ToList();
        Assert.Equal([1, 1, 1, 1, 1], counts.Select(count => count.Value));
        again.End();
    }

    /// <summary>
    /// If nothing is due, UiUpdate is completed at once. Otherwise it waits for the button, which
    /// has to be tapped before the task can end.
    /// </summary>
    private static long Claim(WholeGame game)
    {
        var before = Received();
        var shown = game.Context.Services.CrossPromoApi.UiUpdate();
        if (!shown.IsCompleted)
            game.TapWords(Text("ui.button.claim"));
        game.World.WaitFor(() => shown.IsCompleted);

        // Money is booked only after it has flown to its place.
        game.World.Run(2);
        return Received() - before;

        // Without any such income there is no entry, and the sum is 0.
        long Received() =>
            (long?)game.Context.DynamicData.Analytic.IncomeHistory.GetValueOrDefault(AccountingType.money_reward)?["sumValue"] ?? 0;
    }
}
