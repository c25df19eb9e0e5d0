using System.Collections;

namespace Tovlin.Unopened.Windows;

/// <summary>
/// A warning with a picture. The caller shows and removes it by its view type; while it is the top window, the game is paused. The game
/// itself only uses <see cref="WarningDialogData"/>, which <see cref="UiService.ShowConfirm(WarningDialogData)"/> shows in another
/// window.
/// </summary>
public sealed class WarningDialogView : PausedTypedViewWithCloseButton
{
    [Wired]
    private Image _art = null!;

    /// <summary>The parts whose layout is updated after the texts were set.</summary>
    [Wired]
    private List<Placement> _layoutRoots = [];

    [Wired]
    private UIButton _okButton = null!;

    /// <summary>A second button for agreeing, which only closes the view.</summary>
    [Wired]
    private UIButton _okDangerousButton = null!;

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
        _cancelButton.Object.SetActive(warning.OnCancelAction is not null);
        InitMessage(warning);
        foreach (var root in _layoutRoots)
            World.Layout.RebuildNow(root.Object);
        _okButton.ReBind(() => Answer(warning.OnOkAction));
        _okDangerousButton.ReBind(CloseView);
        _cancelButton.ReBind(() => Answer(warning.OnCancelAction));
        yield return Pause.EndOfFrame;
    }

    /// <summary>Sets the picture and the text of the cancel button. All other texts are those of the template.</summary>
    public void InitMessage(WarningDialogData data)
    {
        if (!data.CancelText.IsNullOrEmpty())
            _cancelButton.Label!.Text = Capitals(Text(data.CancelText));
        data.SetArt?.Invoke(_art);
    }

    /// <summary>Ends <see cref="WaitClose"/>. The view stays until its caller removes it.</summary>
    public override void CloseView() => _closed = true;

    /// <summary>Ends when the player has chosen, or when the view is removed.</summary>
    public Task WaitClose() => Flow.Until(() => _closed || IsDestroyed);

    private void Answer(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        finally
        {
            CloseView();
        }
    }

    /// <summary>The texts, buttons and pictures of a warning. The texts are shown as they are, not as keys.</summary>
    public sealed class WarningDialogData(string title = "", string info = "") : ViewData
    {
        public string Title = title;
        public string Info = info;
        public string OkText = "";

        /// <inheritdoc cref="ConfirmDialogService.Data.StandsLow"/>
        public bool StandsLow;
        public Action? OnOkAction;
        public string CancelText = "";
        public Action? OnCancelAction;
        public bool CloseButton;
        public Action? OnCloseButtonAction;

        /// <summary>Sets the picture of the view.</summary>
        public Action<Image>? SetArt;

        /// <inheritdoc cref="ConfirmDialogService.Data.Scene"/>
        public Action<SceneObject>? Scene;

        /// <inheritdoc cref="ConfirmDialogService.Data.Drawing"/>
        public Action<SceneObject>? Drawing;

        public override bool IsFullScreenView => false;

        public override bool AffectedByDelayToken => false;
    }
}
