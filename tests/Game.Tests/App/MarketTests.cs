using Tovlin.Game.Tests.Simulation;

namespace Tovlin.Game.Tests.App;

public sealed class MarketTests : IDisposable
{
    private readonly SmallLife life = new();

    private GameApi Api => life.Context.Api;

    public void Dispose() => life.Dispose();

    [Theory]
    [InlineData(false, false, 2)]
    [InlineData(false, true, 0)]
    [InlineData(true, false, 0)]
    public void New_things_wait_for_a_life_that_runs(bool isRunning, bool isForced, int waiting)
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
    public void Whatever_market_opens_touch_and_tutorials_come_back(PropertyType type)
    {
        Api.GoToEnvironmentMarket(type, 1);
        life.Game.World.Run(5);
        Assert.True(life.Data.Input.Enable && life.Data.Tutorial.TutorialAllowed);
    }

    [Fact]
    public void Starting_over_takes_everything_and_gives_touch_back()
    {
        life.Context.StaticData.GeneralSettings.StartMoney = 5;
        life.Services.Work.SetWorkRaw("w3");
        life.Services.Environment.ChangeProperty(PropertyType.Home, "h2");
        life.Services.Trigger.Invoke(GameTriggers.ResetProgress, removeAfterInvoke: false);
        life.Game.World.Run(10);
        Assert.Equal((5, false, "", true),
            (life.Money, life.Data.Work.HasWork, life.Data.Environment[PropertyType.Home].Current.ID, life.Data.Input.Enable));
    }

    [Theory]
    [InlineData("", -2500, "2.5k")]
    [InlineData("", 0.5, "0")]
    [InlineData("no.ads.reward", 12, "No adverts 12")]
    public void Rewards_read_as_name_and_amount(string name, double value, string text)
    {
        life.Game.InEnglish();
        Assert.Equal((text, ""), Api.UiTools.RewardText(new RewardInfoBase(name, "", value)));
    }

    [Fact]
    public void The_first_advert_of_a_new_player_is_none()
    {
        var paid = 0;
        life.Services.Trigger.Invoke(GameTriggers.FakeMainAd, removeAfterInvoke: false);
        Api.Ad.ShowRewardedAd(Tovlin.Monetization.Ads.AdRewardPlacement.free_money, () => paid++);
        Assert.Equal((1, false), (paid, life.Services.Trigger.IsActivated(GameTriggers.FakeMainAd)));
    }

    [Fact]
    public void Who_is_short_of_tickets_comes_to_the_shop_and_leaves_what_was_open_one_by_one()
    {
        var closed = new List<double>();
        Api.UiTools.GoToIapShopWithTicketAlert(
            () => closed.Add(life.Game.World.Clock.Elapsed), () => closed.Add(life.Game.World.Clock.Elapsed));
        life.Game.World.Run(3);
        Assert.Equal(0.3, closed[1] - closed[0], 0.05);
    }
}
