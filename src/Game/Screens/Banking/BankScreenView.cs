namespace Tovlin.Screens.Banking;

/// <summary>The bank: what comes back by itself, deposits, and how the month goes.</summary>
public sealed class BankScreenView : BaseScreenWindowView
{
    public Label Titile = null!;
    public Button CloseButton = null!;
    public GridView GridView = null!;
    public BankCashbackView CashbackView = null!;

    /// <summary>All about deposits.</summary>
    public SceneObject DepositsContainer = null!;

    /// <summary>Stands in their place until they open.</summary>
    public SceneObject DepositsLater = null!;
    public BankOperationsView Operations = null!;

    public override ViewType Type => TovlinViewType.BankScreenView;
}

/// <summary>The jar in which a little of all spending collects.</summary>
public sealed class BankCashbackView : Component
{
    public Label AccumulatedValue = null!;
    public Label Info = null!;
    public Slider Progress = null!;
    public Label ProgressText = null!;

    /// <summary>The coins in the jar.</summary>
    public Image Coins = null!;
    public UIButton Button = null!;
    public AlertView Alert = null!;
}

/// <summary>A kind of deposit.</summary>
public sealed class BankDepositeNodeView : Component
{
    public Image Icon = null!;
    public Label Info = null!;

    /// <summary>The interest, while nothing lies in it.</summary>
    public Label Profit = null!;

    /// <summary>How long it takes.</summary>
    public Label Duration = null!;

    /// <summary>What it will pay.</summary>
    public Label Money = null!;
    public Label Tickets = null!;

    /// <summary>How often it can still be opened today.</summary>
    public Label Counter = null!;
    public UIButton Button = null!;
    public AlertView Alert = null!;

    public MarketCard Card => Get<MarketCard>()!;
}
