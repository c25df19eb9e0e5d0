/*
 * Plays whole games in which practice adverts open as views and are closed by taps, as a player
 * would do it. A test asks for an advert through game.Api.Ad, waits until IsOpen, lets game time
 * run and taps a button. The callbacks raise the paid field, which is then compared with the
 * expected payment. Time is that of the game, so the waits are countdowns in its world and not
 * real pauses.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Monetization.Ads;

/// <summary>Watches the adverts of the town, as a player does.</summary>
public sealed class PracticeAdvertTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();
    /// <summary>
    /// xUnit builds a new instance for each case, so the count starts at zero every time.
    /// </summary>
    private int paid;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Five seconds are enough for the reward, whichever button closes the advert; closing after
    /// one second pays nothing. With no tap at all, the advert has paid and closed by itself when
    /// 30 seconds are over.
    /// </summary>
    [Theory]
    [InlineData("Done", 5, 1)]
    [InlineData("CloseButton", 5, 1)]
    [InlineData("CloseButton", 1, 0)]
    [InlineData("", 30, 1)]
    public void A_player_who_watches_an_advert_long_enough_is_paid_once(string button, double seconds, int expected)
    {
        game.Api.Ad.ShowRewardedAd(AdRewardPlacement.free_money, () => paid++);
        game.World.WaitFor(() => IsOpen, 3, "the advert");
        // The game's own input is off while the advert is open and must be back on after it, as
        // checked below.
        Assert.False(game.Context.DynamicData.Input.Enable);
        // The extra 0.3 seconds carry the tap safely past the end of the countdown.
        game.World.Run(seconds + 0.3);
        if (button.Length > 0)
            game.World.Tap("PracticeAdvertView/" + button);
        game.World.Run(1.5);
        Assert.Equal((expected, false), (paid, IsOpen));

        // The life goes on, and the next advert comes.
        Assert.True(game.World.Input.Enabled && game.Context.DynamicData.Input.Enable && game.Context.DynamicData.Save.SaveAllowed);
        Assert.False(game.Context.DynamicData.Ad.IsAdShows);
        game.World.Run(3);
        Assert.True(game.Api.Ad.IsRewardedReady);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The second advert again needs its full 5.3 seconds before Done is tapped. A countdown left
    /// over from the first one would upset the second payment or its closing.
    /// </summary>
    [Fact]
    public void Each_advert_has_its_own_countdown()
    {
        Watch();
        game.World.Run(11);
        Watch();
        Assert.Equal(2, paid);

        void Watch()
        {
            game.Api.Ad.ShowRewardedAd(AdRewardPlacement.free_money, () => paid++);
            game.World.WaitFor(() => IsOpen, 3, "the advert");
            game.World.Run(5.3);
            game.World.Tap("PracticeAdvertView/Done");
            game.World.Run(1);
        }
    }

    /// <summary>
    /// The market is opened first so that there is a window beneath the advert; one Escape must
    /// leave it as the current view.
    /// </summary>
    [Fact]
    public void The_back_key_closes_only_the_advert()
    {
        game.Context.Services.WorkScreen.Show();
        game.World.WaitFor(() => game.Api.Ui.Current.Equals(TovlinViewType.WorkScreenWindowView), 3, "the market");
        game.Api.Ad.ShowRewardedAd(AdRewardPlacement.free_money, () => paid++);
        game.World.WaitFor(() => IsOpen, 3, "the advert");
        game.World.Run(0.5);
        game.World.Strike(Tovlin.Engine.Input.Key.Escape);
        game.World.Run(1);
        Assert.Equal((false, TovlinViewType.WorkScreenWindowView), (IsOpen, game.Api.Ui.Current));
    }

    /// <summary>
    /// The player starts with five tickets. Using one pays at once and leaves 4, watching pays and
    /// keeps all 5, and closing the dialog calls the cancel callback without paying.
    /// </summary>
    [Theory]
    [InlineData("AdButton", 1, 5)]
    [InlineData("TicketButton", 1, 4)]
    [InlineData("CloseButton", 0, 5)]
    public void A_ticket_can_replace_an_advert(string choice, int expected, double tickets)
    {
        var isCancelled = false;
        game.Api.Ad.ShowAd("bank", () => paid++, () => isCancelled = true);
        game.World.Tap("AdTicketsDialogView/" + choice);
        // No button of the advert is tapped here, so 25 seconds are given for it to run out and
        // close by itself.
        game.World.Run(choice == "AdButton" ? 25 : 1);
        Assert.Equal((expected, tickets, expected == 0), (paid, game.Context.DynamicData.Currency.Tickets.Value, isCancelled));
        Assert.True(game.Api.Ui.IsMainScreen);
    }

    /// <summary>
    /// Done is tapped as soon as the advert is open, without the five seconds a rewarded one needs.
    /// </summary>
    [Fact]
    public void An_advert_between_screens_can_be_closed_at_once_and_still_pays()
    {
        var money = game.Context.DynamicData.Currency.Money.Value;
        var showing = game.Api.Ad.ShowMainScreenInterstitial();
        game.World.WaitFor(() => IsOpen, 3, "the advert");
        game.World.Tap("PracticeAdvertView/Done");
        game.World.WaitFor(() => showing.IsCompleted, 3, "the end");
        // The money may arrive after the showing task has completed, so it gets its own wait. At
        // least 20 must be added.
        game.World.WaitFor(() => game.Context.DynamicData.Currency.Money.Value >= money + 20, 3, "the money");
        Assert.Equal(1, game.Context.DynamicData.Ad.InterstitialCount);
    }

    /// <summary>
    /// The reward is paid without an advert being opened. After 0.6 and 62 seconds the 60 are over,
    /// and the type must have returned to None by itself.
    /// </summary>
    [Fact]
    public void While_adverts_are_switched_off_the_reward_comes_at_once()
    {
        game.Api.Ad.MakeNoAds(60);
        game.Api.Ad.ShowRewardedAd(AdRewardPlacement.free_money, () => paid++);
        game.World.Run(0.6);
        Assert.Equal((1, false), (paid, IsOpen));
        game.World.Run(62);
        Assert.Equal(ENoAdsType.None, game.Context.DynamicData.Ad.NoAdsType);
    }

    [Fact]
    public void An_advert_lets_the_hero_live_on_at_the_end_of_his_years()
    {
        game.Context.DynamicData.PlayerInfo.Dead = Tovlin.Simulation.PlayerInfo.DeathType.Age;
        // Nothing opens this dialog directly: the game has to notice the death, so the tap waits
        // up to five seconds for the button.
        game.World.Tap("ReanimationDialogView/AdButton", patience: 5);
        game.World.Tap("AdTicketsDialogView/AdButton");
        // The longer patience leaves room for the advert to open and count down before Done can be
        // tapped.
        game.World.Tap("PracticeAdvertView/Done", patience: 8);
        game.World.Run(3);
        Assert.Equal(Tovlin.Simulation.PlayerInfo.DeathType.None, game.Context.DynamicData.PlayerInfo.Dead);
        Assert.True(game.Api.Ui.IsMainScreen);
    }

    [Fact]
    public void If_no_advert_comes_the_player_can_cancel_and_gets_nothing()
    {
        var town = (PracticeAdverts)game.World.Outside.Adverts!;
        // Makes the practice adverts deliver nothing, so the waiting screen stays until its Cancel
        // button can be tapped.
        town.HasNoFill = true;
        game.Api.Ad.ShowRewardedAd(AdRewardPlacement.free_money, () => paid++);
        game.World.Tap("CoffeeBreak/Cancel", patience: 15);
        game.World.Run(1);
        // Cancelling must also clear the showing flag, not just withhold the reward.
        Assert.Equal((0, false), (paid, game.Context.DynamicData.Ad.IsAdShows));
    }

    /// <summary>
    /// Taking the offer pays 50,000 and removes the button. Closing the offer keeps the button
    /// until the minute is over.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_button_that_offers_money_for_an_advert_goes_after_a_payment_or_a_minute(bool isTaken)
    {
        var money = game.Context.DynamicData.Currency.Money;
        game.Context.Services.Reward.Grant(nameof(AdsOffer), 50_000);
        game.World.Tap("AdsOfferTemplate");
        game.World.Tap(isTaken ? "AdsOfferView/AdButton" : "AdsOfferView/CloseButton");
        if (isTaken)
            game.World.Tap("PracticeAdvertView/Done", patience: 8);
        game.World.Run(3);
        Assert.Equal((isTaken, !isTaken), (money.Value >= 50_000, IsOffered()));

        // Moves the clock instead of playing a minute; the two seconds after it let the game
        // notice the change.
        game.Clock.UtcNow += TimeSpan.FromMinutes(1);
        game.World.Run(2);
        Assert.False(IsOffered());

        bool IsOffered() => game.World.Registry.FindAll<UIButton>().Exists(button => button.Object.Name == "AdsOfferTemplate");
    }

    /// <summary>
    /// The window gets one second to open and then 1.5 seconds to go, with no tap in between.
    /// </summary>
    [Fact]
    public void The_window_in_place_of_an_advert_closes_by_itself()
    {
        game.Api.Ui.Show(TovlinViewType.AdWindowView, new AdWindowViewData());
        game.World.WaitFor(() => !game.Api.Ui.IsMainScreen, 1, "the window");
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen, 1.5, "its end");
    }

    /// <summary>
    /// Asks the view service anew on each read, which is what the WaitFor conditions need.
    /// </summary>
    private bool IsOpen => game.Api.Ui.ViewService.Exists(TovlinViewType.PracticeAdvertView);
}
