/*
 * Checks what the player's main actions do to a life: buying, taking a job, surviving a death and
 * collecting rewards. The rules are tested on a SmallLife, whose values a test sets directly
 * before it calls the API. What must outlast a restart is tested with two runs of a WholeGame on
 * one temporary folder, where the first run quits before everything is settled and the second
 * looks at what was saved.
 */
using Tovlin.Engine.Headless;
using Tovlin.Game.Tests.Simulation;

namespace Tovlin.Game.Tests.App;

public sealed class BuyingAndLivingTests
{
    /// <summary>
    /// The house h2 costs 80: with 79 nothing changes, with 80 the money falls to 0, one property
    /// counts as updated and a check for bankruptcy is due.
    /// </summary>
    [Theory]
    [InlineData(79, false, 79)]
    [InlineData(80, true, 0)]
    public void A_purchase_without_enough_money_changes_nothing(double money, bool isBought, double left)
    {
        using var life = new SmallLife();
        life.Money = money;
        life.Context.Api.BuyProperty(life.Context.StaticData.Environments.HousesPrototypes.Data["h2"]);
        Assert.Equal((left, isBought, isBought ? 1 : 0),
            (life.Money, life.Data.Warnings.NeedCheckSoonBankrupt, life.Data.Character.UpdatedProperty.Count));
    }

    /// <summary>
    /// Only a story that waits in WorkChoiceStories and isn't completed reaches the executor. The
    /// job itself is taken in all the cases.
    /// </summary>
    [Theory]
    [InlineData("first", "", 1)]
    [InlineData("first", "first", 0)]
    [InlineData("unknown", "", 0)]
    [InlineData("", "", 0)]
    public void The_first_story_of_a_job_is_queued_when_the_hero_takes_the_job(string story, string completed, int waiting)
    {
        using var life = new SmallLife();
        life.Data.StoryEvents.WorkChoiceStories.Enqueue(new(new() { ID = "first" }));
        life.Data.StoryEvents.CompletedStories.Add(completed);
        var work = life.Context.StaticData.Work.Repository.Data["w1"];
        work.RunStory = story;
        life.Context.Api.BuyProperty(work);
        Assert.Equal((waiting > 0, "w1"), (life.Context.Api.Executor.Any(), life.Data.Work.Current?.ID));
    }

    [Theory]
    [InlineData(DeathType.Health, true)]
    [InlineData(DeathType.Joy, true)]
    [InlineData(DeathType.Age, false)]
    public void Without_an_answer_the_hero_survives_illness_and_sadness_but_not_old_age(DeathType type, bool isSurvived)
    {
        using var life = new SmallLife();
        (life.Data.PlayerInfo.Dead, life.Data.Health.Value.Value, life.Data.Joy.Value.Value) = (type, 0, 0);
        // Stays null until TrySurvive has ended, so an offer that is still open fails the
        // comparison below just like a wrong result.
        bool? survived = null;
        Survive();
        life.Game.World.Run(1);
        Assert.Equal(isSurvived, survived);
        // After a rescue health is 1 and joy remains 0, whichever of the two was the cause.
        Assert.Equal((isSurvived ? DeathType.None : type, isSurvived ? 1 : 0, 0),
            (life.Data.PlayerInfo.Dead, life.Data.Health.Value.Value, life.Data.Joy.Value.Value));

        // With async void the test goes on at the first wait, and the result arrives while the
        // world runs.
        async void Survive() => survived = await life.Context.Api.PlayerLife.TrySurvive(type);
    }

    [Theory]
    [InlineData(7.9f, 57.9f)]
    [InlineData(-3, 47)]
    [InlineData(0, 50)]
    public void Gains_of_health_and_joy_count_on_arrival_and_losses_at_once(float value, float result)
    {
        using var life = new SmallLife();
        (life.Data.Health.Value.Value, life.Data.Joy.Value.Value) = (50, 50);
        life.Context.Api.PlayerLife.ApplyHealthReward(value);
        life.Context.Api.PlayerLife.ApplyJoyReward(value);
        // A loss must show before any time passes. A gain is checked only after the run, when 50
        // and 7.9 must give 57.9 without rounding.
        if (value < 0)
            Assert.Equal(result, life.Data.Health.Value.Value);
        life.Game.World.Run(3);
        Assert.Equal((result, result), (life.Data.Health.Value.Value, life.Data.Joy.Value.Value));
    }

    [Fact]
    public void A_purchase_and_a_payment_that_is_under_way_are_there_after_a_restart()
    {
        var folder = Directory.CreateTempSubdirectory("tovlin-").FullName;
        double expected;
        try
        {
            using (var game = new WholeGame(folder).UntilReady())
            {
                var (api, data) = (game.Api, game.Context.DynamicData);
                // The purchase below needs this money at once, before the world is stepped.
                api.Reward.ApplyMoneyReward(10000, AccountingType.money_reward, silent: true);
                var clothes = game.Context.StaticData.Environments.ClothesPrototypes.List.First(item => item.Cost > 0 && !item.IsPremium);
                api.BuyProperty(clothes);
                Assert.Equal(clothes.ID, data.Environment[PropertyType.Clothes].Current.ID);

                // Read after the purchase and before the payments, which add 500 + 150 + 50 = 700.
                // The world isn't stepped before Quit, so they are still under way when the game
                // closes.
                expected = data.Currency.Money.Value + 700;
                api.Reward.ApplyMoneyReward(500, AccountingType.money_reward);
                api.Reward.Grant([Cell(150), Cell(50)]);
                game.World.Life.Quit();
            }

            using (var game = new WholeGame(folder).UntilReady())
            {
                Assert.Equal(expected, game.Context.DynamicData.Currency.Money.Value, 0.01);
                Assert.NotEqual("", game.Context.DynamicData.Environment[PropertyType.Clothes].Current.ID);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void The_guest_of_a_new_job_comes_again_after_a_restart_until_he_is_answered()
    {
        var folder = Directory.CreateTempSubdirectory("tovlin-").FullName;
        try
        {
            using (var game = new WholeGame(folder).UntilReady())
            {
                game.Api.BuyProperty(game.Context.StaticData.Work.Repository.Data["2_1"]);
                game.World.WaitFor(() => game.Api.Story.IsShowing);
                // Quitting while the guest is shown leaves the story without an answer, so the
                // next run must show it again.
                game.World.Life.Quit();
            }

            using (var game = new WholeGame(folder).UntilReady())
            {
                game.World.WaitFor(() => game.Api.Story.IsShowing);
                game.Answer("A");
                Assert.Contains("story_chapter_2", game.Context.DynamicData.StoryEvents.CompletedStories);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static SimpleRewardPrototype Cell(long amount) => new() { Type = nameof(MoneyReward), Value = amount };
}
