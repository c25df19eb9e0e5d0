/*
 * Holds the references that EducationScreenService fills: the list with one template for each kind
 * of row, and the course card, whose parts are switched on and off by the state of the course.
 */
namespace Tovlin.Screens.Education;

/// <summary>The page with all courses.</summary>
public sealed class EducationWindowView : BaseScreenWindowView
{
    public Button CloseButton = null!;
    public Label Title = null!;
    public SceneObject IQContent = null!;
    public Label IQ = null!;
    public RecyclingList Scroller = null!;
    public IncomeOfferView IapIncomeOfferTemplate = null!;
    public IncomeOfferView SoftIncomeOfferTemplate = null!;
    public ListSeparatorView SeparatorTemplate = null!;
    public EducationNodeView EducationTemplate = null!;

    public override ViewType Type => TovlinViewType.EducationWindowView;
}

/// <summary>The card of a course.</summary>
public sealed class EducationNodeView : RefreshingCell
{
    public Label Title = null!;
    /// <summary>
    /// Shows the monthly fee as a negated amount, followed by the number of months.
    /// </summary>
    public Label RewardPerMonth = null!;
    public Label Info = null!;
    public Label Level = null!;
    /// <summary>
    /// Marks the current course once it has no months left; Completed marks those below it.
    /// </summary>
    public SceneObject Check = null!;
    public SceneObject TimeTextContainer = null!;
    public Label TimeText = null!;
    public Slider ProgressSlider = null!;
    public Image All = null!;
    public UIButton SoftButton = null!;
    public SceneObject Lock = null!;
    public AlertView Alert = null!;

    /// <summary>A tick for finished courses before the latest one.</summary>
    public SceneObject Completed = null!;

    public MarketCard Card => Get<MarketCard>()!;
}
