/*
 * Plays the daily series of five adverts through the real window of a whole headless game, whose
 * clock starts on 1 May 2030 at 10:00. The constructor unlocks the series and opens its window, so
 * a test can tap at once. Watch takes one advert and WatchWholeSeries repeats it until the index
 * is 5. Tests then move the clock or call the save hooks and read the index back from the shared
 * Series state.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Monetization.AdCascades;

public sealed class AdCascadeTests : IDisposable
{
    private readonly WholeGame game = new WholeGame(clock: new(new(2030, 5, 1, 10, 0, 0))).UntilReady();

    public AdCascadeTests()
    {
        // One star for each step makes the star balance a count of paid adverts.
        game.Context.StaticData.AdCascade.Repository.List.ForEach(step => step.Rewards = [new() { Type = "StarReward", Value = 1 }]);
        game.Context.Services.Trigger.Invoke(GameTriggers.AdCascadeUnlocked, false);
        game.Context.DynamicData.Ad.IsDummyWatch = true;
        game.World.Tap("AdCascadeButton", 5);
        game.World.Run(1.5);
    }

    private AdCascadeContainer.Dynamic Series => game.Context.DynamicData.AdCascade;

    public void Dispose() => game.End();

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 5)]
    public void Each_advert_of_the_series_pays_and_the_series_starts_again_after_the_last(bool hasPaidForQuiet, int stepAfterAWhile)
    {
        game.Context.DynamicData.IAP.NoInterstitialBought = hasPaidForQuiet;
        Assert.Equal(game.Context.StaticData.AdCascade.Repository.List.Count, game.Seen<AdCascadeWindowView>()!.Items.Count);
        Watch();
        // This tap comes straight after an advert, so the window must stay in front instead of
        // giving way to the ticket dialog.
        game.World.Tap("Items/ApplyButton");
        game.World.Run(1);
        Assert.Equal(TovlinViewType.AdCascadeWindowView, game.Api.Ui.Current);

        WatchWholeSeries();
        Assert.Equal(5, game.Context.DynamicData.Currency.Stars.Value);
        game.World.Run(151, 0.3);
        Assert.Equal(stepAfterAWhile, Series.CurrentAdIndex);

        game.Clock.UtcNow += TimeSpan.FromDays(1);
        game.Context.Services.AdCascade.CheckTimeAndReset();
        // The clock now stands on 2 May, so the next reset is the midnight that begins 3 May.
        Assert.Equal((0, new DateTime(2030, 5, 3)), (Series.CurrentAdIndex, Series.ResetTime));
    }

    [Fact]
    public void A_delayed_restart_does_not_reset_a_series_that_began_meanwhile()
    {
        WatchWholeSeries();
        // A reset time in the past makes the check restart the series now, while the restart due
        // after the last advert is still pending.
        Series.ResetTime = DateTime.MinValue;
        game.Context.Services.AdCascade.CheckTimeAndReset();
        Watch();
        game.World.Run(151, 0.3);
        Assert.Equal(1, Series.CurrentAdIndex);
    }

    /// <summary>
    /// From 10:00, one hour later is still 1 May and step 1 returns; fifteen hours later it is
    /// 01:00 on 2 May and the series starts at 0.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(15, 0)]
    public void A_saved_series_goes_on_only_on_the_same_day(int hoursLater, int step)
    {
        Watch();
        var (hooks, saved) = (game.Context.Events.SaveLoad, new PersistentData());
        hooks.BeforeDataSave!(saved);
        // A value unlike either expected step shows that loading really overwrites the index.
        Series.CurrentAdIndex = 3;
        game.Clock.UtcNow += TimeSpan.FromHours(hoursLater);
        hooks.AfterDataLoaded!(saved);
        Assert.Equal(step, Series.CurrentAdIndex);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 5)]
    public void Players_who_have_switched_off_adverts_find_the_series_finished_after_a_restart(bool hasPaidForQuiet, int step)
    {
        var (hooks, purchases, saved) = (game.Context.Events.SaveLoad, game.Context.DynamicData.IAP, new PersistentData());
        (Series.CurrentAdIndex, purchases.NoInterstitialBought) = (5, hasPaidForQuiet);
        hooks.BeforeDataSave!(saved);
        // Memory is the same in both cases from here on, so a kept 5 must come from the purchase
        // in the saved data.
        purchases.NoInterstitialBought = false;
        hooks.Load(hooks.AfterDataLoaded, saved);
        Assert.Equal(step, Series.CurrentAdIndex);
    }

    private void WatchWholeSeries()
    {
        while (Series.CurrentAdIndex < 5)
        {
            // Moves the last advert 300 seconds back so that the wait between two adverts is over.
            // Each pass must raise the index, or the loop does not end.
            Series.LastAdWatchTime = game.World.Clock.LocalNow.AddSeconds(-300);
            game.World.Run(1.2);
            Watch();
        }
    }

    private void Watch()
    {
        game.World.Tap("Items/ApplyButton");
        game.World.Tap("AdTicketsDialogView/AdButton");
        game.World.Run(1);
    }
}
