using System.Text;

namespace Tovlin.Screens.Main;

/// <summary>Explains the monthly income: where the money comes from and where it goes. It opens after a tap on the income.</summary>
public sealed class IncomeBreakdown(Context context)
{
    private const string Rule = "____________________\n";
    private const string Green = "#32A10C";
    private const string Red = "#F01E47";
    private const string Soft = "#7C6A8E";

    private readonly DynamicData _data = context.DynamicData;

    /// <summary>Everything that a month brings. Income from businesses is listed even if it is zero, with the reason.</summary>
    private IEnumerable<Gain> Gains
    {
        get
        {
            yield return new("ui.expenses.salary", "Work", _data.Work.ModifiedSalary);
            var business = _data.Business.AutoIncome;
            yield return new("ui.expenses.business", "Exchange", business, business > 0 ? "" : "ui.expenses.manager_required");
            if (context.Api.IncomeOffers.Income is > 0 and var offers)
                yield return new("ui.expenses.offers", "Shop", offers);
        }
    }

    /// <summary>Opens the explanation in a dialog.</summary>
    public void Open()
    {
        var (title, text, drawing) = context.StaticData.Features.TapIncome
            ? ("", OfTaps(), (Action<SceneObject>?)null)
            : (Text("id_info_button"), OfTheMonth(), ShowMonth);
        context.Api.Ui.ShowConfirmRaw(title, text, lineSpacing: 10, drawing).Forget("explaining the month");
    }

    /// <summary>The explanation as a text, if money comes month by month: expenses, income and what is left.</summary>
    public string OfTheMonth()
    {
        var expenses = context.Services.Income.GetCurrentExpenses();
        var income = Gains.Sum(gain => gain.Amount);
        var total = income - expenses;

        var text = new StringBuilder(context.Services.Income.GetCurrentExpensesString()).Append(Rule);
        text.Append($"{Heading("ui.expenses.total_expenses")} <color={Red}>-{expenses}</color>\n\n\n");
        foreach (var (name, picture, amount, note) in Gains)
        {
            text.Append(picture == "Work" ? Heading(name) : Text(name));
            text.Append($" <sprite name={picture}>: <color={Green}>+{amount}</color>{(note.Length > 0 ? $", {Text(note)}" : "")}\n");
        }

        text.Append($"{Rule}{Heading("ui.expenses.total_income")} <color={Green}>+{income}</color>\n\n\n{Rule}");
        text.Append($"{Text("ui.expenses.total")} <sprite name=Wallet>: ");
        return text.Append(total > 0 ? $"<color={Green}>+{total}</color>\n" : $"<color={Red}>{total}</color>\n").ToString();
    }

    /// <summary>Draws the income and the expenses of a month as a card, with a line for each item.</summary>
    public void ShowMonth(SceneObject place) => Show(
        place,
        context.Services.Income.GetCurrentExpenses(),
        from cost in context.Services.Income.GetCosts()
        where cost.Amount > 0
        select new Gain(context.Services.Properies.GetPropertyName(cost.Type), $"{cost.Type}", -cost.Amount));

    /// <summary>Draws what a month would be like after a purchase. The new thing replaces the present one of its kind.</summary>
    public void ShowMonthWith(SceneObject place, BaseElementPrototype thing, double monthly)
    {
        var others = context.Services.Income.GetCurrentExpenses() - context.Services.Properies.GetPropertyExpenses(thing.Type);
        Gain[] costs = [new(thing.Title, $"{thing.Type}", (float)-monthly), new("ui.expenses.others", "Wallet", -others)];
        Show(place, monthly + others, costs.Where(cost => cost.Amount < 0));
    }

    /// <summary>The explanation as a text, if the player earns money with each tap.</summary>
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
            $"<sprite name={picture}> {(hasColon ? Heading(name) : Text(name))}\n<color={Green}>+{amount:F0}</color> / {Text(per)}\n\n");

        void Total(string name, float amount) => text.Append($"{Heading(name)} <color={Green}>+{amount:F0}</color>\n");
    }

    private static string Line(string name, double amount, string color) =>
        $"{Text(name)} <color={color}>{(amount < 0 ? "" : "+")}{amount.ToReadableString()}</color>";

    private void Show(SceneObject place, double expenses, IEnumerable<Gain> costs)
    {
        var card = World.Current.Views.Create("main/MonthCard", place).Get<MonthCard>()!;
        var income = Gains.Sum(gain => gain.Amount);
        var businessIncome = context.Services.Business.TotalIncome();
        card.Show(Line("ui.expenses.total", income - expenses, "#FFFFFF"), income >= expenses,
        [
            .. PartOf("ui.expenses.total_income", income, Gains.SelectMany(SplitBonus)),
            .. PartOf("ui.expenses.total_expenses", -expenses, costs),
            .. businessIncome > 0 ? BusinessLines(income - expenses, businessIncome) : [],
        ]);
    }

    /// <summary>
    /// The lines for business income that the player collects. It comes irregularly, so it is added after the monthly total.
    /// </summary>
    private static IEnumerable<(string Words, string Sum)> BusinessLines(double total, double businessIncome) =>
    [
        (Text("ui.expenses.tills").ColoredTag(Soft), Amount(businessIncome)),
        ($"<b>{Text("ui.expenses.together")}</b>", $"<b>{Amount(total + businessIncome)}</b>"),
    ];

    /// <summary>Splits the salary into two lines: the basic salary, which the job's card also shows, and the bonus.</summary>
    private IEnumerable<Gain> SplitBonus(Gain gain) => gain.Picture == "Work" && _data.Work.ModifiedSalary > _data.Work.Salary
        ? [gain with { Amount = _data.Work.Salary }, new("ui.expenses.bonus", "Gift", _data.Work.ModifiedSalary - _data.Work.Salary)]
        : [gain];

    /// <summary>A title with its lines. Empty if there are no lines.</summary>
    private static IEnumerable<(string Words, string Sum)> PartOf(string title, double sum, IEnumerable<Gain> lines)
    {
        var things = lines.Select(line => ($"{line.Picture.SpriteTag()} {Text(line.Name)}", SumOf(line))).ToList();
        return things.Count == 0 ? [] : things.Prepend((Text(title).ColoredTag(Soft), Amount(sum)));
    }

    private static string SumOf(Gain line) => line.Note.Length > 0 ? Text(line.Note) : Amount(line.Amount);

    private static string Amount(double amount) =>
        $"<color={(amount < 0 ? Red : Green)}>{(amount < 0 ? "" : "+")}{amount.ToReadableString()}</color>";

    /// <param name="Name">The key of its text.</param>
    /// <param name="Picture">The icon beside it.</param>
    /// <param name="Amount">Money per month.</param>
    /// <param name="Note">The key of a text that tells why the amount is zero. The card shows it in place of the sum.</param>
    private readonly record struct Gain(string Name, string Picture, float Amount, string Note = "");
}
