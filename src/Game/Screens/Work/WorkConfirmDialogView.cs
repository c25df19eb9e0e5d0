namespace Tovlin.Screens.Work;

/// <summary>The dialog with the details of a job.</summary>
public sealed class WorkConfirmDialogView : BaseDialogView
{
    public Label Title = null!;
    public Label Description = null!;
    public Image Image = null!;

    /// <summary>The salary.</summary>
    public Label Expences = null!;

    /// <summary>How much more it pays than the job before it.</summary>
    public Label Raise = null!;

    /// <summary>What the job brings besides its salary.</summary>
    public GridView Extras = null!;
    public RequirementView RequirementTemplate = null!;
    public SceneObject RequirementContainer = null!;
    public Button CloseButton = null!;
    public UIButton Cancel = null!;
    public UIButton Accept = null!;

    /// <summary>
    /// The place of the buttons that skip months. After the months are skipped, the cancel button takes this place, so that nothing else
    /// moves.
    /// </summary>
    public SceneObject SpeedUpRoom = null!;

    /// <summary>Holds the two buttons that skip months.</summary>
    public SceneObject SpeedUps = null!;

    /// <summary>How many months each of the buttons skips.</summary>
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

/// <summary>The line of one requirement.</summary>
public sealed class RequirementView : Component
{
    public SceneObject Cross = null!;
    public SceneObject Check = null!;
    public Label Text = null!;
    public Image Icon = null!;

    // A finger that points at the Go button, for tutorials.
    public Image Finger = null!;
    public Image Click = null!;

    /// <summary>Opens the page where the player can get it.</summary>
    public UIButton Go = null!;
}
