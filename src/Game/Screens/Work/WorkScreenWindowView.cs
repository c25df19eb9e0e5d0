namespace Tovlin.Screens.Work;

/// <summary>The page with all jobs.</summary>
public sealed class WorkScreenWindowView : BaseScreenWindowView
{
    public Button CloseButton = null!;

    /// <summary>The name of the open chapter.</summary>
    public Label TabTitle = null!;
    public GridView Tabs = null!;
    public ScrollView TabsScrollRect = null!;
    public RecyclingList Scroller = null!;

    /// <summary>Not used: the month flies with the other effects, above the top bar.</summary>
    public Placement TimeFx = null!;
    public ListSeparatorView SeparatorTemplate = null!;
    public WorkScreenNodeView NodeTemplate = null!;
    public IncomeOfferView IapIncomeOfferTemplate = null!;
    public IncomeOfferView SoftIncomeOfferTemplate = null!;
    public WorkGarageNodeView GarageTemplate = null!;
    public WorkNextChapterButtonView NextChapterButtonTemplate = null!;
    public PromotionBanner Promotion = null!;

    /// <summary>The banner for the last job of a chapter.</summary>
    public PromotionBanner Feast = null!;

    public override ViewType Type => TovlinViewType.WorkScreenWindowView;
}

/// <summary>The tab of a chapter.</summary>
public sealed class WorkTabView : Component
{
    public Button Button = null!;
    public SceneObject BgInactive = null!;
    public SceneObject BgActive = null!;
    public Label Name = null!;

    /// <summary>Shown on the chapter that the hero has reached.</summary>
    public SceneObject Location = null!;
    public SceneObject Lock = null!;
    public SceneObject Check = null!;
    public AlertView Alert = null!;
    public TutorialTarget TutorialTarget = null!;
}
