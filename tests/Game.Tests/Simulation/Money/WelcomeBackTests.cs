/*
 * Runs the whole game twice on one save folder to check the window that pays for a night's
 * absence. The first run takes a job and saves; the second starts with its clock nine hours later
 * and waits for the window. Close then ends the window in the way the test case names, and the
 * gain in money is compared with the expected pay. A separate test opens the window by hand while
 * the question about quitting is up.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Simulation.Money;

/// <summary>Closes the game for a night, and takes the money that it pays for this time in the morning.</summary>
public sealed class WelcomeBackTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("tovlin-welcome-");

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData("ClaimButton", 1)]
    [InlineData("CloseButton", 1)]
    [InlineData("AdButton", 2)]
    [InlineData("the key", 1)]
    [InlineData("its service", 1)]
    [InlineData("everything being cleared", 1)]
    public void The_pay_for_an_absence_comes_once_however_the_window_closes(string way, int times)
    {
        DateTime evening;
        // The first game must be disposed before the second one opens the same folder, so only the
        // evening's time is carried out of the block.
        using (var first = new WholeGame(folder.FullName).UntilReady())
        {
            first.Context.Services.Work.SetWorkRaw("3_2");
            first.World.Run(0.5);
            first.Api.HardSave();
            first.World.Run(0.5);
            evening = first.Clock.UtcNow;
        }

        using var game = new WholeGame(folder.FullName, new(evening.AddHours(9)));
        game.World.WaitFor(() => Exists(game) && game.Api.Ui.Current == TovlinViewType.OfflineIncomeDialogView, 20, "the welcome");
        game.World.Run(1);
        // Read while the window is still open, because the pay is granted on closing and must lie
        // wholly in the difference measured below.
        var before = game.Context.DynamicData.Currency.Money.Value;
        // Nine hours are 32400 seconds, and 32400 * 0.0002 = 6.48 salaries, rounded up. The advert
        // doubles this.
        var income = Math.Ceiling(9 * 3600 * 0.0002 * game.Context.DynamicData.Work.Salary);
        Close(game, way);

        // The daily reward may open next, so the test doesn't wait for the main screen.
        game.World.WaitFor(() => !game.Context.Services.OfflineIncomeDialog.IsViewActive, 10, "the end of the welcome");

        // The life goes on meanwhile, but a few days bring less than a tenth of a night.
        game.World.Run(2);
        // The lower bound fails if the pay is missing. The upper one leaves a fifth of a night for
        // wages earned meanwhile, so a second payment would exceed it.
        Assert.InRange(game.Context.DynamicData.Currency.Money.Value - before, income * times, income * (times + 0.2));
        Assert.Equal(TimeSpan.Zero, game.Context.DynamicData.Lifecycle.TotalLocalOfflineInterval);
    }

    [Fact]
    public void The_window_with_the_pay_for_an_absence_works_after_the_question_about_quitting()
    {
        var game = new WholeGame().UntilReady();
        game.World.Run(1);
        game.World.Strike(Key.Escape);
        game.World.Run(0.5);
        game.Context.Services.OfflineIncomeDialog.Show(new() { OfflineIncome = 5 });
        game.World.Run(1);

        game.TapWords(Text("exit_alert_cancel_button_title"));
        game.World.Tap("OfflineIncomeDialogView/ClaimButton");
        game.End();
    }

    /// <summary>
    /// The static context is tested first, so the game's own context isn't touched before the
    /// application has been built.
    /// </summary>
    private static bool Exists(WholeGame game) => Tovlin.App.ApplicationRoot.Context is not null && game.Context.Api?.Ui is not null;

    private static void Close(WholeGame game, string way)
    {
        switch (way)
        {
            case "the key":
                game.World.Strike(Key.Escape);
                break;
            case "its service":
                game.Context.Services.OfflineIncomeDialog.Hide();
                break;
            case "everything being cleared":
                game.Context.Services.OfflineIncomeDialog.ForceHide();
                break;
            // Any other way is taken as the name of a button in the window, so a test case for a
            // further plain button needs no new branch here.
            default:
                game.World.Tap("OfflineIncomeDialogView/" + way);
                if (way != "AdButton")
                    break;
                game.World.Tap("AdTicketsDialogView/AdButton");
                game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.PracticeAdvertView, 5, "the advert");
                game.World.Run(6);
                game.World.Tap("PracticeAdvertView/Done");
                break;
        }
    }
}
