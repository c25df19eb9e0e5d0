namespace Tovlin.Features.Businesses;

/// <summary>A manager who asks for work.</summary>
public sealed class BusinessGlobalManagerNode : Component
{
    public Label Title = null!;

    /// <summary>Its cells are labels.</summary>
    public GridView DescriptionGrid = null!;
    public Label Price = null!;
    public UIButton InfoButton = null!;
    public UIButton BuyButton = null!;
    public Image Icon = null!;
}
