using System.Runtime.CompilerServices;

namespace Tovlin.Ui;

/// <content>Messages, questions and hints. Methods with a title and a message take text keys, unless they say otherwise.</content>
public sealed partial class UiService
{
    private ConfirmDialogService ConfirmDialog => _api.Services.ConfirmDialog;

    /// <summary>Shows a dialog with a message. Ends when the player has closed it.</summary>
    public Task ShowConfirm(string? title, string message, string okButtonText = "ui.button.ok") =>
        ShowConfirmRaw(TitleText(title), TextOf(message), TextOf(okButtonText));

    public void ShowConfirm(string? title, string message, string okButtonText, Action? okCb) =>
        ConfirmDialog.Show(TitleText(title), TextOf(message), TextOf(okButtonText), okCb).Forget($"showing {message}");

    public Task ShowConfirm(ConfirmDialogService.Data data) => ConfirmDialog.Show(data);

    /// <summary>
    /// Shows a dialog with a button for each button text that the data has. The priority makes a plain <c>new()</c> mean this overload.
    /// </summary>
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

    /// <summary>Asks whether the player wants to end this life and begin a new one. Null if he closes the question.</summary>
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

            // The second-chance dialog below stays in view, with the hero on his bench.
            StandsLow = _api.Services.ReanimationDialog.IsViewActive,
        });
        return isSure;
    }

    /// <summary>Shows a dialog with a message, the texts as they are.</summary>
    public Task ShowConfirmRaw(string? title, string message, string okButtonText) =>
        ConfirmDialog.Show(title ?? "", message, okButtonText, lineSpacing: 0);

    /// <param name="title">Shown as it is.</param>
    /// <param name="message">Shown as it is.</param>
    /// <param name="lineSpacing">Extra space between the lines, for texts with pictures in them.</param>
    /// <param name="drawing">Draws the message as a picture, which replaces the text.</param>
    public Task ShowConfirmRaw(string? title, string message, float lineSpacing, Action<SceneObject>? drawing = null) =>
        ConfirmDialog.Show(title ?? "", message, TextOf("ui.button.ok"), lineSpacing, drawing);

    /// <summary>Shows a short text that vanishes by itself.</summary>
    /// <param name="text">Shown as it is.</param>
    /// <param name="interval">Seconds at full size.</param>
    public void ShowWarningText(string text, float interval) => _uiDynamic.WarningText?.Show(text, interval);

    public void ShowTooltip(TooltipView.Data data) => _uiDynamic.Tooltip?.Show(data);

    /// <summary>Shows a finger that points at an area until the player taps there.</summary>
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

    /// <summary>Shows a finger that points at a button until the player presses it.</summary>
    public void ShowFinger(Button target, float scale)
    {
        ShowFingerRaw(target.Placement, scale);

        // This uses SceneClicked, because filling the view again removes all other listeners.
        target.SceneClicked += Reset;

        void Reset()
        {
            target.SceneClicked -= Reset;
            ResetFinger();
        }
    }

    /// <summary>Shows a finger that points at the target until <see cref="HideFinger"/> or <see cref="ResetFinger"/>.</summary>
    public void ShowFingerRaw(Placement target, float scale) => _uiDynamic.TapFinger?.PointAt(target, scale);

    public void HideFinger() => _uiDynamic.TapFinger?.Hide();

    public void ResetFinger() => _uiDynamic.TapFinger?.GoHome();

    private static string TextOf(string key) => Text(key);

    private static string TitleText(string? title) => string.IsNullOrEmpty(title) ? "" : TextOf(title);
}
