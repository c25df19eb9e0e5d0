namespace Tovlin.Screens.Main;

/// <summary>Lists what a month brings and costs. Each line has its sum at the right.</summary>
public sealed class MonthCard : Component
{
    public Label Total = null!;

    /// <summary>The panel behind the total.</summary>
    public Panel TotalBg = null!;
    public GridView Lines = null!;
    public PanelLook PositiveBg = null!;
    public PanelLook NegativeBg = null!;

    public void Show(string total, bool isPositive, IEnumerable<(string Words, string Sum)> lines)
    {
        (Total.Text, TotalBg.Look) = (total, isPositive ? PositiveBg : NegativeBg);
        Lines.Bind(lines, ((string Words, string Sum) line, MonthLine row) => (row.Words.Text, row.Sum.Text) = line);
    }
}

/// <summary>A line of the card. A long text shrinks, so that the sum stays beside it.</summary>
public sealed class MonthLine : Component
{
    public Label Words = null!;
    public Label Sum = null!;
}
