namespace Tovlin.Screens.Banking;

/// <summary>The bank page: cashback, deposits, and how a month changes money, health and joy.</summary>
public sealed class BankScreenView : BaseScreenWindowView
{
    public Label Titile = null!;
    public Button CloseButton = null!;
    public GridView GridView = null!;
    public BankCashbackView CashbackView = null!;

    /// <summary>The section with the deposits.</summary>
    public SceneObject DepositsContainer = null!;

    /// <summary>Shown instead of the deposits until they are unlocked.</summary>
    public SceneObject DepositsLater = null!;
    public BankOperationsView Operations = null!;

    public override ViewType Type => TovlinViewType.BankScreenView;
}

/// <summary>The jar with the cashback, a small part of all that the player spends.</summary>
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

/// <summary>The card of a deposit.</summary>
public sealed class BankDepositeNodeView : Component
{
    public Image Icon = null!;
    public Label Info = null!;

    /// <summary>The interest rate. Hidden while the deposit is open.</summary>
    public Label Profit = null!;

    /// <summary>How long the deposit takes.</summary>
    public Label Duration = null!;

    /// <summary>The amount that the deposit pays in the end, with interest.</summary>
    public Label Money = null!;
    public Label Tickets = null!;

    /// <summary>How often the deposit can still be opened today.</summary>
    public Label Counter = null!;
    public UIButton Button = null!;
    public AlertView Alert = null!;

    public MarketCard Card => Get<MarketCard>()!;
}
