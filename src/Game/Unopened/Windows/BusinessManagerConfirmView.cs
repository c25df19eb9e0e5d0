namespace Tovlin.Unopened.Windows;

/// <summary>The managers that a business can have.</summary>
public sealed class BusinessManagerConfirmView : BaseDialogView
{
    public Group BgCanvasGroup = null!;
    public Button CloseButton = null!;
    public GridView GridView = null!;

    public override ViewType Type => TovlinViewType.BusinessManagerConfirmView;
}
