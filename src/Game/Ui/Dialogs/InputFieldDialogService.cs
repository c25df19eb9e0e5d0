namespace Tovlin.Ui.Dialogs;

/// <summary>Asks the player for a line of text: the hero's name or a support code.</summary>
public sealed class InputFieldDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<InputFieldDialogView>(context, api, ui)
{
    private const int LongestName = 14;
    private const int LongestCode = 500;

    private string _title = "";
    private string _buttonText = "";
    private string _defaultText = "";
    private string _info = "";
    private int _maxCharacters;
    private string _text = "";
    private bool? _apply;

    public override ViewType ViewType => TovlinViewType.InputFieldDialog;

    /// <summary>Asks for a new name. The old name shows as a hint until the player types. An empty answer changes nothing.</summary>
    public async Task ShowChangeName()
    {
        if (IsViewActive)
            return;
        await Ask("ui.change_name.title", "ui.button.change", LongestName, _dynamic.PlayerInfo.Name, YearsLeftText());
        if (_apply == true && _text.Trim() is { Length: > 0 } name)
            _api.Services.PlayerInfo.ApplyName(name);
    }

    /// <summary>Asks for a support code. Null if the player closes the dialog.</summary>
    public async Task<string?> ShowSupportReward()
    {
        if (IsViewActive)
            return null;
        await Ask("ui.support_reward.title", "ui.support_reward.button", LongestCode, "");
        return _apply == true ? _text : null;
    }

    protected override Task DoFill(InputFieldDialogView view)
    {
        view.Title.Text = _title;
        view.Info.Text = _info;
        view.Info.Object.SetActive(_info.Length > 0);
        _api.UiTools.ButtonText(view.Confirm, _buttonText);
        var field = view.InputField;
        (field.IsMultiline, field.CharacterLimit, field.Placeholder, field.Text) = (false, _maxCharacters, _defaultText, "");
        view.Confirm.ReBind(() => Answer(field, true));
        view.Close.ReBind(() => Answer(field, false));
        field.Submitted += _ => Answer(field, true);
        return Task.CompletedTask;
    }

    private async Task Ask(string title, string button, int maxCharacters, string defaultText, string info = "")
    {
        (_apply, _text) = (null, "");
        (_title, _buttonText) = (Text(title), Text(button));
        (_maxCharacters, _defaultText, _info) = (maxCharacters, defaultText, info);
        ShowImpl();
        await WaitFor(ShowProcessType.Active);

        // Lets the player type at once, without a tap on the field.
        _view.OrNull()?.InputField.Focus();
        await WaitFor(ShowProcessType.Hidden);
    }

    /// <summary>
    /// A text about the hero's age and the years he has left. The player opens this dialog from the place that shows both.
    /// </summary>
    private string YearsLeftText()
    {
        var (life, settings) = (_dynamic.PlayerInfo, _context.StaticData.GeneralSettings);

        // Without the endless years that an elixir shows while it works.
        var years = PlayerUtils.GetYears(_context.Services.PlayerInfo.GetLifeTimeLeft());
        return years < 1 ? "" : Text(
            "ui.change_name.life", life.Age, years, settings.LifetimeLowHealthBorder, settings.LifetimeLowHealthMonthModifier);
    }

    private void Answer(TextField field, bool apply)
    {
        (_apply, _text) = (apply, field.Text);
        Hide();
    }
}
