using System.Text;

namespace Tovlin.Screens.Main;

/// <summary>Says where the money comes from and where it goes: what a tap on the monthly income shows.</summary>
public sealed class IncomeBreakdown(Context context)
{
    private const string Gain = "#32A10C";
    private const string Loss = "#F01E47";

    private readonly DynamicData _data = context.DynamicData;

    /// <summary>For a life in which money comes by itself: what is left of a month, what it brings and what it takes.</summary>
    public void ShowMonth(SceneObject place)
    {
        var salary = _data.Work.ModifiedSalary;
        var business = _data.Business.AutoIncome;
        var offers = context.Api.IncomeOffers.Income;
        var expenses = context.Services.Income.GetCurrentExpenses();
        var income = offers + salary + business;

        var gains = new StringBuilder();
        AddLine(gains, "ui.expenses.salary", salary, "Work");
        AddLine(gains, "ui.expenses.business", business, "Exchange");
        if (business <= 0)
            gains.Insert(gains.Length - 1, $", {Text("ui.expenses.manager_required")}");
        if (offers > 0)
            AddLine(gains, "ui.expenses.offers", offers, "Shop");
        AddLine(gains, "ui.expenses.total_income", income);

        var losses = new StringBuilder();
        if (expenses > 0)
        {
            var paid = context.Services.Income.GetCurrentExpensesString().Split('\n').Where(line => !line.Contains(">-0<"));
            losses.AppendJoin('\n', paid);
            AddLine(losses, "ui.expenses.total_expenses", -expenses);
        }

        Show(place, income - expenses, gains, losses);
    }

    /// <summary>What the months would be like with a thing that takes the place of another of its kind.</summary>
    public void ShowMonthWith(SceneObject place, BaseElementPrototype thing, double monthly)
    {
        var income = (double)_data.Work.ModifiedSalary + _data.Business.AutoIncome + context.Api.IncomeOffers.Income;
        var others = context.Services.Income.GetCurrentExpenses() - context.Services.Properies.GetPropertyExpenses(thing.Type);
        var (gains, losses) = (new StringBuilder(), new StringBuilder());
        AddLine(gains, "ui.expenses.total_income", income);
        AddLine(losses, thing.Title, -monthly, $"{thing.Type}");
        if (others > 0)
            AddLine(losses, "ui.expenses.others", -others);
        Show(place, income - monthly - others, gains, losses);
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

    private static void AddLine(StringBuilder lines, string name, double amount, string picture = "") =>
        lines.Append($"{(picture.Length > 0 ? picture.SpriteTag() + " " : "")}{Line(name, amount, amount < 0 ? Loss : Gain)}\n");

    private static string Line(string name, double amount, string color) =>
        $"{Text(name)} <color={color}>{(amount < 0 ? "" : "+")}{amount.ToReadableString()}</color>";

    /// <summary>As the bank does.</summary>
    private static void Show(SceneObject place, double left, StringBuilder gains, StringBuilder losses)
    {
        var column = World.Current.Views.Create("banking/MonthColumn", place).Get<ExpensiveColumn>()!;
        column.Expense.Kind = HouseStyle.Amount;
        column.Fill(Line("ui.expenses.total", left, "#FFFFFF"), left >= 0, gains, losses);
    }
}
