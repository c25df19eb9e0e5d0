namespace Tovlin.Screens.Education;

/// <summary>The dialog with the details of a course.</summary>
public sealed class EducationConfirmDialogView : BaseDialogView
{
    public Label Title = null!;
    public Label Description = null!;

    /// <summary>The job that needs this course, or the hero's remaining days if he is too old for it.</summary>
    public Label Wanted = null!;

    /// <summary>The course that must be finished first.</summary>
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

    /// <summary>Holds the two buttons that skip months.</summary>
    public SceneObject SpeedUps = null!;

    /// <summary>How many months each of the buttons skips.</summary>
    public Label Skipped = null!;
    public UIButton SpeedUp = null!;
    public UIButton SpeedUpTicket = null!;
    public UIButton? TicketShop;
    public Label TicketCount = null!;

    public override ViewType Type => TovlinViewType.EducationConfirmDialogView;
}
