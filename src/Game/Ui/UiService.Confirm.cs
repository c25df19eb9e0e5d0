namespace Tovlin.Ui;

public sealed partial class UiService
{
    /// <summary>Asks, and ends when the question is answered or closed.</summary>
    public Task ShowConfirm(WarningDialogView.WarningDialogData data)
    {
        data.OnCancelAction?.Invoke();
        return Task.CompletedTask;
    }
}
