using System.Text;

namespace Tovlin.Screens.Banking;

/// <summary>What a month does to money, health and joy.</summary>
public sealed class BankOperationsView : Component
{
    public ExpensiveColumn Money = null!;
    public ExpensiveColumn Joy = null!;
    public ExpensiveColumn Health = null!;

    /// <summary>What his businesses bring besides, since that is collected and never the same.</summary>
    public Label Tills = null!;

    // Boxes for a sum. The columns bring their own.
    public PanelLook? PositiveBgSprite { get; set; }

    public PanelLook? NegativeBgSprite { get; set; }

    public Color PositiveTextColor { get; set; }

    public Color NegativeTextColor { get; set; }
}

/// <summary>One of them: the sum, and what it is made of.</summary>
public sealed class ExpensiveColumn : Component
{
    public Label Total = null!;

    /// <summary>The box round the sum.</summary>
    public Panel TotalBg = null!;
    public SceneObject IncomeTitle = null!;
    public Label Income = null!;
    public SceneObject ExpenseTitle = null!;
    public Label Expense = null!;

    /// <summary>Beside each line what it is for.</summary>
    public Label? IncomeNames;
    public Label? ExpenseNames;

    public PanelLook PositiveBg { get; set; } = null!;

    public PanelLook NegativeBg { get; set; } = null!;

    /// <summary>A part without lines is hidden with its title.</summary>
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
