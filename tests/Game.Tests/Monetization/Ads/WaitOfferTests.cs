/*
 * Starts a wait in one of three ways, asks to cut it short, and checks that the question goes away
 * once the wait runs out behind it. Each case of the switch begins the wait with a first tap and
 * leaves in button the control to tap next. The shared steps then open the question with that
 * second tap, move the clock on and look again.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Monetization.Ads;

/// <summary>The question whether an advert or a ticket shall end a wait.</summary>
public sealed class WaitOfferTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.End();

    [Theory]
    [InlineData("an activity in the gym")]
    [InlineData("a dish")]
    [InlineData("improvements of a home")]
    public void The_question_closes_when_the_wait_ends_by_itself(string wait)
    {
        // The first tap has to be affordable, or no wait begins and the second tap has nothing to
        // shorten.
        game.Context.Services.Currency.Set(CurrencyType.Money, 1e9);
        SceneObject button;
        switch (wait)
        {
            case "a dish":
                game.Context.Services.Environment.GetFoodPrototype("food_2")!.Upgrades[0].SpeedUpMode = FoodUpgradeSpeedUpMode.Ad;
                Open(PropertyType.Food, "food_2");
                button = game.World.Registry.Find<FoodUpgradeButtonView>()!.Button.Object;
                game.World.Tap(button);
                break;
            case "improvements of a home":
                Open(PropertyType.Home, "home_3");
                game.World.Tap(game.World.Registry.Find<HouseUpgradeButtonView>()!.Button.Object);
                // Unlike in the other cases, the second tap goes to a different button from the
                // one that began the wait.
                button = game.World.Root.Find("Home_home_3/UpgradeAllButton")!;
                break;
            default:
                game.Api.Gym.Show();
                game.World.Run(1);
                button = game.World.Registry.Find<GymWindowView>()!.ActivityButtons[0].Button.Object;
                game.World.Tap(button);
                break;
        }

        game.World.Run(1);
        game.World.Tap(button);
        game.World.Run(1);
        Assert.True(game.Context.Services.AdTicketsDialog.IsViewActive);
        // The hour passes on the clock alone, so frames must run afterwards before the dialog can
        // react.
        game.Clock.Tick(3600);
        game.World.Run(1);
        Assert.False(game.Context.Services.AdTicketsDialog.IsViewActive);
    }

    private void Open(PropertyType type, string id)
    {
        game.Context.Services.Environment.ChangeProperty(type, id);
        game.Api.ShowEnvironment(type);
        game.World.Run(2);
    }
}
