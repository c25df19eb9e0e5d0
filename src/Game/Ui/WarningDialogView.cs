/*
 * Carries the texts, callbacks and picture setter of a notice as plain fields, with no code that
 * shows it.
 */
namespace Tovlin.Ui;

[Pending("questions")]
public static class WarningDialogView
{
    /// <summary>A notice to the player with up to two answers.</summary>
    public sealed class WarningDialogData : ViewData
    {
        public string Title = "";
        public string Info = "";
        public string OkText = "";
        /// <summary>
        /// Like the other callbacks, it stays null until set, so whoever invokes it must check
        /// first.
        /// </summary>
        public Action? OnOkAction;
        public string CancelText = "";
        public Action? OnCancelAction;
        public bool CloseButton;
        public Action? OnCloseButtonAction;
        public Action<Image>? SetArt;

        public override bool IsFullScreenView => false;
    }
}
