using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tovlin.Screens.Main;

/// <summary>Says where the money comes from and where it goes: what a tap on the monthly income shows.</summary>
public sealed partial class IncomeBreakdown(Context context)
{
    private const string Rule = "____________________\n";
    private const string Gain = "#32A10C";
    private const string Loss = "#F01E47";

    private readonly DynamicData _data = context.DynamicData;

    /// <summary>For a life in which money comes by itself: what goes out, what comes in, and what is left.</summary>
    public string OfTheMonth()
    {
        var salary = _data.Work.ModifiedSalary;
        var business = _data.Business.AutoIncome;
        var offers = context.Api.IncomeOffers.Income;
        var expenses = context.Services.Income.GetCurrentExpenses();
        var income = offers + salary + business;
        var total = income - expenses;

        var text = new StringBuilder(context.Services.Income.GetCurrentExpensesString()).Append(Rule);
        text.Append($"{Heading("ui.expenses.total_expenses")} <color={Loss}>-{expenses}</color>\n\n\n");
        text.Append($"{Heading("ui.expenses.salary")} <sprite name=Work>: {Gained(salary)}\n");
        text.Append($"{Text("ui.expenses.business")} <sprite name=Exchange>: {Gained(business)}");
        text.Append(business > 0 ? "\n" : $", {Text("ui.expenses.manager_required")}\n");
        if (offers > 0)
            text.Append($"{Text("ui.expenses.offers")} <sprite name=Shop>: {Gained(offers)}\n");
        text.Append($"{Rule}{Heading("ui.expenses.total_income")} {Gained(income)}\n\n\n{Rule}");
        text.Append($"{Text("ui.expenses.total")} <sprite name=Wallet>: ");
        return text.Append(total > 0 ? $"{Gained(total)}\n" : $"<color={Loss}>{total}</color>\n").ToString();
    }

    /// <summary>The month as a card: each sum short, with the picture and the name of what it is for.</summary>
    public void ShowMonth(SceneObject place)
    {
        var parts = WholeSum().Replace(OfTheMonth(), sum => double.Parse(sum.Value, CultureInfo.InvariantCulture).ToReadableString())
            .Split(Rule);
        var (costs, spentAndGained, earned, left) = (parts[0], parts[1].Split("\n\n\n"), parts[2], parts[3]);
        costs = Cost().Replace(costs, cost => $"{cost.Value} {NameOf(cost.Groups[1].Value)}");
        var gains = PictureBehind().Replace(spentAndGained[1], "$2 $1");
        if (_data.Business.ActiveBusinesses.Count == 0)
            gains = Businesses().Replace(gains, "");
        var column = World.Current.Views.Create("banking/MonthColumn", place).Get<ExpensiveColumn>()!;
        column.IncomeTitle.Get<Label>()!.Text = earned.Trim();
        column.ExpenseTitle.Get<Label>()!.Text = spentAndGained[0].Trim();
        column.Fill(Colour().Replace(left.Trim(), ""), !left.Contains(Loss, StringComparison.Ordinal), new(gains), new(costs));
    }

    /// <summary>What the months would be like with a thing that takes the place of another of its kind.</summary>
    public void ShowMonthWith(SceneObject place, BaseElementPrototype thing, double monthly)
    {
        var others = context.Services.Income.GetCurrentExpenses() - context.Services.Properies.GetPropertyExpenses(thing.Type);
        var losses = new StringBuilder();
        AddLine(losses, thing.Title, -monthly, $"{thing.Type}");
        if (others > 0)
            AddLine(losses, "ui.expenses.others", -others, "Wallet");
        Show(place, monthly + others, ListIncomes(), losses);
    }

    /// <summary>For a life in which every tap pays.</summary>
    public string OfTaps()
    {
        var work = _data.Work;
        var business = _data.Business;
        var hasManager = business.GlobalManagerState != BusinessContainer.EGlobalManagerState.None;
        var auto = _data.Modifiers.Have(ModifierType.AutoTap) ? work.ModifiedSalary * context.StaticData.GeneralSettings.AutoTapRatio : 0;
        var boost = Math.Clamp(_data.Modifiers.Sum(ModifierType.SalaryX2, 1), 1, 100);
        var tap = _data.Modifiers.Have(ModifierType.SalaryX2) ? work.Salary * boost : work.Salary;

        var text = new StringBuilder($"{Text("ui.income.title")}\n\n");
        Source("Money", "ui.income.tap_income", work.ModifiedSalary, "ui.income.per_tap");
        Source("AutoTap", "ui.income.auto_tap", auto, "ui.income.per_second");
        Source("Exchange", "ui.income.business_income", business.AutomatedIncome, "ui.income.per_month", hasColon: false);
        Source("ManagersVip", "ui.income.business_goddess", hasManager ? business.GoddessIncome - business.AutomatedIncome : 0,
            "ui.income.per_month", hasColon: false);
        text.Length--;
        text.Append($"<size=80%><color=#808080>{Text("ui.income.business_goddess_description")}</color></size>\n\n");
        text.Append($"<sprite name=Wallet> <b>{Text("ui.income.total")}</b>\n\n");
        Total("ui.income.total_per_tap", tap);
        Total("ui.income.total_per_second", auto);
        Total("ui.income.total_per_month", hasManager ? business.Income : business.AutoIncome);
        return text.ToString();

        void Source(string picture, string name, float amount, string per, bool hasColon = true) => text.Append(
            $"<sprite name={picture}> {(hasColon ? Heading(name) : Text(name))}\n<color={Gain}>+{amount:F0}</color> / {Text(per)}\n\n");

        void Total(string name, float amount) => text.Append($"{Heading(name)} <color={Gain}>+{amount:F0}</color>\n");
    }

    [GeneratedRegex(@"(?<=>[+-]?)[\d.]+(E\+\d+)?(?=</color>)")]
    private static partial Regex WholeSum();

    [GeneratedRegex(@"<sprite name=(\w+)>")]
    private static partial Regex Cost();

    [GeneratedRegex(@"^(.+?) (<sprite name=\w+>):", RegexOptions.Multiline)]
    private static partial Regex PictureBehind();

    [GeneratedRegex("^<sprite name=Exchange>.*\n", RegexOptions.Multiline)]
    private static partial Regex Businesses();

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex Colour();

    private string NameOf(string kind) => Text(context.Services.Properies.GetPropertyName(Enum.Parse<PropertyType>(kind)));

    private static string Gained(float amount) => $"<color={Gain}>+{amount}</color>";

    private static void AddLine(StringBuilder lines, string name, double amount, string picture) =>
        lines.Append($"{picture.SpriteTag()} {Line(name, amount, amount < 0 ? Loss : Gain)}\n");

    private static string Line(string name, double amount, string color) =>
        $"{Text(name)} <color={color}>{(amount < 0 ? "" : "+")}{amount.ToReadableString()}</color>";

    /// <summary>In the form that the bank has for it.</summary>
    private void Show(SceneObject place, double expenses, StringBuilder incomes, StringBuilder losses)
    {
        var column = World.Current.Views.Create("banking/MonthColumn", place).Get<ExpensiveColumn>()!;
        var income = _data.Income.Income;
        column.IncomeTitle.Get<Label>()!.Text = Line("ui.expenses.total_income", income, Gain);
        column.ExpenseTitle.Get<Label>()!.Text = Line("ui.expenses.total_expenses", -expenses, Loss);
        column.Fill(Line("ui.expenses.total", income - expenses, "#FFFFFF"), income >= expenses, incomes, losses);
    }

    private StringBuilder ListIncomes()
    {
        var lines = new StringBuilder();
        AddLine(lines, "ui.expenses.salary", _data.Work.ModifiedSalary, "Work");
        if (_data.Business.AutoIncome is > 0 and var business)
            AddLine(lines, "ui.expenses.business", business, "Exchange");
        if (context.Api.IncomeOffers.Income is > 0 and var offers)
            AddLine(lines, "ui.expenses.offers", offers, "Shop");
        return lines;
    }
}
