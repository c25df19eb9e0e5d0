using System.Text.RegularExpressions;

namespace Tovlin.Game.Tests.Screens.Main;

public sealed class IncomeBreakdownTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1200.5, 0, "", "You earn +1.2k", "Salary +1k", "Bonuses +200", "Managers’ bonus none at work yet", "You spend -11",
        "Food -11", "Left over +1.2k")]
    [InlineData(0, 2, "income_1", "You earn +22", "Salary +0", "Managers’ bonus +2", "Other income +20", "You spend -11", "Food -11",
        "Left over +11")]
    [InlineData(11, 0, "", "You earn +11", "Salary +11", "Managers’ bonus none at work yet", "You spend -11", "Food -11", "Left over +0")]
    public void A_tap_on_the_income_shows_the_sums_of_the_month(
        float salary, float business, string offer, params string[] drawn)
    {
        var (data, services) = (game.Context.DynamicData, game.Context.Services);
        services.Environment.ChangeProperty(PropertyType.Food, "food_2");
        if (offer.Length > 0)
            game.Api.IncomeOffers.Add(offer);
        (data.Work.ModifiedSalary, data.Work.Salary, data.Business.AutoIncome) = (salary, Math.Min(salary, 1000), business);

        data.MainScreen.View!.TopBar.IncomeButton.Button.Press();
        game.World.Run(1);
        var view = game.World.Registry.FindAll<ConfirmDialogView>().Single();

        var card = view.Scene.GetAllInChildren<MonthCard>().Single();
        var lines = card.Lines.Active.Select(cell => cell.Get<MonthLine>()!)
            .Select(line => $"{Plain(line.Words.Text)} {Plain(line.Sum.Text)}");
        Assert.Equal(drawn, lines.Append(Plain(card.Total.Text)));
        Assert.False(view.Info.Object.IsActive);
    }

    private static string Plain(string text) => Regex.Replace(text, "<[^>]*> ?", "").Trim();
}
