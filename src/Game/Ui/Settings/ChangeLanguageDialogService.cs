namespace Tovlin.Ui.Settings;

/// <summary>The dialog in which the player chooses the language. Each language is written in its own script.</summary>
public sealed class ChangeLanguageDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<ChangeLanguageDialogView>(context, api, ui)
{
    private readonly List<UIButton> _items = [];
    private Dictionary<string, string> _languages = [];
    private string _current = "";
    private string? _changeTo;

    public override ViewType ViewType => TovlinViewType.ChangeLanguageDialogView;

    /// <summary>Shows the dialog. After it has closed, the game changes to the chosen language.</summary>
    /// <param name="languages">The language codes, by the names that the player reads.</param>
    /// <param name="current">The name of the current language.</param>
    public async Task Show(Dictionary<string, string> languages, string current)
    {
        if (IsViewActive)
            return;
        (_changeTo, _languages, _current) = (null, languages, current);

        // Load the fonts of all scripts, or the names of some languages couldn't be drawn.
        await _api.Services.Localization.SetTextAssetAll();
        await ShowAndWait();
        if (_changeTo is { } name)
            _api.ChangeLocalization(_languages[name]);
        else
            await _api.Services.Localization.SetActiveTextAsset();
    }

    protected override Task DoFill(ChangeLanguageDialogView view)
    {
        if (_languages.Count == 0)
            return Task.CompletedTask;
        _items.Clear();
        view.GridView.Bind(_languages.Keys, (string name, UIButton cell) => FillCell(name, cell));
        ReDraw();
        return Task.CompletedTask;
    }

    private void FillCell(string name, UIButton cell)
    {
        cell.Label!.Text = name;
        cell.ReBind(() => Choose(name));
        _items.Add(cell);
    }

    private void Choose(string name)
    {
        _changeTo = name;
        ReDraw();
        Hide();
    }

    public void ReDraw()
    {
        foreach (var item in _items)
            item.Dress(item.Label!.Text == _current ? "language-current" : "language");
    }
}
