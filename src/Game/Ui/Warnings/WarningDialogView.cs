using System.Collections;

namespace Tovlin.Ui.Warnings;

/// <summary>
/// A warning with a picture, for callers that show it by its view type and remove it themselves. While it is on top, life
/// stands still. Most warnings go through <see cref="UiService.ShowConfirm(WarningDialogData)"/>.
/// </summary>
public sealed class WarningDialogView : PausedTypedViewWithCloseButton
{
    [Wired]
    private Label _titleText = null!;

    [Wired]
    private Label _messageText = null!;

    [Wired]
    private Image _art = null!;

    [Wired]
    private UIButton _okButton = null!;

    [Wired]
    private UIButton _cancelButton = null!;

    private bool _closed;

    public WarningDialogView() => CanvasType = CanvasType.Dialog;

    public override ViewType Type => TovlinViewType.WarningDialog;

    public override IEnumerator Setup(ViewData data)
    {
        yield return base.Setup(data);
        _closed = false;
        if (data is not WarningDialogData warning)
            yield break;
        Write(_titleText, warning.Title);
        Write(_messageText, warning.Info);
        Write(_okButton.UiText!, warning.OkText);
        Write(_cancelButton.UiText!, warning.CancelText);
        _cancelButton.Object.SetActive(warning.OnCancelAction is not null);
        _closeButton?.Object.SetActive(warning.CloseButton);
        _art.Object.SetActive(warning.SetArt is not null);
        warning.SetArt?.Invoke(_art);
        _okButton.ReBind(() => Answer(warning.OnOkAction));
        _cancelButton.ReBind(() => Answer(warning.OnCancelAction));
    }

    /// <summary>Ends the wait. The view stays until its caller removes it.</summary>
    public override void CloseView()
    {
        if (!_closed && ViewData is WarningDialogData { CloseButton: true } warning)
            warning.OnCloseButtonAction?.Invoke();
        _closed = true;
    }

    /// <summary>Ends when the player has chosen, or somebody has removed the view.</summary>
    public Task WaitClose() => Flow.Until(() => _closed || IsDestroyed);

    /// <summary>Without words of its own a label keeps those of the template.</summary>
    private static void Write(Label label, string text)
    {
        if (text.Length > 0)
            label.Text = text;
    }

    private void Answer(Action? action)
    {
        _closed = true;
        action?.Invoke();
    }

    /// <summary>A warning: what it says, up to two choices, and maybe a way out. Texts are shown as they are.</summary>
    public sealed class WarningDialogData(string title = "", string info = "") : ViewData
    {
        public string Title = title;
        public string Info = info;
        public string OkText = "";
        public Action? OnOkAction;
        public string CancelText = "";
        public Action? OnCancelAction;
        public bool CloseButton;
        public Action? OnCloseButtonAction;

        /// <summary>Puts a picture into the view.</summary>
        public Action<Image>? SetArt;

        public override bool IsFullScreenView => false;

        public override bool AffectedByDelayToken => false;
    }
}
