/*
 * Puts the hero into a state of money, belongings, health or work and checks which warnings
 * WarningHub gives and what its tasks return. The warnings appear in the common confirm dialog, so
 * the tests watch Dialog and tap its buttons. The calls return tasks that may wait for the player;
 * a test keeps such a task, runs the world and looks at it only afterwards. Flags in the game's
 * data decide whether a warning is due and are checked as well.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Ui.Warnings;

public sealed class WarningHubTests : IDisposable
{
    private readonly FrameOfGame game = new FrameOfGame(hasScene: true).InEnglish();

    public WarningHubTests() => game.World.Root.Find("LoadingWindowView")!.SetActive(false);

    private WarningHub Warnings => game.Context.Services.Warnings;

    private ConfirmDialogService Dialog => game.Context.Services.ConfirmDialog;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The cases fit a limit of three levels above the average of the belongings, with 0 for none.
    /// Levels 1, 2 and 3 average 2, so level 5 is asked about; 1, 2 and 4 average 2.33, so it
    /// isn't. Whoever owns level 6 isn't asked even for level 20.
    /// </summary>
    [Theory]
    [InlineData("", 2, false)]
    [InlineData("", 3, true)]
    [InlineData("5", 8, true)]
    [InlineData("5", 7, false)]
    [InlineData("6", 20, false)]
    [InlineData("1 2 3", 5, true)]
    [InlineData("1 2 4", 5, false)]
    public void A_purchase_far_above_the_heros_belongings_must_be_confirmed(string owned, int level, bool isAsked)
    {
        PropertyType[] kinds = [PropertyType.Home, PropertyType.Food, PropertyType.Clothes];
        // Pairs the numbers in order with home, food and clothes and stops at the shorter list, so
        // "5" gives only a home. An empty text gives no entries, which int.Parse would fail on.
        foreach (var (text, kind) in owned.Split(' ', StringSplitOptions.RemoveEmptyEntries).Zip(kinds))
            Own(kind, int.Parse(text), 0);

        // The levels of partners mean something else than those of belongings, and don't count here.
        Own(PropertyType.Relations, 20, 0);
        Assert.Equal(isAsked, Warnings.IsBankruptAlert(new HomeEnvironmentPrototype { Level = level }));
    }

    [Theory]
    [InlineData(51, false)]
    [InlineData(50, true)]
    public void The_warning_about_money_comes_once_a_month(double money, bool isTold)
    {
        // A salary of 100 against monthly costs of 150 loses 50 a month. Money of 50 is used up by
        // then and brings the warning; 51 isn't.
        Own(PropertyType.Home, 1, 150);
        (game.Context.DynamicData.Work.Salary, game.Context.DynamicData.Currency.Money.Value) = (100, money);
        var flags = game.Context.DynamicData.Warnings;
        for (var purchase = 0; purchase < 2; purchase++)
        {
            // Set again for each purchase, so the second round stays quiet because the warning was
            // already shown this month, not because no check was asked for.
            flags.NeedCheckSoonBankrupt = true;
            var check = Warnings.UpdateDangerousWarnings();
            game.World.Run(0.5);
            Assert.Equal(isTold && purchase == 0, Dialog.IsViewActive);
            if (Dialog.IsViewActive)
                game.World.Tap("ConfirmDialogView/CloseButton");
            game.World.Run(0.5);
            // Testing for completion first keeps Result from blocking on an unfinished task.
            Assert.True(check is { IsCompletedSuccessfully: true, Result: false });
        }

        Assert.Equal(isTold, flags.SoonBankruptShowedInThisMonth);
    }

    /// <summary>
    /// The first button of the question refuses the purchase and the second one accepts it.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void A_question_waits_until_the_common_dialog_is_closed(int button, bool isBought)
    {
        Dialog.Show("Another", "question", "OK", null).Forget();
        var answer = Warnings.ShowBankruptTips();
        game.World.Run(1);
        Assert.False(answer.IsCompleted);
        game.World.Tap("ConfirmDialogView/Buttons");
        game.World.Run(1);
        // Fetched only after the first dialog has closed, so its buttons belong to the question
        // about the purchase.
        var view = (ConfirmDialogView)game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value!;
        game.World.Tap(view.Buttons[button].Object);
        game.World.Run(1);
        Assert.True(answer is { IsCompletedSuccessfully: true, Result: var yes } && yes == isBought);
    }

    [Fact]
    public void The_warning_about_health_comes_before_the_one_about_joy()
    {
        var (health, joy) = (game.Context.DynamicData.Health, game.Context.DynamicData.Joy);
        (health.IsWarning, health.LastLowPoint, joy.IsWarning, joy.LastLowPoint) = (true, 30, true, 30);
        foreach (var key in new[] { "character_stat_health_changed_50", "character_stat_joy_changed_25" })
        {
            // Still set in the second round, so the first call dealt with health alone. The same
            // low point of 30 gives the text for 50 with health and the one for 25 with joy.
            Assert.True(joy.IsWarning);
            Warnings.UpdateDangerousWarnings().Forget();
            game.World.Run(0.5);
            var view = (ConfirmDialogView)game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value!;
            Assert.Equal((Text("alert_title_warning"), Text(key)), (view.Title.Text, view.Info.Text));
            game.World.Tap("ConfirmDialogView/CloseButton");
            game.World.Run(0.5);
        }

        Assert.False(health.IsWarning || joy.IsWarning);
    }

    /// <summary>
    /// The advice starts between job levels 7 and 8. It is told if the completed level 2 is below
    /// the course's 3; with 3 completed or the course begun it counts as handled without a dialog.
    /// </summary>
    [Theory]
    [InlineData(7, 0, false, false)]
    [InlineData(8, 2, true, true)]
    [InlineData(8, 3, true, false)]
    [InlineData(8, 2, true, false, true)]
    public void The_advice_about_a_course_comes_with_its_job_unless_the_course_has_begun(
        int job, int learned, bool isHandled, bool isTold, bool isBegun = false)
    {
        var (work, data) = (game.Context.DynamicData.Work, game.Context.StaticData);
        // Ties the job "cook" to education level 3, the level of the course "soups" below.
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

        // The advice is settled, so it doesn't hold up the warning of old age.
        game.Context.DynamicData.Warnings.NeedShowAgeDeathSoon = true;
        Warnings.Update().Forget();
        // No World.Run comes before this, so Update must set the flag before it first waits.
        Assert.True(game.Context.DynamicData.Warnings.AgeDeathSoonShowed);
    }

    /// <summary>
    /// Replaces whatever the hero has of this kind; kinds that are not set here keep what the game
    /// started with.
    /// </summary>
    private void Own(PropertyType kind, int level, float monthly) =>
        game.Context.DynamicData.Environment[kind].Current =
            new(new HomeEnvironmentPrototype { ID = $"{kind}", Type = kind, Level = level, Monthly = monthly });
}
