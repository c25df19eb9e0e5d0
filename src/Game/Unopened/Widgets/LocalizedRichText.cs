using R3;

namespace Tovlin.Unopened.Widgets;

/// <summary>
/// Keeps the label beside it in the player's language, whatever is written into it meanwhile. For a label that only begins with
/// a text of the table, <c>text="@key"</c> does.
/// </summary>
public class LocalizedRichText : GameBehaviour
{
    [Wired]
    private string _localizationKey = "";

    private LocalizationService? _localizationService;
    private Label? _target;

    public string Key => _localizationKey;

    /// <summary>It needs nothing of the game, and so also works while that starts.</summary>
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
