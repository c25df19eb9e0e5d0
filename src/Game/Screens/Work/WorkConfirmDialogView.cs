namespace Tovlin.Screens.Work;

/// <summary>A job as the player sees it before he takes it.</summary>
public sealed class WorkConfirmDialogView : BaseDialogView
{
    public Label Title = null!;
    public Label Description = null!;
    public Image Image = null!;

    /// <summary>What it pays.</summary>
    public Label Expences = null!;

    /// <summary>How much more than the present job.</summary>
    public Label Raise = null!;

    /// <summary>What it brings beside the pay.</summary>
    public GridView Extras = null!;
    public RequirementView RequirementTemplate = null!;
    public SceneObject RequirementContainer = null!;
    public Button CloseButton = null!;
    public UIButton Cancel = null!;
    public UIButton Accept = null!;

    /// <summary>Once the months are skipped, the way out stands here, and all else where it was.</summary>
    public SceneObject SpeedUpRoom = null!;

    /// <summary>Both ways to skip months.</summary>
    public SceneObject SpeedUps = null!;

    /// <summary>How many months each of them skips.</summary>
    public Label Skipped = null!;
    public UIButton SpeedUp = null!;
    public UIButton SpeedUpTicket = null!;
    public UIButton? TicketShop;
    public Label TicketCount = null!;
    public AlertView SpeedUpAlert = null!;
    public AlertView SpeedUpAlertTickets = null!;
    public AlertView AcceptAlert = null!;

    public override ViewType Type => TovlinViewType.WorkConfirmDialogView;
}

/// <summary>One thing that a job asks for.</summary>
public sealed class RequirementView : Component
{
    public SceneObject Cross = null!;
    public SceneObject Check = null!;
    public Label Text = null!;
    public Image Icon = null!;

    // A finger that points at the way there, for tutorials.
    public Image Finger = null!;
    public Image Click = null!;

    /// <summary>Leads to where it can be had.</summary>
    public UIButton Go = null!;
}
