/*
 * Checks purchases, markets, the loss of all progress, reward texts, adverts and the way to the
 * shop through the public GameApi. Each test acts on a SmallLife, lets its world run for some
 * seconds where the effect comes later, and then reads the dynamic data. xUnit makes a new
 * instance of the class for each case, so every case has its own life, and Dispose ends it.
 */
using Tovlin.Game.Tests.Simulation;

namespace Tovlin.Game.Tests.App;

public sealed class MarketTests : IDisposable
{
    private readonly SmallLife life = new();

    private GameApi Api => life.Context.Api;

    public void Dispose() => life.Dispose();

    /// <summary>
    /// Three things of two types are bought, and the case without a run or force leaves 2 entries
    /// waiting, so the two clothes share one. A running life or a forced call empties the list. The
    /// process must be over in all three cases.
    /// </summary>
    [Theory]
    [InlineData(false, false, 2)]
    [InlineData(false, true, 0)]
    [InlineData(true, false, 0)]
    public void Purchases_are_shown_only_while_a_life_runs_unless_forced(bool isRunning, bool isForced, int waiting)
    {
        if (isRunning)
            life.Data.GameApi.Run();
        Api.BuyProperty(life.Item(PropertyType.Clothes, "c1").Prototype);
        Api.BuyProperty(life.Item(PropertyType.Clothes, "c2").Prototype);
        Api.BuyProperty(life.Item(PropertyType.Home, "h2").Prototype);
        Api.ShowChangeProperty(isForced);
        life.Game.World.Run(10);
        Assert.Equal((waiting, false), (life.Data.Character.UpdatedProperty.Count, life.Data.Character.IsChangePropertyInProcess.Value));
    }

    [Theory]
    [InlineData(PropertyType.Home)]
    [InlineData(PropertyType.Education)]
    [InlineData(PropertyType.Garage)]
    [InlineData(PropertyType.Age)]
    public void After_opening_a_market_taps_and_tutorials_are_on_again(PropertyType type)
    {
        Api.GoToEnvironmentMarket(type, 1);
        life.Game.World.Run(5);
        Assert.True(life.Data.Input.Enable && life.Data.Tutorial.TutorialAllowed);
    }

    /// <summary>
    /// The trigger is invoked after a job, a home and another start money have been set, so that
    /// each of them has something to lose or to fall back to.
    /// </summary>
    [Fact]
    public void Losing_everything_leaves_the_start_money_and_taps_switched_on()
    {
        life.Context.StaticData.GeneralSettings.StartMoney = 5;
        life.Services.Work.SetWorkRaw("w3");
        life.Services.Environment.ChangeProperty(PropertyType.Home, "h2");
        life.Services.Trigger.Invoke(GameTriggers.ResetProgress, removeAfterInvoke: false);
        life.Game.World.Run(10);
        Assert.Equal((5, false, "", true),
            (life.Money, life.Data.Work.HasWork, life.Data.Environment[PropertyType.Home].Current.ID, life.Data.Input.Enable));
    }

    /// <summary>
    /// The sign is dropped (-2500 gives "2.5k"), a fraction below 1 is cut to "0", and a name is
    /// put before the amount in the current language, which is why the test switches to English
    /// first.
    /// </summary>
    [Theory]
    [InlineData("", -2500, "2.5k")]
    [InlineData("", 0.5, "0")]
    [InlineData("no.ads.reward", 12, "No adverts 12")]
    public void The_text_of_a_reward_has_its_name_and_its_amount(string name, double value, string text)
    {
        life.Game.InEnglish();
        Assert.Equal((text, ""), Api.UiTools.RewardText(new RewardInfoBase(name, "", value)));
    }

    [Fact]
    public void The_first_advert_of_a_new_player_pays_without_showing_an_advert()
    {
        var paid = 0;
        // The trigger stays active after this call, because removeAfterInvoke is false. The advert
        // must then pay once and use the trigger up.
        life.Services.Trigger.Invoke(GameTriggers.FakeMainAd, removeAfterInvoke: false);
        Api.Ad.ShowRewardedAd(Tovlin.Monetization.Ads.AdRewardPlacement.free_money, () => paid++);
        Assert.Equal((1, false), (paid, life.Services.Trigger.IsActivated(GameTriggers.FakeMainAd)));
    }

    [Fact]
    public void A_player_without_tickets_gets_to_the_shop_and_the_open_windows_close_one_after_another()
    {
        var closed = new List<double>();
        Api.UiTools.GoToIapShopWithTicketAlert(
            () => closed.Add(life.Game.World.Clock.Elapsed), () => closed.Add(life.Game.World.Clock.Elapsed));
        life.Game.World.Run(3);
        // Both callbacks must have run within the 3 seconds, or the index fails. The second has to
        // follow about 0.3 seconds after the first.
        Assert.Equal(0.3, closed[1] - closed[0], 0.05);
    }
}
