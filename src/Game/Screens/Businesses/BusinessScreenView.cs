namespace Tovlin.Screens.Businesses;

/// <summary>The page with all businesses, one chapter at a time.</summary>
public sealed class BusinessScreenView : BaseScreenWindowView
{
    public Button CloseButton = null!;
    public ScrollView ScrollRect = null!;
    public GridView Grid = null!;
    public Label BusinessIncome = null!;
    public Placement BusinessIncomeContent = null!;
    public BusinessGlobalManagerNode GlobalManagerNode = null!;

    /// <summary>The name of the open chapter.</summary>
    public Label TabTitle = null!;
    public GridView Tabs = null!;
    public ScrollView TabsScrollRect = null!;

    public override ViewType Type => TovlinViewType.BusinessesScreenView;

    public void ScrollToTop() => ScrollRect.ScrollToTop();
}
