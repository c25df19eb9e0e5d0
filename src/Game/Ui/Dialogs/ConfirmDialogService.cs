namespace Tovlin.Ui.Dialogs;

/// <summary>
/// The common dialog for notices and questions: a title, a text and up to three buttons. While it is open, further requests are dropped:
/// they end at once and their buttons never run.
/// </summary>
public sealed class ConfirmDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<ConfirmDialogView>(context, api, ui)
{
    /// <summary>
    /// How far the text of an advert button may shrink to fit on one line. On two lines, the advert's picture would seem to belong to the
    /// upper one only.
    /// </summary>
    private const float FactorOfAdvert = 0.66f;

    private Data _data = new("", "");

    public enum ButtonType
    {
        /// <summary>Keeps the look of the template.</summary>
        Cancel = 0,
        Red = 1,
        Green = 2,
        Blue = 3,

        /// <summary>Paler than the others.</summary>
        Quiet = 4,
    }

    public override ViewType ViewType => TovlinViewType.ConfirmDialogView;

    /// <summary>Shows the dialog. Ends when it has closed.</summary>
    public async Task Show(Data data)
    {
        if (IsViewActive)
            return;
        _data = data;
        ShowImpl();
        await WaitForClose();
    }

    /// <summary>Ends when the dialog has opened and closed again, or could not open.</summary>
    public async Task WaitForClose()
    {
        await WaitFor(ShowProcessType.Active);
        await WaitFor(ShowProcessType.Hidden);
    }

    public Task Show(string title, string message, string okText, Action? okCb, bool closeButton)
    {
        var data = new Data(title, message);
        if (closeButton)
            data.CloseButton();
        return Show(data.GreenOKButton(okText, okCb));
    }

    public Task Show(string title, string message, string okText, Action? okCb, string cancelText, Action? cancelCb) =>
        Show(new Data(title, message).CancelButton(cancelText, cancelCb).GreenOKButton(okText, okCb));

    public Task Show(string title, string message, string okText, Action? okCb) =>
        Show(new Data(title, message).BlueOKButton(okText, okCb));

    public Task Show(string title, string message, string okText, float lineSpacing, Action<SceneObject>? drawing = null) =>
        Show(new Data(title, message) { LineSpacing = lineSpacing, Drawing = drawing }.BlueOKButton(okText));

    protected override Task DoFill(ConfirmDialogView view)
    {
        view.Title.Text = _data.Title;
        view.Title.Object.SetActive(_data.Title.Length > 0);
        view.Art.Object.SetActive(_data.SetArt is not null);
        _data.SetArt?.Invoke(view.Art);
        view.Info.Text = _data.Info;
        view.Info.Object.SetActive(_data.Info.Length > 0 && _data.Drawing is null);
        view.Info.LineSpacing = _data.LineSpacing;
        view.Scene.DestroyChildren();
        var scene = _data.Scene ?? _data.Drawing;
        view.Scene.SetActive(scene is not null);
        scene?.Invoke(view.Scene);
        view.CloseButton.Object.SetActive(_data.HasCloseButton);
        view.CloseButton.ReBind(() => DoHide(_data.OnCloseButton));
        if (_data.Buttons.Count > 2)
            view.Pair.MoveLast();
        for (var i = 0; i < view.Buttons.Count; i++)
            FillButton(view.Buttons[i], _data.Buttons.ElementAtOrDefault(i));
        if (_data.StandsLow)
            view.StandLow();
        view.BackButton = FindBackButton(view);
        return Task.CompletedTask;
    }

    /// <summary>
    /// The button that the back key presses: the cross, else the cancel button, else the only button of a notice that has no action.
    /// </summary>
    private Button FindBackButton(ConfirmDialogView view)
    {
        var no = _data.Buttons is [{ OnClick: null }] ? 0 : _data.Buttons.FindIndex(button => button.IsCancel);
        return _data.HasCloseButton || no < 0 || no >= view.Buttons.Count ? view.CloseButton.Button : view.Buttons[no].Button;
    }

    private void FillButton(UIButton slot, ButtonData? button)
    {
        slot.Object.SetActive(button is not null);
        if (button is null)
            return;
        _api.UiTools.ButtonText(slot, button.ButtonText);
        if (button.IsAdvert)
            slot.Label!.SmallestFactor = FactorOfAdvert;
        StyleOf(button)?.Invoke(slot);
        slot.ReBind(() => DoHide(button.OnClick));
    }

    public void DoHide(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        finally
        {
            Hide();
        }
    }

    private Action<UIButton>? StyleOf(ButtonData button) => button.Type switch
    {
        _ when button.IsAdvert => _api.UiTools.ButtonAds,
        ButtonType.Red => _api.UiTools.ButtonSellRed,
        ButtonType.Green => _api.UiTools.ButtonApply,
        ButtonType.Blue => _api.UiTools.ButtonBuy,
        ButtonType.Quiet => _api.UiTools.ButtonQuiet,
        _ => null,
    };

    /// <param name="ButtonText">Shown as it is.</param>
    /// <param name="OnClick">Runs before the dialog goes.</param>
    /// <param name="Type">How it looks.</param>
    /// <param name="IsCancel">Whether this button changes nothing. The back key presses it.</param>
    /// <param name="IsAdvert">Whether this button shows an advert. It gets the look of one.</param>
    public sealed record ButtonData(string ButtonText, Action? OnClick, ButtonType Type, bool IsCancel = false, bool IsAdvert = false);

    /// <summary>
    /// The content of the dialog: <c>new Data(title, text).CancelButton(no).GreenOKButton(yes, Sell)</c>. Texts are shown as they are.
    /// </summary>
    public sealed class Data(string title, string info)
    {
        public string Title { get; } = title;

        public string Info { get; } = info;

        /// <summary>Extra space between the lines, for texts with pictures in them.</summary>
        public float LineSpacing { get; set; }

        /// <summary>Sets the picture above the text.</summary>
        public Action<Image>? SetArt { get; init; }

        /// <summary>Creates a whole scene above the text, for important events.</summary>
        public Action<SceneObject>? Scene { get; init; }

        /// <summary>Draws the message as a picture, which replaces the text.</summary>
        public Action<SceneObject>? Drawing { get; init; }

        /// <summary>Whether the dialog lies in the lower half of the screen, so that the player sees what it is about.</summary>
        public bool StandsLow { get; init; }

        public bool HasCloseButton { get; private set; }

        public Action? OnCloseButton { get; private set; }

        /// <summary>
        /// The buttons from left to right. If there are three, the third stands above the other two; it should be the best choice.
        /// </summary>
        public List<ButtonData> Buttons { get; } = [];

        public Data CloseButton(Action? cb = null)
        {
            (HasCloseButton, OnCloseButton) = (true, cb);
            return this;
        }

        public Data RedOKButton(string text, Action? cb = null) => Add(new(text, cb, ButtonType.Red));

        public Data GreenOKButton(string text, Action? cb = null) => Add(new(text, cb, ButtonType.Green));

        public Data BlueOKButton(string text, Action? cb = null) => Add(new(text, cb, ButtonType.Blue));

        public Data QuietButton(string text, Action? cb = null) => Add(new(text, cb, ButtonType.Quiet));

        public Data CancelButton(string text, Action? cb = null) => Add(new(text, cb, ButtonType.Blue, IsCancel: true));

        /// <param name="text">The text, with the advert's picture in it.</param>
        /// <param name="cb">Shows the advert.</param>
        public Data AdButton(string text, Action? cb = null) => Add(new(text, cb, ButtonType.Green, IsAdvert: true));

        private Data Add(ButtonData button)
        {
            Buttons.Add(button);
            return this;
        }
    }
}
