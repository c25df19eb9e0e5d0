/*
 * Looks for texts that stay in the old language when it changes under an open page. Read opens a
 * page in one language, switches to German and collects the words of its labels; the test does
 * this from English and from German and compares. Words found only after the switch from English
 * are stale, and they are gathered over all pages before the test fails, so one run shows them
 * all.
 */
namespace Tovlin.Game.Tests.Screens;

/// <summary>The language is changed while a page is open.</summary>
public sealed class PageLanguageTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.End();

    [Fact]
    public void An_open_page_shows_the_same_texts_as_one_opened_in_the_new_language()
    {
        var services = game.Context.Services;
        services.Work.SetWorkRaw("1_7");
        services.Story.CompleteAllStories();
        game.World.Run(2);
        Action[] pages =
        [
            services.GarageScreen.Show, services.GymWindow.Show, services.BusinessScreen.Show, services.DailyTasksWindow.Show,
            services.AchievementNewWindow.Show, services.CollectionWindow.Show, services.BattlePassScreen.Show,
            services.AdCascadeWindow.Show, () => game.Api.Ui.ShowBank(), () => game.Api.Ui.ShowShop(IapShopLotType.None),
        ];
        List<string> stale = [];
        foreach (var open in pages)
        {
            var changed = Read(open, openedIn: "en");
            // Except compares sets, so the order and the number of equal labels don't matter.
            stale.AddRange(changed.Except(Read(open, openedIn: "de")));
        }

        Findings.AssertNone(stale);
    }

    /// <summary>Returns the texts of a page in German, without numbers, because these change with time.</summary>
    private List<string> Read(Action open, string openedIn)
    {
        var localization = game.Context.Services.Localization;
        localization.ChangeLanguage(openedIn);
        open();
        game.World.Run(1);
        localization.ChangeLanguage("de");
        game.World.Run(1.1);
        var page = game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value!;
        // Without this check a page that fails to open would have the main screen compared with
        // itself, and pass.
        Assert.False(page is MainScreenView, $"{open.Target} has not opened");
        var words = page.Object.GetAllInChildren<Label>().Select(label => string.Concat(label.Text.Where(char.IsLetter))).ToList();
        // The page is hidden again so that the next one opens from the main screen.
        game.Api.Ui.Hide(page.Type);
        game.World.Run(1);
        return words;
    }
}
