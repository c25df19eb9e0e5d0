using System.Collections;

namespace Tovlin.Unopened.Windows;

/// <summary>
/// A warning with a picture, for callers that show it by its view type and remove it themselves. While it is on top, life
/// stands still. The game's warnings only use its record: <see cref="UiService.ShowConfirm(WarningDialogData)"/> shows them.
/// </summary>
public sealed class WarningDialogView : PausedTypedViewWithCloseButton
{
    [Wired]
    private Image _art = null!;

    /// <summary>Laid out anew when the words are written.</summary>
    [Wired]
    private List<Placement> _layoutRoots = [];

    [Wired]
    private UIButton _okButton = null!;

    /// <summary>Agrees without doing anything.</summary>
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

    /// <summary>The picture and the words of the refusal. All other words are the template's.</summary>
    public void InitMessage(WarningDialogData data)
    {
        if (!data.CancelText.IsNullOrEmpty())
            _cancelButton.Label!.Text = Capitals(Text(data.CancelText));
        data.SetArt?.Invoke(_art);
    }

    /// <summary>Ends the wait. The view stays until its caller removes it.</summary>
    public override void CloseView() => _closed = true;

    /// <summary>Ends when the player has chosen, or somebody has removed the view.</summary>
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

    /// <summary>A warning: what it says, up to two choices, and maybe a way out. Texts are shown as they are.</summary>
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

        /// <summary>Puts a picture into the view.</summary>
        public Action<Image>? SetArt;

        /// <inheritdoc cref="ConfirmDialogService.Data.Scene"/>
        public Action<SceneObject>? Scene;

        /// <inheritdoc cref="ConfirmDialogService.Data.Drawing"/>
        public Action<SceneObject>? Drawing;

        public override bool IsFullScreenView => false;

        public override bool AffectedByDelayToken => false;
    }
}
