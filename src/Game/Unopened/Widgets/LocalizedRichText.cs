using R3;

namespace Tovlin.Unopened.Widgets;

/// <summary>
/// Sets the text of the label beside it in the present language, and again after each change of language. If a label only needs a text
/// from the table at first, use <c>text="@key"</c> instead.
/// </summary>
public class LocalizedRichText : GameBehaviour
{
    [Wired]
    private string _localizationKey = "";

    private LocalizationService? _localizationService;
    private Label? _target;

    public string Key => _localizationKey;

    /// <summary>Works without the game's objects, so it can be used while the game is starting.</summary>
    public override void Construct(GameApi? api, Context? context) =>
        (_target, _localizationService) = (Get<Label>(), LocalizationService.InstanceOrNull);

    public void Localize(Language language)
    {
        _ = language;
        if (Key.Length > 0)
            _target?.Text = ConstructString();
        Object.LayoutChanged();
    }

    protected virtual string ConstructString() => _localizationService?.GetLocalizedString(Key) ?? Key;

    protected override void OnStart()
    {
        Construct(ApplicationRoot.Context?.Api, ApplicationRoot.Context);
        if (_target is null)
            Log.Error($"[Localization] {nameof(LocalizedRichText)} on '{Object.Name}' has no label.", this);
        else if (_localizationService is null)
            Log.Error($"[Localization] LocalizationService is unavailable for '{Object.Name}'.", this);
        else
            Collector.Add(_localizationService.CurrentLanguage.Subscribe(Localize));
    }
}
