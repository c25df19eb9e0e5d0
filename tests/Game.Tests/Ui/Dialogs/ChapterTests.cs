/*
 * Checks the dialog that announces a new chapter of work, and the tab at which the page of jobs
 * opens when an older car keeps the next chapter locked.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Ui.Dialogs;

public class ChapterTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_dialog_names_the_new_chapter_and_can_be_closed(bool isKey)
    {
        using var game = new WholeGame().UntilReady();
        // The reward is not awaited, because the test has to run the world and close the dialog
        // itself.
        game.Api.Work.AddNewCategoryReward(WorkCategory.Journal).Forget();
        var dialog = game.Context.Services.ChapterCongratulationDialog;
        game.World.WaitFor(() => dialog.IsViewActive, 2, "the dialog");
        game.World.Run(1);
        Assert.Equal("The Farthing Post", game.World.Root.Find("ChapterCongratulationDialogView/Chapter")!.Get<Label>()!.Text);

        if (isKey)
            game.World.Strike(Key.Escape);
        else
            game.World.Tap("ChapterCongratulationDialogView/Close");
        game.World.WaitFor(() => !dialog.IsViewActive, 1, "its end");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_page_of_jobs_opens_at_the_next_job_even_if_its_chapter_is_locked_by_an_older_car()
    {
        using var game = new WholeGame().UntilReady();
        var (services, tables) = (game.Context.Services, game.Context.StaticData);
        // The last job of the workshop is taken, so the next job belongs to the following chapter.
        var work = tables.Work.Repository.List.FindLast(work => work.Category == WorkCategory.Workshop)!;
        services.Work.SetWorkRaw(work.ID);
        game.Context.DynamicData.Currency.Money.Set(1e6);
        // The money has to be set before the purchase. The car matches the level of the current
        // job, which leaves the next chapter locked.
        game.Api.Garage.Buy(tables.Garage.Repository.List.Find(car => car.WorkLevel == work.Level)!);
        services.WorkScreen.Show();
        game.World.Run(2);
        var tab = game.World.Registry.Find<WorkScreenWindowView>()!.Tabs.Active[2].Get<WorkTabView>()!;
        // The third tab must be both selected and locked: the lock may not send the page back to
        // an earlier chapter.
        Assert.Equal((true, true), (tab.BgActive.ActiveSelf, tab.Lock.ActiveSelf));
    }
}
