namespace Tovlin.Ui.Dialogs;

/// <summary>
/// Why the hero gets a second chance. The callback tells whether the player takes it. It doesn't run if the player just closes the dialog.
/// </summary>
public sealed class ReanimationDialogData : ViewData
{
    public DeathType Type;
    public Action<bool>? Callback;
}
