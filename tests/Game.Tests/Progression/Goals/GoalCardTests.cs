using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Progression.Goals;

public sealed class GoalCardTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private GoalEntity Goal => game.Context.DynamicData.Goal.Goal!;

    public void Dispose() => game.End();

    [Fact]
    public void One_tap_takes_all_that_was_reached_before_its_turn()
    {
        TapTheFirstOfManyReached();
        game.World.Run(5);
        Assert.Equal(("goal_79", GoalStatus.Active), (Goal.Prototype.ID, Goal.Status));
    }

    [Fact]
    public void What_else_was_reached_is_not_paid_behind_a_page()
    {
        TapTheFirstOfManyReached();
        game.Context.Services.WorkScreen.Show();
        game.Context.Services.Currency.Add(CurrencyType.Money, 950, notify: true);
        game.World.Run(5);
        Assert.Equal(("goal_79", GoalStatus.Completed), (Goal.Prototype.ID, Goal.Status));
        game.Context.Services.WorkScreen.ForceHide();
        game.World.Run(5);
        Assert.Equal("goal_27", Goal.Prototype.ID);
    }

    [Fact]
    public void The_card_shows_the_sum_that_flies()
    {
        game.Context.Services.Work.SetWorkRaw("2_2");
        game.Context.Services.Environment.ChangeProperty(PropertyType.Home, "home_3");
        game.Context.Services.Goal.SetGoal("goal_25");
        Goal.Prototype.Rewards[0].Value = 1.5;
        game.World.Run(1);
        var card = game.World.Registry.Find<MainWindowGoalContent>()!;
        var sums = new List<(string Flying, string Promised)>();
        game.World.Tap("GoalContent/Hint");
        for (var i = 0; i < 70; i++)
        {
            game.World.Run(0.1);
            sums.AddRange(game.World.Registry.FindAll<RewardFlyWithTextFx>()
                .Where(fx => fx.TextContent!.LocalScale.X > 0.5f).Select(fx => (fx.Text.Text, card.Reward.Text)));
            if (i == 15)
                game.World.Save("goals-reached");
        }

        // His home and his last two jobs: one tap on one sum pays that sum.
        Assert.Equal(["+800"], sums.Select(sum => sum.Flying).Distinct());
        Assert.All(sums, sum => Assert.Equal(sum.Promised, sum.Flying));
        Assert.Equal(2, card.ReachedGoals.Text.Split("+160").Length - 1);
        game.World.Run(3);
        Assert.False(card.Reached.IsActive);
    }

    /// <summary>One dull goal may stand before others for a year, and nobody would know that they are worth it.</summary>
    [Fact]
    public void The_card_promises_what_pays_along_with_the_goal_and_keeps_its_word()
    {
        var (data, services) = (game.Context.DynamicData, game.Context.Services);
        services.Work.SetWorkRaw("2_2");
        services.Goal.SetGoal("goal_22");
        game.World.Run(0.1);
        var card = game.World.Registry.Find<MainWindowGoalContent>()!;
        Assert.False(card.Waiting.Object.ActiveSelf);

        // The last two jobs are reached, but behind a car and a home that he hasn't.
        services.Garage.Add(game.Context.StaticData.Garage.Repository.Data["car_1"]);
        EndDay();
        Assert.Equal("+800: Also pays 1 goal already reached", Shown());
        services.Environment.ChangeProperty(PropertyType.Home, "home_3");
        EndDay();
        Assert.Equal("+1.4k: Also pays 4 goals already reached", Shown());
        game.World.Save("goals-waiting");

        game.Context.Events.Business.OnStar.OnNext(new());
        game.World.Tap("GoalContent/Hint");
        game.World.Run(1);
        Assert.Equal(("+1.4k", false), (card.Reward.Text, Shown().Length > 0));

        string Shown() => card.Waiting.Object.ActiveSelf ? $"{card.Reward.Text}: {card.Waiting.Text}" : "";
    }

    /// <summary>The next job asks for the fourth course, and its chapter for a car. What he can do comes before what he waits for.</summary>
    [Theory]
    [InlineData(0, 9000, 3, "Needs Spelling for Grown-Ups")]
    [InlineData(0, 9000, 4, "Needs Pickup “Donkey”")]
    [InlineData(3, 2500, 4, "Garage: 2.5k/6.5k · 200 days")]
    [InlineData(3, 500, 4, "Garage: 500/6.5k · 300 days")]
    [InlineData(0, 500, 4, "Opens in 3 mo", true)]
    [InlineData(3, 500, 4, "Job 15 is open", true)]
    public void A_goal_that_takes_long_says_what_it_waits_for(int practice, int money, int courses, string words, bool hasCar = false)
    {
        SaveForNextChapter(practice, money);
        game.Context.DynamicData.Education.CompletedLevel = courses;
        if (hasCar)
            game.Context.Services.Garage.Add(game.Context.StaticData.Garage.Repository.Data["car_3"]);
        EndDay();
        game.World.Save($"goal-outlook-{practice}-{money}-{courses}");
        Assert.Equal(words, game.World.Registry.Find<MainWindowGoalContent>()!.Outlook.Text!.Text);
    }

    [Theory]
    [InlineData(6_500_000, "6.5m/7m earned")]
    [InlineData(6_960_000, "6.96m/7m earned")]
    public void A_goal_that_is_nearly_reached_does_not_read_as_reached(double earned, string words)
    {
        game.Context.Services.Goal.SetGoal("goal_160");
        var goal = game.Context.DynamicData.Goal.Goal!;
        goal.Progress.Current = earned;
        goal.ProgressManager!.UpdateProgress();
        goal.ProgressManager.OnProgress();
        game.World.Run(0.1);
        var card = game.World.Registry.Find<MainWindowGoalContent>()!;
        Assert.Equal((true, false), (card.Outlook.Object.IsActive, card.HintProgress.Object.IsActive));
        Assert.Equal(words, card.Outlook.Text!.Text);
    }

    [Fact]
    public void What_is_bought_while_no_day_passes_is_missing_no_longer()
    {
        game.Context.DynamicData.Cycle.Work = false;
        SaveForNextChapter(practice: 3, money: 9000);
        game.World.Run(1);
        var card = game.World.Registry.Find<MainWindowGoalContent>()!;
        Assert.Equal("Needs Spelling for Grown-Ups", card.Outlook.Text!.Text);
        game.Context.DynamicData.Education.CompletedLevel = 4;
        game.World.Run(1.1);
        Assert.Equal("Needs Pickup “Donkey”", card.Outlook.Text!.Text);
    }

    [Fact]
    public void The_card_and_the_door_to_the_jobs_count_the_days_together()
    {
        var data = game.Context.DynamicData;
        SaveForNextChapter(practice: 2, money: 9000);
        game.Context.Services.Garage.Add(game.Context.StaticData.Garage.Repository.Data["car_3"]);
        data.Education.CompletedLevel = 4;
        var (card, door) = (game.World.Registry.Find<MainWindowGoalContent>()!, game.World.Registry.Find<MenuNavigationView>()!);
        (data.Cycle.Work, data.Cycle.CurrentDate, data.Cycle.LastMonth) = (false, new(2030, 2, 25), 2);
        EndDay();
        game.Api.PassDay();
        for (var frame = 0; frame < 5; frame++)
        {
            Assert.Equal($"Opens in {door.RestWorkProgress.Text}", card.Outlook.Text!.Text);
            game.World.Step();
        }

        Assert.Equal("3 days", door.RestWorkProgress.Text);
    }

    /// <summary>The goal has yet to pay.</summary>
    [Fact]
    public void Nobody_saves_for_a_car_that_he_has()
    {
        var (data, services) = (game.Context.DynamicData, game.Context.Services);
        var car = game.Context.StaticData.Garage.Repository.Data["car_2"];
        services.Goal.SetGoal(game.Context.StaticData.GoalPrototype.List.Find(goal => goal.Conditions[0] is { Value: "car_2" })!.ID);
        data.Currency.Money.Set(0);
        Assert.Equal(car.Name, services.Goal.SavesFor()?.Name);
        services.Garage.Add(car);
        Assert.NotEqual(car.Name, services.Goal.SavesFor()?.Name);
    }

    /// <summary>It asks for the eleventh one, which takes eight months.</summary>
    [Theory]
    [InlineData(10, "2 mo")]
    [InlineData(9, "10 mo")]
    public void A_goal_follows_the_course_that_it_asks_for_and_those_before_it(int completed, string left)
    {
        game.Context.Services.Goal.SetGoal("goal_57");
        game.Context.DynamicData.Education.CompletedLevel = completed;
        game.Context.Services.Education.StartEducation(game.Context.StaticData.Education.Repository.List[completed]);
        game.Context.DynamicData.Education.Current!.MonthsLeft = 2;
        EndDay();
        Assert.Equal(left, game.World.Registry.Find<MainWindowGoalContent>()!.Outlook.Text!.Text);
    }

    [Theory]
    [InlineData("Feed the Ducks · 85 days", 85)]
    [InlineData("", 0)]
    public void A_goal_says_when_the_next_treat_can_be_had(string words, int ducks)
    {
        var data = game.Context.DynamicData;
        data.Currency.Money.Set(1e6);
        foreach (var treat in game.Context.StaticData.HealthJoy.JoyStorePrototype.List)
        {
            var rest = Text(treat.Title) == "Feed the Ducks" ? ducks : 200;
            data.Restore.RestoreCooldown[treat.ID] = data.Cycle.CurrentDate.AddDays(rest);
        }

        game.Context.Services.Goal.SetGoal("goal_17");
        game.World.Run(0.1);
        var outlook = game.World.Registry.Find<MainWindowGoalContent>()!.Outlook;
        Assert.Equal((words, words.Length > 0), (outlook.Object.ActiveSelf ? outlook.Text!.Text : "", outlook.Object.ActiveSelf));
    }

    [Theory]
    [InlineData(0, 0, "goal_31", 3, "courses 25% faster")]
    [InlineData(1, 2, "goal_30", 40, "+50% income while you are away")]
    public void A_player_is_told_what_goals_leave_to_the_next_life(int deaths, int owned, string claimed, int goals, string gift)
    {
        game.Context.DynamicData.Death.DeathCount = deaths;
        game.Context.DynamicData.PremiumModifiers.Modifiers = [.. game.Context.StaticData.PremiumModifierSettings.List.Take(owned)];
        game.Context.Services.Work.SetWorkRaw("2_6");
        game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, "relation_1");
        game.Context.Services.Goal.SetGoal(claimed);
        game.World.Run(1);
        game.World.Tap("GoalContent/Hint");
        game.World.Run(1);
        game.World.Save($"goal-legacy-{owned}");
        var card = game.World.Registry.Find<MainWindowGoalContent>()!;
        Assert.Equal((Text("goal.legacy", goals), gift), (card.HintText.Text, card.HintProgress.Text!.Text));
    }

    private void EndDay()
    {
        game.Context.Events.Cycle.DayDoneObservable.OnNext(game.Context.DynamicData.Cycle.CurrentDate);
        game.World.Run(0.1);
    }

    private void SaveForNextChapter(int practice, int money)
    {
        var data = game.Context.DynamicData;
        game.Context.Services.Work.SetWorkRaw("2_7");
        game.Context.Services.Environment.ChangeProperty(PropertyType.Home, "home_3");
        var cars = game.Context.StaticData.Garage.Repository.Data;
        cars["car_3"].Cost = 6500;
        game.Context.Services.Garage.Add(cars["car_2"]);
        data.Work.Experience = practice;
        data.Education.CompletedLevel = 3;
        game.Context.Services.Goal.SetGoal("goal_35");
        game.World.Run(1);
        data.Currency.Money.Set(money);
        data.Income.Total = 600;
    }

    private void TapTheFirstOfManyReached()
    {
        game.Context.Services.Work.SetWorkRaw("2_2");
        game.Context.Services.Goal.SetGoal("goal_24");
        game.World.Run(1);
        game.World.Tap("GoalContent/Hint");
    }
}
