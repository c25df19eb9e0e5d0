/*
 * Opens a yes-or-no question over a complete game, presses one of its buttons and checks what is
 * left. Both callbacks append to one string, so a second report would give "yesyes" and fail, as
 * would a window still open.
 */
namespace Tovlin.Game.Tests.Unopened;

public sealed class AcceptWindowTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.End();

    [Theory]
    [InlineData("SubmitButton", "yes")]
    [InlineData("CancelButton", "no")]
    public void The_question_reports_the_answer_once_and_closes(string button, string expected)
    {
        var answers = "";
        var question = new AcceptWindowViewData("Soup?", "It is warm.", () => answers += "yes", () => answers += "no");
        game.Api.Ui.Show(TovlinViewType.AcceptWindowView, question).Forget();
        game.Press($"AcceptWindowView/{button}");

        Assert.Equal((expected, true), (answers, game.Api.Ui.IsMainScreen));
    }
}
