/*
 * Checks that what the player has earned arrives once, even if the game ends or the hero dies
 * while it is still on its way. The first two tests use a FrameOfGame, which Begin takes through
 * the steps of a start by hand. The last one plays a WholeGame, gets something through Get and
 * then looks for it in a second game on the same folder.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.App;

public sealed class DeliveryTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Rewards_that_are_still_flying_when_the_game_ends_are_there_after_a_restart()
    {
        using (var game = Begin())
        {
            List<SimpleRewardPrototype> rewards =
                [Cell<MoneyReward>(500), Cell<StarReward>(7), Cell<MoneyReward>(40), Cell<HealthReward>(5)];
            game.Api.Reward.ApplyDailyReward(rewards, new() { ID = "day" }, 0);
            game.World.Run(0.1);
            // Set while the rewards are on their way, so the saved health is 20. The next start
            // must add the 5 to that, which gives 25, and 500 + 40 = 540 for the money.
            game.Context.DynamicData.Health.Value.Value = 20;
            game.Api.PersistentData.Save();
        }

        using var next = Begin();
        var (purse, health) = (next.Context.DynamicData.Currency, next.Context.DynamicData.Health);
        Assert.Equal((540, 7, 25), (purse.Money.Value, purse.Stars.Value, health.Value.Value));
    }

    [Fact]
    public void A_reward_that_is_on_its_way_at_a_death_does_not_reach_the_next_life()
    {
        using var game = Begin();
        var arrivals = 0;
        var arrive = game.Api.Deliveries.Expect(() => arrivals++);
        game.Api.PersistentData.LoadSaveAfterDeath();
        game.World.Run(0.1);
        // The death has already completed the delivery without a call of arrive. The late call
        // must then do nothing, or the reward would count for the next life.
        Assert.Equal(1, arrivals);
        arrive();
        Assert.Equal(1, arrivals);
    }

    [Theory]
    [InlineData("a job with a digging event", 1)]
    [InlineData("a support code", 100)]
    [InlineData("a pack of cards", 3)]
    [InlineData("an advert", 7)]
    public void What_the_player_has_just_got_is_there_after_a_restart(string source, int amount)
    {
        using (var game = new WholeGame(folder).UntilReady())
        {
            (game.Context.DynamicData.Currency.Money.Value, game.Context.DynamicData.Currency.Stars.Value) = (0, 0);
            // Money and stars are 0 in this save, so what is found later comes from Get. The 20
            // above the amount allow for what the life itself brings in.
            game.Api.HardSave();
            Get(game, source);
            // HardSave isn't called after Get, so the gain must have been stored on the way. Flush
            // only brings the preferences to the disk.
            game.World.Preferences.Flush();
        }

        using var next = new WholeGame(folder).UntilReady();
        var data = next.Context.DynamicData;
        var left = source switch
        {
            "a support code" => data.Currency.Money.Value,
            "a pack of cards" => data.Collection.Cards.Values.Sum(card => card.Cards),
            "an advert" => data.Currency.Stars.Value,
            _ => data.DigEvent.IsEnabled ? 1 : 0,
        };
        Assert.InRange(left, amount, amount + 20);
    }

    private static void Get(WholeGame game, string source)
    {
        switch (source)
        {
            case "a support code":
                game.Context.Services.SupportReward.Test();
                game.World.Run(0.5);
                game.World.Type("soup");
                game.World.Tap("InputFieldDialog/Confirm");
                game.World.Run(1);
                break;
            case "a pack of cards":
                game.Api.StickerPacks.Open("Green");
                game.World.Run(0.5);
                break;
            case "an advert":
                game.Api.Ad.ShowRewardedAd(AdRewardPlacement.bank, () => game.Context.Services.Currency.Add(CurrencyType.Star, 7, true));
                game.World.Tap("PracticeAdvertView/Done", patience: 8);
                // Saving must be allowed again after the advert before the game quits.
                game.World.WaitFor(() => game.Context.DynamicData.Save.SaveAllowed);
                game.World.Life.Quit();
                break;
            default:
                game.Api.Work.ApplyWork("4_2");
                break;
        }
    }

    private static SimpleRewardPrototype Cell<T>(long value) => new() { Type = typeof(T).Name, Value = value };

    /// <summary>
    /// The prototypes with their maximum of 100 are filled before the save is loaded, and the event
    /// is raised only when the loaded data is in place.
    /// </summary>
    private FrameOfGame Begin()
    {
        var game = new FrameOfGame(folder);
        game.Fill(game.Context.StaticData.HealthJoy.HealthPrototype, """[{ "ID": "health", "MaxValue": 100 }]""");
        game.Fill(game.Context.StaticData.HealthJoy.JoyPrototype, """[{ "ID": "joy", "MaxValue": 100 }]""");
        game.Api.PersistentData.Initialize();
        game.Api.PersistentData.Load();
        game.World.Run(0.2);
        game.Context.Events.SaveLoad.BeforeGameStart!();
        return game;
    }
}
