namespace Tovlin.Features.Businesses;

/// <summary>A row that offers a manager for hire.</summary>
public sealed class BusinessGlobalManagerNode : Component
{
    public Label Title = null!;

    /// <summary>The lines of the description; each cell is a label.</summary>
    public GridView DescriptionGrid = null!;
    public Label Price = null!;
    public UIButton InfoButton = null!;
    public UIButton BuyButton = null!;
    public Image Icon = null!;
}
