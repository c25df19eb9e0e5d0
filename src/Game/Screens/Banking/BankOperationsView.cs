using System.Text;

namespace Tovlin.Screens.Banking;

/// <summary>Shows how a month changes money, health and joy.</summary>
public sealed class BankOperationsView : Component
{
    public ExpensiveColumn Money = null!;
    public ExpensiveColumn Joy = null!;
    public ExpensiveColumn Health = null!;

    /// <summary>Income from businesses. The player collects it himself, so it varies and isn't part of the sum.</summary>
    public Label Tills = null!;

    // Not used: each column has its own boxes.
    public PanelLook? PositiveBgSprite { get; set; }

    public PanelLook? NegativeBgSprite { get; set; }

    public Color PositiveTextColor { get; set; }

    public Color NegativeTextColor { get; set; }
}

/// <summary>A column for money, joy or health: the sum and its parts.</summary>
public sealed class ExpensiveColumn : Component
{
    public Label Total = null!;

    /// <summary>The panel behind the sum.</summary>
    public Panel TotalBg = null!;
    public SceneObject IncomeTitle = null!;
    public Label Income = null!;
    public SceneObject ExpenseTitle = null!;
    public Label Expense = null!;

    /// <summary>What each line of the income is for. <see cref="ExpenseNames"/> has the same for the expenses.</summary>
    public Label? IncomeNames;
    public Label? ExpenseNames;

    public PanelLook PositiveBg { get; set; } = null!;

    public PanelLook NegativeBg { get; set; } = null!;

    /// <summary>Fills the column. Income or expenses without lines are hidden, together with their title.</summary>
    public void Fill(string total, bool isPositive, StringBuilder income, StringBuilder expense)
    {
        Total.Text = total;
        TotalBg.Look = isPositive ? PositiveBg : NegativeBg;
        Show(Income, IncomeTitle, income);
        Show(Expense, ExpenseTitle, expense);
    }

    public void Name(StringBuilder income, StringBuilder expense)
    {
        IncomeNames?.Text = income.ToString().TrimEnd();
        ExpenseNames?.Text = expense.ToString().TrimEnd();
    }

    private static void Show(Label label, SceneObject title, StringBuilder lines)
    {
        label.Text = lines.ToString().TrimEnd();
        label.Object.SetActive(lines.Length > 0);
        title.SetActive(lines.Length > 0);
    }
}
