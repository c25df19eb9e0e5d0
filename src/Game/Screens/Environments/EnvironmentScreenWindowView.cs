namespace Tovlin.Screens.Environments;

/// <summary>The page for one kind of things that the hero can own.</summary>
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

    // The cards of love: for past and present steps, for the next step, and for later ones.
    public EnvironmentMarketNodeView MemoryTemplate = null!;
    public EnvironmentMarketNodeView InvitationTemplate = null!;
    public EnvironmentMarketNodeView DreamTemplate = null!;

    public override ViewType Type => TovlinViewType.EnvironmentScreenWindowView;
}
