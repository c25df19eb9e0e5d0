namespace Tovlin.Screens.Environments;

/// <summary>The page of one kind of belongings.</summary>
public sealed class EnvironmentScreenWindowView : BaseScreenWindowView
{
    public Button CloseButton = null!;
    public Label Title = null!;
    public Image TitleIcon = null!;
    public RecyclingList Scroller = null!;
    public ListSeparatorView SeparatorTemplate = null!;
    public IncomeOfferView IapIncomeOfferTemplate = null!;
    public IncomeOfferView SoftIncomeOfferTemplate = null!;
    public EnvironmentMarketNodeView NodeTemplate = null!;
    public EnvironmentMarketNodeView FoodNodeTemplate = null!;
    public EnvironmentMarketNodeView HouseNodeTemplate = null!;
    public EnvironmentMarketNodeView BigIapNodeTemplate = null!;

    // For what the two have had, for the next step in love, and for those behind it.
    public EnvironmentMarketNodeView MemoryTemplate = null!;
    public EnvironmentMarketNodeView InvitationTemplate = null!;
    public EnvironmentMarketNodeView DreamTemplate = null!;

    public override ViewType Type => TovlinViewType.EnvironmentScreenWindowView;
}
