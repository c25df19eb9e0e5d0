using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Ui.Warnings;

public sealed class WarningHubTests : IDisposable
{
    private readonly FrameOfGame game = new FrameOfGame(hasScene: true).InEnglish();

    public WarningHubTests()
    {
        game.World.Root.Find("LoadingWindowView")!.SetActive(false);
        game.Context.DynamicData.PlayerInfo.LifeTimeLeft = TimeSpan.FromDays(10000);
    }

    private WarningHub Warnings => game.Context.Services.Warnings;

    private ConfirmDialogService Dialog => game.Context.Services.ConfirmDialog;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("", 2, false)]
    [InlineData("", 3, true)]
    [InlineData("5", 8, true)]
    [InlineData("5", 7, false)]
    [InlineData("6", 20, false)]
    [InlineData("1 2 3", 5, true)]
    [InlineData("1 2 4", 5, false)]
    public void Who_lives_simply_is_asked_before_a_daring_step(string owned, int level, bool isAsked)
    {
        PropertyType[] kinds = [PropertyType.Home, PropertyType.Food, PropertyType.Clothes];
        foreach (var (text, kind) in owned.Split(' ', StringSplitOptions.RemoveEmptyEntries).Zip(kinds))
            Own(kind, int.Parse(text), 0);

        // Love has levels of its own kind.
        Own(PropertyType.Relations, 20, 0);
        Assert.Equal(isAsked, Warnings.IsBankruptAlert(new HomeEnvironmentPrototype { Level = level }));
    }

    [Theory]
    [InlineData(61, 0, false)]
    [InlineData(50, 0, true)]
    [InlineData(50, 1, false)]
    public void Who_runs_out_of_money_is_told_once_and_again_when_it_gets_worse(double money, double otherIncome, bool isTold)
    {
        var data = game.Context.DynamicData;
        (data.Work.Salary, data.Currency.Money.Value, data.Income.Total) = (100, money, otherIncome);
        game.Context.StaticData.Environments.HousesPrototypes.List.Add(new() { ID = "tent", Type = PropertyType.Home });
        foreach (var (rent, isNews) in new[] { (150, true), (150, false), (160, true), (155, false), (99, false), (150, true) })
        {
            Own(PropertyType.Home, 1, rent);
            (data.Warnings.NeedCheckSoonBankrupt, data.Warnings.SoonBankruptShowedInThisMonth) = (true, false);
            var check = Check();
            Assert.Equal(isTold && isNews, Dialog.IsViewActive);
            if (Dialog.IsViewActive)
                game.World.Tap("ConfirmDialogView/CloseButton");
            game.World.Run(0.5);
            Assert.True(check is { IsCompletedSuccessfully: true, Result: false });
            Assert.Equal(isTold && rent > 100 ? "tent" : null, Warnings.CheaperThing?.ID);
        }
    }

    [Fact]
    public void Who_has_left_the_game_alone_on_a_page_finds_the_warning_there()
    {
        var joy = game.Context.DynamicData.Joy;
        (joy.IsWarning, joy.LastLowPoint, joy.Value.Value) = (true, 30, 20);
        game.Context.Services.HealthJoyScreen.ShowHealth();
        game.World.Run(1);
        game.World.IsInCorner = true;
        Warnings.UpdateDangerousWarnings().Forget();
        game.World.Run(0.5);
        Assert.True(Dialog.IsViewActive);
    }

    [Fact]
    public void Who_goes_to_the_shop_for_money_hears_of_his_joy_when_he_is_back()
    {
        var data = game.Context.DynamicData;
        (data.Warnings.NeedCheckSoonBankrupt, data.Joy.IsWarning, data.Joy.LastLowPoint) = (true, true, 30);
        Check().Forget();
        game.World.Tap(((ConfirmDialogView)data.UI.CurrentOpenTypedViewCell.Value!).Buttons[1].Object);
        game.World.Run(1);
        Assert.Equal((TovlinViewType.NewIapShopView, false), (game.Api.Ui.Current, Dialog.IsViewActive));
        game.World.Strike(Key.Escape);
        game.World.Run(1);
        Check().Forget();
        Assert.True(Dialog.IsViewActive);
    }

    [Theory]
    [InlineData("Work", 20, true)]
    [InlineData("Work", 40, false)]
    [InlineData("HealthJoy", 20, false)]
    public void A_warning_waits_until_the_player_has_been_back_for_a_moment_and_is_still_true(string page, float joy, bool isTold)
    {
        var data = game.Context.DynamicData;
        (data.Joy.IsWarning, data.Joy.LastLowPoint, data.Joy.Value.Value) = (true, 30, 20);
        if (page == "Work")
            game.Context.Services.WorkScreen.Show();
        else
            game.Context.Services.HealthJoyScreen.ShowJoy();
        game.World.Run(1);
        Warnings.UpdateDangerousWarnings().Forget();
        game.World.Run(0.5);
        Assert.False(Dialog.IsViewActive);

        game.World.Strike(Key.Escape);
        game.World.Run(1);
        data.Joy.Value.Value = joy;
        Check(afterSeconds: 1).Forget();
        Assert.False(Dialog.IsViewActive);
        Check().Forget();
        Assert.Equal(isTold, Dialog.IsViewActive);

        // What was over before anybody had told him of it may come again.
        data.Joy.Value.Value = 20;
        Check().Forget();
        Assert.Equal(page == "Work", Dialog.IsViewActive);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void A_question_waits_until_the_dialog_is_free(int button, bool isBought)
    {
        Dialog.Show("Another", "question", "OK", null).Forget();
        var answer = Warnings.ShowBankruptTips();
        game.World.Run(1);
        Assert.False(answer.IsCompleted);
        game.World.Tap("ConfirmDialogView/Buttons");
        game.World.Run(1);
        var view = (ConfirmDialogView)game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value!;
        game.World.Tap(view.Buttons[button].Object);
        game.World.Run(1);
        Assert.True(answer is { IsCompletedSuccessfully: true, Result: var yes } && yes == isBought);
    }

    [Fact]
    public void Health_is_warned_of_first_and_joy_at_the_next_check()
    {
        var (health, joy) = (game.Context.DynamicData.Health, game.Context.DynamicData.Joy);
        (health.IsWarning, health.LastLowPoint, joy.IsWarning, joy.LastLowPoint) = (true, 30, true, 30);
        foreach (var key in new[] { "character_stat_health_changed_50", "character_stat_joy_changed_25" })
        {
            Assert.True(joy.IsWarning);
            Check().Forget();
            var view = (ConfirmDialogView)game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value!;
            var text = Text(key, game.Context.StaticData.GeneralSettings.LifetimeLowHealthBorder);
            Assert.Equal((Text("alert_title_warning"), text), (view.Title.Text, view.Info.Text));
            game.World.Tap("ConfirmDialogView/CloseButton");
            game.World.Run(0.5);
        }

        Assert.False(health.IsWarning || joy.IsWarning);
    }

    [Fact]
    public void He_is_told_once_for_each_fall_that_the_next_month_is_too_much_for_him()
    {
        var health = game.Context.DynamicData.Health;
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        (health.MaxValue, health.Expenses.Value, game.Context.DynamicData.Joy.MaxValue) = (100, -10, 100);
        var told = new List<float>();
        foreach (var value in new[] { 80f, 41, 39, 31, 28, 45, 38, 51, 39 })
        {
            health.Value.Value = value;
            Check().Forget();
            if (!Dialog.IsViewActive)
                continue;
            told.Add(value);
            game.World.Tap("ConfirmDialogView/CloseButton");
            game.World.Run(0.5);
        }

        Assert.Equal([39, 39], told);

        // A treat was enough, and nobody looked meanwhile.
        health.Value.Value = 60;
        health.Value.Value = 39;
        Check().Forget();
        Assert.True(Dialog.IsViewActive);
    }

    [Fact]
    public void Each_month_that_costs_him_more_than_health_is_foretold_in_that_month()
    {
        var (data, health) = (game.Context.DynamicData, game.Context.DynamicData.Health);
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        game.Context.StaticData.GeneralSettings.LifetimeLowHealthBorder = 30;
        (health.MaxValue, health.Expenses.Value, data.Joy.MaxValue, data.Joy.Value.Value) = (100, -10, 100, 100);
        foreach (var (month, day, value, expected) in new[]
        {
            (4, 2, 39f, "Next month, your health will be down to 29."),
            (5, 2, 38, ""), // The fall itself takes nothing, and he has just heard of it.
            (5, 9, 38, ""),
            (6, 2, 38, "Next month, your health will be down to 28."),
            (7, 1, 28, ""),
            (7, 7, 28, "You are running on soup and hope."),
            (7, 20, 25, ""),
            (8, 3, 25, ""), // He may see to it by himself.
            (8, 8, 25, "You are running on soup and hope."),
            (9, 8, 9, "You feel like yesterday’s toast."),
            (10, 1, 5, ""), // This month does worse than that, and he hears it once.
            (10, 8, 5, "Your body has gone on strike."),
            (11, 8, 35, ""),
            (12, 2, 35, "Next month, your health will be down to 25."),
        })
        {
            (data.Cycle.CurrentDate, health.Value.Value, health.LastChance) = (new(2030, month, day), value, month != 10);
            if (day == 1)
                (health.LastLowPoint, health.IsWarning) = (30, true); // As the month does that brings him down.
            Check().Forget();
            var told = Dialog.IsViewActive ? ((ConfirmDialogView)data.UI.CurrentOpenTypedViewCell.Value!).Info.Text.Split('\n')[0] : "";
            Assert.Equal((month, day, expected), (month, day, told));
            if (Dialog.IsViewActive)
                game.World.Tap("ConfirmDialogView/CloseButton");
            game.World.Run(0.5);
        }
    }

    [Theory]
    [InlineData(6, 20, 100, false)]
    [InlineData(7, 20, 100, true)]
    [InlineData(7, 100, 5, true)]
    [InlineData(7, 100, 35, false)]
    public void Who_stays_on_a_page_hears_there_what_the_month_will_cost_him(int day, float health, float joy, bool isTold)
    {
        var data = game.Context.DynamicData;
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        (data.Health.MaxValue, data.Joy.MaxValue, data.Joy.Expenses.Value, data.Joy.LastChance) = (100, 100, -10, false);
        (data.Health.Value.Value, data.Joy.Value.Value, data.Cycle.CurrentDate) = (health, joy, new(2030, 4, day));
        game.Context.Services.WorkScreen.Show();
        game.World.Run(1);
        game.World.Strike(Key.Escape);
        game.World.Run(1);
        Warnings.UpdateDangerousWarnings().Forget();
        game.World.Run(0.5);
        Assert.Equal(isTold, Dialog.IsViewActive);
    }

    [Theory]
    [InlineData(7, 0, false, false)]
    [InlineData(8, 2, true, true)]
    [InlineData(8, 3, true, false)]
    [InlineData(8, 2, true, false, true)]
    public void A_job_is_the_time_for_a_course_until_that_is_begun(int job, int learned, bool isHandled, bool isTold, bool isBegun = false)
    {
        var (work, data) = (game.Context.DynamicData.Work, game.Context.StaticData);
        data.GeneralSettings.education_advice["cook"] = 3;
        game.Fill(data.Education.Repository, """[{"ID": "soups", "Level": 3, "Title": "edu.3.title"}]""");
        (work.Current, work.Level, game.Context.DynamicData.Education.CompletedLevel) = (new() { ID = "cook", Level = job }, job, learned);
        if (isBegun)
            game.Context.Services.Education.StartEducation(data.Education.Repository.List[0]);
        var advice = Warnings.TryShowEducationForWorkWarning();
        game.World.Run(0.5);
        Assert.Equal(isTold, Dialog.IsViewActive);
        if (isTold)
            game.World.Tap("ConfirmDialogView/Buttons");
        game.World.Run(0.5);
        Assert.True(advice is { IsCompletedSuccessfully: true, Result: var answer } && answer == isHandled);
        Assert.Equal(isHandled ? ["cook"] : [], work.EducationAdviceCompleteForWork);

        // It has been said, so the warning of old age isn't held up by it.
        game.Context.DynamicData.Warnings.NeedShowAgeDeathSoon = true;
        Warnings.Update().Forget();
        Assert.True(game.Context.DynamicData.Warnings.AgeDeathSoonShowed);
    }

    [Fact]
    public void Who_closes_the_advice_finds_it_at_the_door_to_school_until_his_next_job()
    {
        var (work, data) = (game.Context.DynamicData.Work, game.Context.StaticData);
        data.GeneralSettings.education_advice["cook"] = 3;
        game.Fill(data.Education.Repository, """[{"ID": "soups", "Level": 3, "Title": "edu.3.title"}]""");
        data.GeneralSettings.education_advice["chef"] = 3;
        foreach (var (job, isTold) in new[] { ("cook", true), ("cook", false), ("chef", true) })
        {
            (work.Current, work.Level) = (new() { ID = job, Level = 8 }, 8);
            Warnings.TryShowEducationForWorkWarning().Forget();
            game.World.Run(0.5);
            Assert.Equal(isTold, Dialog.IsViewActive);
            game.World.Strike(Key.Escape);
            game.World.Run(0.5);
            Assert.False(Dialog.IsViewActive);
            Assert.True(Warnings.IsSchoolAdvised);
        }

        Assert.Empty(work.EducationAdviceCompleteForWork);
        game.Context.Services.Education.StartEducation(data.Education.Repository.List[0]);
        Assert.False(Warnings.IsSchoolAdvised);
    }

    [Theory]
    [InlineData(200, true)]
    [InlineData(100, false)]
    public void Nobody_is_sent_to_school_who_cannot_finish_it(int daysLeft, bool isTold)
    {
        var (work, data) = (game.Context.DynamicData.Work, game.Context.StaticData);
        data.GeneralSettings.education_advice["cook"] = 2;
        game.Fill(data.Education.Repository, """[{"ID": "tea", "Level": 1, "Duration": 3}, {"ID": "soups", "Level": 2, "Duration": 2}]""");
        (work.Current, work.Level) = (new() { ID = "cook", Level = 8 }, 8);
        game.Context.DynamicData.PlayerInfo.LifeTimeLeft = TimeSpan.FromDays(daysLeft);
        Warnings.TryShowEducationForWorkWarning().Forget();
        game.World.Run(0.5);
        Assert.Equal(isTold, Dialog.IsViewActive);
    }

    /// <summary>The player has stood on the main screen for so long.</summary>
    private Task<bool> Check(double afterSeconds = 3)
    {
        game.World.Run(afterSeconds);
        game.Context.DynamicData.UI.CurrentOpenViewCell.Value = TovlinViewType.MainScreenView;
        var check = Warnings.UpdateDangerousWarnings();
        game.World.Run(0.5);
        return check;
    }

    private void Own(PropertyType kind, int level, float monthly) =>
        game.Context.DynamicData.Environment[kind].Current =
            new(new HomeEnvironmentPrototype { ID = $"{kind}", Type = kind, Level = level, Monthly = monthly });
}
