namespace Tovlin.Unopened.Windows;

/// <summary>The dialog that lists the managers for a business.</summary>
public sealed class BusinessManagerConfirmView : BaseDialogView
{
    public Group BgCanvasGroup = null!;
    public Button CloseButton = null!;
    public GridView GridView = null!;

    public override ViewType Type => TovlinViewType.BusinessManagerConfirmView;
}
