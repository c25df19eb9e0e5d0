namespace Tovlin.Screens.HealthJoy;

/// <summary>The page with everything that does good.</summary>
public sealed class HealthJoyScreenView : BaseScreenWindowView
{
    public Label Titile = null!;
    public Image TitleIcon = null!;

    /// <summary>What a job ahead will ask for.</summary>
    public Label Wanted = null!;
    public Button CloseButton = null!;

    /// <summary>What adds to it each month, and what takes from it.</summary>
    public Label Month = null!;

    /// <summary>From where on he had better not let it fall.</summary>
    public Label Limit = null!;
    public SceneObject LimitLine = null!;

    /// <summary>Says why some of it does less than it once did.</summary>
    public Label Worn = null!;

    /// <summary>Costs a video, and can be had at any time.</summary>
    public HealthJoyNodeView AdNode = null!;
    public GridView GridView = null!;
    public ScrollView ScrollRect = null!;

    public override ViewType Type => TovlinViewType.HealthJoyScreenView;
}

/// <summary>The card of something that does good.</summary>
public sealed class HealthJoyNodeView : RefreshingCell
{
    public Label Title = null!;
    public Label? Info;

    /// <summary>How much it gives.</summary>
    public Label Profit = null!;
    public Image ProfitIcon = null!;

    /// <summary>How often it can be had.</summary>
    public Label? Rest;
    public Image Image = null!;
    public UIButton ButtonBuy = null!;

    /// <summary>Counts the days until it can be had again.</summary>
    public UIButton? ButtonCooldown;
}
