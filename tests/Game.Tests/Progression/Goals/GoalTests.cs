/*
 * Tests the goal service on a small table of goals that Begin writes for each case. Goals are
 * moved on by paying and spending money or by raising story events, and are then claimed through
 * the game's Api. The tests look at progress, status, the index in the chain, the purse and the
 * events. Saving and loading are played by calling the save events directly with a PersistentData,
 * so no file is written. Begin resets the chain, so what the player should own beforehand must be
 * set before it.
 */
using Newtonsoft.Json.Linq;
using R3;

namespace Tovlin.Game.Tests.Progression.Goals;

public sealed class GoalTests : IDisposable
{
    private readonly FrameOfGame game = new();

    private GoalContainer.Dynamic Goals => game.Context.DynamicData.Goal;

    private CurrencyContainer.Dynamic Purse => game.Context.DynamicData.Currency;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("MoneyInWallet", 1000, 500, "500/1k", false)]
    [InlineData("MoneyInWallet", 1000, 1200, "1.2k/1k", true)]
    [InlineData("MoneyCollect", 1000, 500, "0/1k", false)]
    [InlineData("JoyCount", 0, 0, "0/0", false)]
    [InlineData("ApplyHome", 0, 0, "1/1", true)]
    [InlineData("ApplyHome", 2, 0, "0/1", false)]
    public void A_goal_counts_what_the_player_has_already_only_if_it_asks_for_a_state(
        string type, int target, double money, string progress, bool isReady)
    {
        // The money is there before the goal begins. A purse of 500 therefore counts as 500 of
        // 1000 for MoneyInWallet, but as 0 for MoneyCollect, which counts only what comes in
        // later.
        Purse.Money = new(money);
        Begin((type, target));
        Assert.Equal(
            (progress, isReady ? GoalStatus.Completed : GoalStatus.Active), (Goals.Goal!.Progress.ProgressString, Goals.Goal.Status));
    }

    [Fact]
    public void Money_that_is_spent_does_not_reduce_the_collected_money()
    {
        Begin(("MoneyCollect", 1000));
        game.Api.CasinoWin(600);
        game.Api.SpentMoney(500, AccountingType.none, notify: true);
        Assert.Equal(600, Goals.Goal!.Progress.Current);
        game.Api.CasinoWin(400);
        Assert.Equal(GoalStatus.Completed, Goals.Goal.Status);
    }

    [Fact]
    public void A_story_goal_is_reached_only_by_its_own_story()
    {
        Begin(("StoryEndId", 7));
        // The query is lazy: each story ends, and its status is read, as the assertion walks
        // through it. Walking through it twice would give true for "8" as well, because the goal
        // is completed by then.
        var isReady = new[] { "8", "7" }.Select(id =>
        {
            game.Context.Events.Story.OnStoryEnd.OnNext(new(new() { ID = id }));
            return Goals.Goal!.Status == GoalStatus.Completed;
        });
        Assert.Equal([false, true], isReady);
    }

    [Fact]
    public void A_claimed_goal_pays_once_and_the_next_one_begins()
    {
        Begin(("MoneyInWallet", 0), ("ApplyHome", 5));
        var told = new List<string>();
        game.Context.Events.Goal.GoalCompleted.Subscribe(_ => told.Add("completed"));
        game.Context.Events.Goal.GoalsChanged.Subscribe(_ => told.Add("changed"));
        game.Api.CasinoWin(1);
        // Forgets what was told while the goal was set up and the coin was won, so that only the
        // claims are heard.
        told.Clear();

        var first = Goals.Goal!;
        game.Api.ClaimQuest(first);
        // The second claim of the same goal and the claim of the unfinished next one must both do
        // nothing. The purse ends at 11: 1 from the casino and one prize of 10.
        game.Api.ClaimQuest(first);
        game.Api.ClaimQuest(Goals.Goal!);
        game.World.Run(3);

        Assert.Equal((1, 11), (Goals.GoalIndex, Purse.Money.Value));
        Assert.Equal(["completed", "changed"], told);
    }

    [Fact]
    public void A_save_made_while_a_goal_is_claimed_has_the_next_goal()
    {
        Begin(("ApplyHome", 0), ("ApplyHome", 5));
        var saved = new PersistentData();
        // The save is made inside the event, while ClaimQuest is still running. The index must
        // have moved on by then, or a player who loads this save could claim the goal again.
        game.Context.Events.Goal.GoalCompleted.Subscribe(_ => game.Context.Events.SaveLoad.BeforeDataSave!(saved));
        game.Api.ClaimQuest(Goals.Goal!);
        Assert.Equal((1, GoalStatus.Active), (saved.Goal.Index, saved.Goal.Status));
    }

    [Fact]
    public void The_chain_of_goals_stops_at_an_unknown_kind_of_goal()
    {
        // The second goal would be completed at once, so an index of 0 shows that the chain didn't
        // skip the unknown one. Going to its target must not throw either.
        Begin(("NoSuchGoal", 1), ("ApplyHome", 0));
        game.Context.Services.Goal.GoToGoalTarget(Goals.Goal!);
        Assert.Equal((0, GoalStatus.Active), (Goals.GoalIndex, Goals.Goal!.Status));
    }

    [Theory]
    [InlineData("MoneyReward:50;MoneyReward:7", 57, 0, 0)]
    [InlineData("TicketReward:3;MoneyReward:7", 7, 0, 3)]
    [InlineData("StarReward:2", 0, 2, 0)]
    [InlineData("", 10, 0, 0)]
    public void All_money_for_a_goal_comes_in_one_payment(string rewards, double money, double stars, double tickets)
    {
        Begin(("ApplyHome", 0));
        // A goal with rewards of its own doesn't pay the GoalPrize of 10 from Begin: the star row
        // ends with no money. With an empty list the prize is paid.
        Goals.Goal!.Prototype.Rewards =
            [.. rewards.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(
                cell => new SimpleRewardPrototype { Type = cell.Split(':')[0], Value = cell.Split(':')[1] })];
        var payments = 0;
        game.Context.Events.Currency.OnCurrencyUpdated.Where(change => change.Type == CurrencyType.Money).Subscribe(_ => payments++);
        game.Api.ClaimQuest(Goals.Goal);
        game.World.Run(3);
        Assert.Equal((money, stars, tickets), (Purse.Money.Value, Purse.Stars.Value, Purse.Tickets.Value));
        // 50 and 7 must arrive as one change of 57, not as two.
        Assert.Equal(money > 0 ? 1 : 0, payments);
        Assert.Null(Goals.Goal);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 300)]
    public void The_progress_of_a_goal_is_saved_except_for_the_first_goal(int index, double progress)
    {
        Begin(("MoneyCollect", 1000), ("MoneyCollect", 1000));
        game.Context.Services.Goal.SetGoal($"goal{index}");
        game.Api.CasinoWin(300);
        var saved = new PersistentData();
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);
        game.Context.Events.SaveLoad.AfterDataLoaded!(saved);
        // Both goals have earned 300 before the save. The second gets it back, while the first
        // begins again at 0.
        Assert.Equal((index, progress), (Goals.GoalIndex, Goals.Goal!.Progress.Current));

        // Loading after a death with empty data leads back to the first goal, without progress.
        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        Assert.Equal((0, 0), (Goals.GoalIndex, Goals.Goal!.Progress.Current));
    }

    [Fact]
    public void Every_goal_of_the_table_has_a_known_condition()
    {
        var rows = JArray.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets/PrototypesJson/Goals.json")));
        foreach (var row in rows)
        {
            Assert.Equal(nameof(CategoryType.Simple), ((string?)row["Category"]).ToEnum<CategoryType>().ToString());
            Assert.NotNull(ReflectionCache<BaseGoalProgressManager>.GetTypeByNme((string)row["Conditions"]![0]!["Type"]!));
        }
    }

    private void Begin(params (string Type, int Target)[] goals)
    {
        // The doubled braces hold the values and the single ones are plain JSON. IDs follow the
        // order of the arguments: goal0, goal1 and so on.
        var rows = goals.Select((goal, i) => $$"""{ "ID": "goal{{i}}", "GoalPrize": 10, "Conditions": [{ "Type": "{{goal.Type}}", "Value": {{goal.Target}} }] }""");
        game.Fill(game.Context.StaticData.GoalPrototype, $"[{string.Join(',', rows)}]");
        // Comes after the table is filled, so that the chain begins with the new rows.
        game.Context.Services.Goal.Reset();
    }
}
