using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Screens.Main;

/// <summary>The main screen of lives that are far apart, to be looked at.</summary>
[Trait("Category", "Pictures")]
public class MainScreenPictures
{
    [Theory]
    [InlineData("new", "1_2", "1", "1", "", "", 300)]
    [InlineData("middle", "3_2", "clothes_5", "home_3", "transport_3", "relation_4", 12_480)]
    [InlineData("rich", "7_7", "clothes_22", "home_18", "transport_14", "relation_10", 2_480_000)]
    public void Life(string name, string work, string clothes, string home, string transport, string relation, double money)
    {
        using var game = new WholeGame().UntilReady();
        var services = game.Context.Services;
        if (name != "new")
        {
            services.Work.SetWork(work);
            services.Environment.ChangeProperty(PropertyType.Clothes, clothes);
            services.Environment.ChangeProperty(PropertyType.Home, home);
            services.Environment.ChangeProperty(PropertyType.Transport, transport);
            services.Environment.ChangeProperty(PropertyType.Relations, relation);
            game.Context.DynamicData.Currency.Money.Set(money);
            foreach (var trigger in typeof(GameTriggers).GetFields().Select(field => (GameTriggerType)field.GetValue(null)!))
            {
                if (trigger.ID.EndsWith("Unlocked", StringComparison.Ordinal) || trigger.ID == "HealthJoy")
                    services.Trigger.Invoke(trigger, false);
            }

            services.MainScreenService.ShowAllEnvironment();
        }

        game.World.Run(9);
        game.World.Save("main-screen-" + name);
    }
}
