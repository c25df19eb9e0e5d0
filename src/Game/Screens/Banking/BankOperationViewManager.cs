/*
 * Builds the three columns of the monthly overview: money, joy and health. Fill goes through the
 * kinds of property once, and Add sorts each amount by its sign into income or expenses, as one
 * line of figures and one line with the name. The finished text is then copied into the view's
 * columns. The money total is summed here, while the totals for joy and health come from the
 * game's data. The builders are new on each call, so nothing carries over between fills.
 */
using System.Text;

namespace Tovlin.Screens.Banking;

/// <summary>Lists what each part of the hero's life brings and costs in a month.</summary>
public sealed class BankOperationViewManager(GameApi api, Context context)
{
    /// <summary>
    /// The order here is the order of the lines in each column. The second value is the name of the
    /// sprite, which can differ from the type, as with Business and "Exchange".
    /// </summary>
    private static readonly (PropertyType Type, string Icon)[] Rows =
    [
        (PropertyType.Work, "Work"),
        (PropertyType.Clothes, "Clothes"),
        (PropertyType.Education, "Education"),
        (PropertyType.Food, "Food"),
        (PropertyType.Home, "Home"),
        (PropertyType.Relations, "Relations"),
        (PropertyType.Transport, "Transport"),
        (PropertyType.Business, "Exchange"),
    ];

    public void Fill(BankOperationsView view)
    {
        var (money, joy, health) = new ExpenseData(new(), new(), new());
        var services = context.Services;
        foreach (var (type, icon) in Rows)
        {
            // The amount carries its sign: above zero it is income, below zero an expense.
            var amount = api.GetExpensive(type);
            var name = Text(type == PropertyType.Business ? "ui.expenses.business" : services.Properies.GetPropertyName(type));
            money.Total += amount;
            Add(view, money, amount, icon, name);
            // A type without a bonus gives 0, which Add skips, so it gets no line.
            Add(view, health, context.DynamicData.Health.AdditionalBonus.GetValueOrDefault(type), icon, name);
            Add(view, joy, context.DynamicData.Joy.AdditionalBonus.GetValueOrDefault(type), icon, name);
        }

        // Income from bought offers belongs to none of the types above.
        var offers = api.IncomeOffers.Income;
        money.Total += offers;
        Add(view, money, offers, "Shop", Text("ui.expenses.offers"));

        // Must follow the offers, because the column receives a copy of the text and later lines
        // wouldn't appear in it.
        FillColumn(view.Money, money, "Money");
        FillVital(view, view.Health, health, context.DynamicData.Health, "Health", WordsFor(services.Health.GetReason()));
        FillVital(view, view.Joy, joy, context.DynamicData.Joy, "Joy", WordsFor(services.Joy.GetReason()));
        FillBusinessIncome(view, services.Business.TotalIncome());

        // Turns the service's reason into a text key and passes the hero's age to the text.
        string WordsFor(string reason) => Text($"ui.bank.month.{reason}", context.DynamicData.PlayerInfo.Age);
    }

    /// <summary>Fills the column for health or joy. Its last line is the change that comes with time, with the reason for it.</summary>
    private static void FillVital(
        BankOperationsView view, ExpensiveColumn column, ExpenseInfo info, VitalDynamic vital, string icon, string reason)
    {
        // Taken from the game's data. Add only writes lines and never touches a total.
        info.Total = vital.Expenses.Value;
        // Placed among the expenses whatever its sign. Line still picks the sign and colour from
        // the value itself.
        info.Expense.AppendLine(Line(view, vital.Rate, "clock"));
        info.ExpenseNames.AppendLine(reason);
        FillColumn(column, info, icon);
    }

    private static void FillBusinessIncome(BankOperationsView view, float income)
    {
        // Without business income the label is hidden. This income isn't added to the money total
        // above.
        view.Tills.Object.SetActive(income > 0);
        view.Tills.Text = Text("ui.bank.month.tills", $"+{income.ToReadableString()}".ColoredTag(view.PositiveTextColor.ToHex()));
    }

    private static void FillColumn(ExpensiveColumn column, ExpenseInfo info, string icon)
    {
        column.Fill($"{Sign(info.Total)}{Picture(icon)}{Amount(info.Total)}", info.Total >= 0, info.Income, info.Expense);
        column.Name(info.IncomeNames, info.ExpenseNames);
    }

    private static void Add(BankOperationsView view, ExpenseInfo info, float value, string icon, string name)
    {
        if (value == 0)
            return;
        // Picks the figures and the names as a pair. Both must get exactly one line per entry, or
        // the names would stand beside the wrong amounts.
        var (lines, names) = value > 0 ? (info.Income, info.IncomeNames) : (info.Expense, info.ExpenseNames);
        lines.AppendLine(Line(view, value, icon));
        names.AppendLine(name);
    }

    private static string Line(BankOperationsView view, float value, string icon)
    {
        // The tag below writes its own number sign, so a leading one is removed. Only six hex
        // digits are kept, which drops an alpha part if there is one.
        var color = (Rounded(value) > 0 ? view.PositiveTextColor : view.NegativeTextColor).ToHex().TrimStart('#')[..6];
        return $"<#{color}>{Sign(value)}</color> {Picture(icon)} <#{color}>{Amount(value)}</color> ";
    }

    private static string Picture(string icon) => $"<sprite name=\"{icon}\">";

    private static string Sign(float value) => Rounded(value) > 0 ? "+" : "-";

    /// <summary>
    /// The sign is written separately, so only the size is shown here: -3.26 becomes 3.3 after a
    /// minus.
    /// </summary>
    private static string Amount(float value) => Math.Abs(Rounded(value)).ToReadableString(whole: false);

    /// <summary>
    /// Sign, colour and amount all use this one rounding, so they agree with each other: 0.04
    /// counts as 0 for each. Exact halves go to the even digit, so 0.25 gives 0.2.
    /// </summary>
    private static double Rounded(float value) => Math.Round((double)value, 1);

    private sealed record ExpenseData(ExpenseInfo Money, ExpenseInfo Joy, ExpenseInfo Health);

    /// <summary>
    /// A class with a changeable total, so Fill, Add and FillVital all work on the same object.
    /// </summary>
    private sealed class ExpenseInfo
    {
        public float Total;
        public StringBuilder Income { get; } = new();
        public StringBuilder Expense { get; } = new();
        public StringBuilder IncomeNames { get; } = new();
        public StringBuilder ExpenseNames { get; } = new();
    }
}
