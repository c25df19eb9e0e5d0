using System.Runtime.CompilerServices;

namespace Tovlin.Ui;

/// <content>Notices, questions and hints. Those that take a title and a message look both up in the player's language.</content>
public sealed partial class UiService
{
    private ConfirmDialogService ConfirmDialog => _api.Services.ConfirmDialog;

    /// <summary>Ends when the player has read it.</summary>
    public Task ShowConfirm(string? title, string message, string okButtonText = "ui.button.ok") =>
        ShowConfirmRaw(TitleText(title), TextOf(message), TextOf(okButtonText));

    public void ShowConfirm(string? title, string message, string okButtonText, Action? okCb) =>
        ConfirmDialog.Show(TitleText(title), TextOf(message), TextOf(okButtonText), okCb).Forget($"showing {message}");

    public Task ShowConfirm(ConfirmDialogService.Data data) => ConfirmDialog.Show(data);

    /// <summary>The buttons are those that the warning has words for. A plain <c>new()</c> means this one.</summary>
    [OverloadResolutionPriority(1)]
    public Task ShowConfirm(WarningDialogView.WarningDialogData data)
    {
        var dialog = new ConfirmDialogService.Data(data.Title, data.Info)
        {
            SetArt = data.SetArt,
            Scene = data.Scene,
            Drawing = data.Drawing,
            StandsLow = data.StandsLow,
        };
        if (data.CancelText.Length > 0)
            dialog.CancelButton(data.CancelText, data.OnCancelAction);
        if (data.CancelText.Length > 0 && data.OkText.Length > 0)
            dialog.GreenOKButton(data.OkText, data.OnOkAction);
        else if (data.OkText.Length > 0)
            dialog.BlueOKButton(data.OkText, data.OnOkAction);
        if (dialog.Buttons.Count == 0)
            dialog.BlueOKButton(TextOf("ui.button.accept"));
        if (data.CloseButton)
            dialog.CloseButton(data.OnCloseButtonAction);
        return ConfirmDialog.Show(dialog);
    }

    /// <summary>Whether the player really wants to leave this life for a new one. None when he closes the question.</summary>
    public async Task<bool?> AskToEndLife()
    {
        bool? isSure = null;
        await ShowConfirm(new()
        {
            Title = Text("ui.death.manual.title"),
            Info = Text("ui.death.manual.desc"),
            OkText = Text("ui.button.yes"),
            OnOkAction = () => isSure = true,
            CancelText = Text("ui.button.cancel"),
            OnCancelAction = () => isSure = false,

            // On the last evening he still sees who sits on the bench.
            StandsLow = _api.Services.ReanimationDialog.IsViewActive,
        });
        return isSure;
    }

    /// <summary>Shows the texts as they are.</summary>
    public Task ShowConfirmRaw(string? title, string message, string okButtonText) =>
        ConfirmDialog.Show(title ?? "", message, okButtonText, lineSpacing: 0);

    /// <param name="title">Shown as it is.</param>
    /// <param name="message">Shown as it is.</param>
    /// <param name="lineSpacing">More room between the lines, for texts with pictures in them.</param>
    /// <param name="drawing">Draws what the message says, and takes its place.</param>
    public Task ShowConfirmRaw(string? title, string message, float lineSpacing, Action<SceneObject>? drawing = null) =>
        ConfirmDialog.Show(title ?? "", message, TextOf("ui.button.ok"), lineSpacing, drawing);

    /// <summary>A short text that pops up and goes by itself.</summary>
    /// <param name="text">Shown as it is.</param>
    /// <param name="interval">Seconds at full size.</param>
    public void ShowWarningText(string text, float interval) => _uiDynamic.WarningText?.Show(text, interval);

    public void ShowTooltip(TooltipView.Data data) => _uiDynamic.Tooltip?.Show(data);

    /// <summary>Points at a place until it is tapped.</summary>
    public void ShowFinger(UiTapArea target, float scale)
    {
        ShowFingerRaw(target.Placement, scale);
        target.OnClick += Reset;

        void Reset()
        {
            target.OnClick -= Reset;
            ResetFinger();
        }
    }

    /// <summary>Points at a button until it is pressed.</summary>
    public void ShowFinger(Button target, float scale)
    {
        ShowFingerRaw(target.Placement, scale);

        // A view that is filled anew meanwhile silences all listeners but those of the template.
        target.SceneClicked += Reset;

        void Reset()
        {
            target.SceneClicked -= Reset;
            ResetFinger();
        }
    }

    /// <summary>Points at something until it is told to stop.</summary>
    public void ShowFingerRaw(Placement target, float scale) => _uiDynamic.TapFinger?.PointAt(target, scale);

    public void HideFinger() => _uiDynamic.TapFinger?.Hide();

    public void ResetFinger() => _uiDynamic.TapFinger?.GoHome();

    private static string TextOf(string key) => Text(key);

    private static string TitleText(string? title) => string.IsNullOrEmpty(title) ? "" : TextOf(title);
}
