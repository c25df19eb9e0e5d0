namespace Tovlin.Screens.Main;

/// <summary>What a month brings and costs: a line for each thing, with its sum at the right.</summary>
public sealed class MonthCard : Component
{
    public Label Total = null!;

    /// <summary>The box round what is left over.</summary>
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

/// <summary>The words may shrink in a long language; their sum stays beside them.</summary>
public sealed class MonthLine : Component
{
    public Label Words = null!;
    public Label Sum = null!;
}
