using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Ui.Dialogs;

public class ChapterTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_chapter_is_told_by_its_name_and_the_player_goes_on(bool isKey)
    {
        using var game = new WholeGame().UntilReady();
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
}
