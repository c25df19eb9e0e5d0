/*
 * Checks the summary of the month that opens from the income button, once as text and once as
 * bars. Each case sets salary, business income and perhaps an offer, opens the dialog and compares
 * both forms with the expected lines. The two are filled from the same sums but round differently,
 * so each has its own expected values.
 */
using System.Text.RegularExpressions;

namespace Tovlin.Game.Tests.Screens.Main;

public sealed class IncomeBreakdownTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Food costs 11 in each case. The first leaves 1200.5 - 11 = 1189.5, which the bars shorten to
    /// +1.2k; there the salary is split into a base of 1000 and bonuses of 200. The second has 2
    /// from business and 20 from the offer, so 22 - 11 = 11. In the third nothing is left, which
    /// the text writes as a red 0 and the bars as +0.
    /// </summary>
    [Theory]
    [InlineData(1200.5, 0, "", """
        You spend: <color=#F01E47>-11</color>


        Salary: <sprite name=Work>: <color=#32A10C>+1200.5</color>
        Managers’ bonus <sprite name=Exchange>: <color=#32A10C>+0</color>, none at work yet
        ____________________
        You earn: <color=#32A10C>+1200.5</color>


        ____________________
        Left over <sprite name=Wallet>: <color=#32A10C>+1189.5</color>

        """, "You earn +1.2k", "Salary +1k", "Bonuses +200", "Managers’ bonus none at work yet",
        "You spend -11", "Food -11", "Left over +1.2k")]
    [InlineData(0, 2, "income_1", """
        You spend: <color=#F01E47>-11</color>


        Salary: <sprite name=Work>: <color=#32A10C>+0</color>
        Managers’ bonus <sprite name=Exchange>: <color=#32A10C>+2</color>
        Other income <sprite name=Shop>: <color=#32A10C>+20</color>
        ____________________
        You earn: <color=#32A10C>+22</color>


        ____________________
        Left over <sprite name=Wallet>: <color=#32A10C>+11</color>

        """, "You earn +22", "Salary +0", "Managers’ bonus +2", "Other income +20", "You spend -11", "Food -11", "Left over +11")]
    [InlineData(11, 0, "", """
        You spend: <color=#F01E47>-11</color>


        Salary: <sprite name=Work>: <color=#32A10C>+11</color>
        Managers’ bonus <sprite name=Exchange>: <color=#32A10C>+0</color>, none at work yet
        ____________________
        You earn: <color=#32A10C>+11</color>


        ____________________
        Left over <sprite name=Wallet>: <color=#F01E47>0</color>

        """, "You earn +11", "Salary +11", "Managers’ bonus none at work yet", "You spend -11", "Food -11", "Left over +0")]
    public void A_tap_on_the_income_shows_the_sums_of_the_month_as_text_and_as_bars(
        float salary, float business, string offer, string text, params string[] drawn)
    {
        var (data, services) = (game.Context.DynamicData, game.Context.Services);
        services.Environment.ChangeProperty(PropertyType.Food, "food_2");
        if (offer.Length > 0)
            game.Api.IncomeOffers.Add(offer);
        (data.Work.ModifiedSalary, data.Work.Salary, data.Business.AutoIncome) = (salary, Math.Min(salary, 1000), business);

        data.MainScreen.View!.TopBar.IncomeButton.Button.Press();
        game.World.Run(1);
        var view = game.World.Registry.FindAll<ConfirmDialogView>().Single();
        var costs = services.Income.GetCurrentExpensesString();
        // The full text below is built with this same string, so a wrong list of costs would pass
        // there. This line checks it on its own.
        Assert.Contains("<sprite name=Food> <color=#F01E47>-11</color>\n", costs, StringComparison.Ordinal);
        Assert.Equal($"{costs}____________________\n{text}", view.Info.Text);

        var card = view.Scene.GetAllInChildren<MonthCard>().Single();
        var lines = card.Lines.Active.Select(cell => cell.Get<MonthLine>()!)
            .Select(line => $"{Plain(line.Words.Text)} {Plain(line.Sum.Text)}");
        // The total has a label of its own outside the lines, so it is added as the last entry to
        // match the order of the case.
        Assert.Equal(drawn, lines.Append(Plain(card.Total.Text)));
        // The text is filled in but stays hidden while the bars are shown.
        Assert.False(view.Info.Object.IsActive);
    }

    /// <summary>
    /// Removes each tag together with one space after it, so that a sprite leaves no gap:
    /// "&lt;sprite name=Food&gt; Food" becomes "Food", and "&lt;color=#32A10C&gt;+22&lt;/color&gt;"
    /// becomes "+22".
    /// </summary>
    private static string Plain(string text) => Regex.Replace(text, "<[^>]*> ?", "").Trim();
}
