namespace Tovlin.Ui.Dialogs;

/// <summary>
/// What the second chance is about. The callback hears whether the player takes it; it stays silent when he just closes the dialog.
/// </summary>
public sealed class ReanimationDialogData : ViewData
{
    public DeathType Type;
    public Action<bool>? Callback;
}
