namespace Tovlin.Screens.Businesses;

/// <summary>The card of a business. It shows other parts for each state. Its main button does the next step.</summary>
public sealed class BusinessScreenNodeView : UniversalTableCellView<BusinessMarketEntity>
{
    public SceneObject LockedContent = null!;
    public SceneObject ActiveContent = null!;
    public SceneObject ReadyToOpenContent = null!;
    public SceneObject TimedContent = null!;
    public Image Image = null!;
    public Label Title = null!;

    /// <summary>The name, shown while the business is locked.</summary>
    public Label Title2 = null!;

    /// <summary>What the player must do to unlock the business.</summary>
    public Label Reason = null!;
    public Label Description = null!;
    public Label Income = null!;

    /// <summary>How often the business pays.</summary>
    public Label Pace = null!;
    public Label CollectedTimes = null!;
    public Image ManagerIcon = null!;
    public SceneObject NoManagerIcon = null!;
    public Slider BusinessProgress = null!;
    public AlertView ManagerAlert = null!;
    public AlertView ButtonAlert = null!;
    public Label OpenTimerText = null!;
    public Label ProgressButtonText = null!;
    public UIButton Button = null!;
    public UIButton ManagerButton = null!;
    public Placement CollectPosition = null!;
    public Placement OpenPosition = null!;
    public UIButton GetStarButton = null!;
    public UIButton LockedButton = null!;
    public List<Image> Stars = null!;
    public List<UIButton> StarsButtons = null!;
    public UIButton StarsInfoButton = null!;
    public Sprite NoStar = null!;
    public Sprite SilverStar = null!;
    public Sprite GoldStar = null!;

    /// <summary>Shown when the business has all its stars.</summary>
    public SceneObject Check = null!;
    public SceneObject StarInfo = null!;
    public TutorialTarget TutorialTargetBuy = null!;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        ManagerAlert.Construct(api, context);
        ButtonAlert.Construct(api, context);
    }

    public void ShowState(BusinessState state)
    {
        LockedContent.SetActive(state == BusinessState.Locked);
        ReadyToOpenContent.SetActive(state == BusinessState.ReadyToOpen);
        TimedContent.SetActive(state == BusinessState.Opening);
        ActiveContent.SetActive(state == BusinessState.Active);
        Title.Object.SetActive(state != BusinessState.Locked);
        Button.Object.SetActive(state != BusinessState.Locked);
        ButtonAlert.SetState(state == BusinessState.ReadyToOpen);
        Button.Placement.AnchoredPosition = (state == BusinessState.Active ? CollectPosition : OpenPosition).AnchoredPosition;
        Image.Alpha = state == BusinessState.Locked ? 0.38f : 1;
    }

    /// <summary>Shows the stars. The first row is silver; each further star turns one of them into gold.</summary>
    public void FillStars(int count)
    {
        foreach (var (i, star) in Stars.Index())
            star.Sprite = count > i + Stars.Count ? GoldStar : count > i ? SilverStar : NoStar;
    }
}
