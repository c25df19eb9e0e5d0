namespace Tovlin.Simulation.Banking;

/// <summary>What a month does to money, health and joy.</summary>
public sealed class BankOperationsView : Component
{
    public ExpensiveColumn Money = null!;
    public ExpensiveColumn Joy = null!;
    public ExpensiveColumn Health = null!;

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

    public PanelLook PositiveBgSprite { get; set; } = null!;

    public PanelLook NegativeBgSprite { get; set; } = null!;
}
