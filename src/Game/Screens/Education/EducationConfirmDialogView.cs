namespace Tovlin.Screens.Education;

/// <summary>A course as the player sees it before he takes it.</summary>
public sealed class EducationConfirmDialogView : BaseDialogView
{
    public Label Title = null!;
    public Label Description = null!;

    /// <summary>The job that asks for it.</summary>
    public Label Wanted = null!;

    /// <summary>The course that comes first.</summary>
    public Label PreviousWorkText = null!;
    public Image PreviousWorkImage = null!;
    public SceneObject RequirementsCheck = null!;
    public SceneObject RequirementsCross = null!;
    public SceneObject RequirementsContainer = null!;
    public Label Expences = null!;
    public Image Image = null!;
    public Button CloseButton = null!;
    public UIButton Cancel = null!;
    public UIButton Start = null!;

    /// <summary>Both ways to skip months.</summary>
    public SceneObject SpeedUps = null!;

    /// <summary>How many months each of them skips.</summary>
    public Label Skipped = null!;
    public UIButton SpeedUp = null!;
    public UIButton SpeedUpTicket = null!;
    public UIButton? TicketShop;
    public Label TicketCount = null!;

    public override ViewType Type => TovlinViewType.EducationConfirmDialogView;
}
