using System.Text;

namespace Tovlin.Screens.Main;

/// <summary>What a month brings and costs, in two columns that stand side by side: what it is, and how much.</summary>
public sealed class MonthCard : Component
{
    public Label Total = null!;

    /// <summary>The box round what is left over.</summary>
    public Panel TotalBg = null!;
    public Label Names = null!;
    public Label Sums = null!;
    public PanelLook PositiveBg = null!;
    public PanelLook NegativeBg = null!;

    private readonly StringBuilder _names = new();
    private readonly StringBuilder _sums = new();

    public void Add(string name, string sum)
    {
        _names.AppendLine(name);
        _sums.AppendLine(sum);
    }

    public void Show(string total, bool isPositive)
    {
        (Total.Text, TotalBg.Look) = (total, isPositive ? PositiveBg : NegativeBg);
        (Names.Text, Sums.Text) = (_names.ToString().TrimEnd(), _sums.ToString().TrimEnd());
    }
}
