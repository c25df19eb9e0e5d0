namespace Tovlin.Screens.HealthJoy;

/// <summary>The page with everything that restores health or joy.</summary>
public sealed class HealthJoyScreenView : BaseScreenWindowView
{
    public Label Titile = null!;
    public Image TitleIcon = null!;

    /// <summary>Which later job needs health or joy, and how much.</summary>
    public Label Wanted = null!;
    public Button CloseButton = null!;

    /// <summary>What changes the value each month, and by how much.</summary>
    public Label Month = null!;

    /// <summary>Tells below which value the hero loses something each month.</summary>
    public Label Limit = null!;
    public SceneObject LimitLine = null!;

    /// <summary>Tells why some things have become weaker.</summary>
    public Label Worn = null!;

    /// <summary>The card of the thing that costs an advert. It is always available.</summary>
    public HealthJoyNodeView AdNode = null!;
    public GridView GridView = null!;
    public ScrollView ScrollRect = null!;

    /// <summary>The page lies over dialogs that are open, for example a story, the Big Dive or what lies below a warning.</summary>
    public HealthJoyScreenView()
    {
        if (ApplicationRoot.Context?.DynamicData.UI.CurrentOpenTypedViewCell.Value is { CanvasType: not CanvasType.Window })
            CanvasType = CanvasType.Dialog;
    }

    public override ViewType Type => TovlinViewType.HealthJoyScreenView;
}

/// <summary>The card of a thing that restores health or joy.</summary>
public sealed class HealthJoyNodeView : RefreshingCell
{
    public Label Title = null!;
    public Label? Info;

    /// <summary>How much it restores.</summary>
    public Label Profit = null!;
    public Image ProfitIcon = null!;

    /// <summary>How many days pass until it is available again.</summary>
    public Label? Rest;
    public Image Image = null!;
    public UIButton ButtonBuy = null!;

    /// <summary>Shows the remaining days while the thing isn't available.</summary>
    public UIButton? ButtonCooldown;
}
