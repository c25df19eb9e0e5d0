using System.Globalization;
using R3;
using Tovlin.Engine.Storage;

namespace Tovlin.Core.Localization;

/// <summary>Chooses the language of the game, saves the player's choice, and loads the font that its letters need.</summary>
public sealed class LocalizationService : IService
{
    private const string _currentLanguageKey = "current_language";
    private const string LatinFont = "NotoSans-Regular SDF";
    private const string JapaneseFont = "NotoSansJP-Regular SDF";
    private const string KoreanFont = "NotoSansKR-Regular SDF";
    private const string ChineseFont = "NotoSansSC-Regular SDF";
    private const string AllScriptsFont = "NotoSansAll-Regular SDF";

    private readonly World _world = World.Current;
    private readonly LocalizationStaticContainer _localizationProvider;
    private readonly ReactiveProperty<Language> _currentLanguage = new(Language.Unknown);
    private AssetHandle<FontFamily>? _shownFont;
    private AssetHandle<FontFamily>? _wantedFont;
    private Language? _chosenLanguage;
    private Task _change = Task.CompletedTask;

    public LocalizationService(Context context)
    {
        _localizationProvider = context.StaticData.Localization;
        LocalizationUtils.Initialize(_localizationProvider);
        _world.Views.TextLookup = LocalizationUtils.GetLocalizedString;
        _world.Slot<Holder>().Service = this;

        var fonts = _world.Fonts;
        fonts.Register(LatinFont, SystemFonts.General);
        fonts.Register(JapaneseFont, SystemFonts.Japanese);
        fonts.Register(KoreanFont, SystemFonts.Korean);
        fonts.Register(ChineseFont, SystemFonts.Chinese);
        fonts.Register(AllScriptsFont, SystemFonts.All);
    }

    /// <summary>The service of the running game.</summary>
    public static LocalizationService Instance => InstanceOrNull ?? throw new InvalidOperationException("The texts are not set up yet.");

    public static LocalizationService? InstanceOrNull => World.Current.Slot<Holder>().Service;

    /// <summary>The current language. It changes when the new texts are loaded, and is unknown until the game has chosen one.</summary>
    public ReadOnlyReactiveProperty<Language> CurrentLanguage => _currentLanguage;

    /// <summary>Shows the game in the language that the player chose last, or else in that of the system.</summary>
    public Task Init()
    {
        Load();
        return Setup();
    }

    /// <summary>Shows everything in the language that was loaded or chosen last, or else in that of the system.</summary>
    public Task Setup() => ChangeLanguage(_chosenLanguage ?? LanguageUtils.GetLanguage(_world.Device.Culture));

    /// <summary>Reads the player's choice. It becomes the current language with <see cref="Setup"/>.</summary>
    public void Load()
    {
        if (_world.Preferences.GetText(_currentLanguageKey) is { Length: > 0 } code)
            _chosenLanguage = new(code);
    }

    public void Save() => _world.Preferences.SetText(_currentLanguageKey, _currentLanguage.Value.Code);

    /// <summary>
    /// Changes the language. Ends when everything is shown in it. If its texts can't be read, this fails and the old language stays.
    /// </summary>
    public Task ChangeLanguage(Language language) => _change = ChangeAfter(_change, language);

    /// <summary>Changes to the language of a culture, without waiting for the end.</summary>
    public void ChangeLanguage(string culture) =>
        ChangeLanguage(LanguageUtils.GetLanguage(new CultureInfo(culture))).Forget($"changing the language to {culture}");

    /// <summary>Loads a font with all scripts, for the list of languages.</summary>
    public Task SetTextAssetAll() => ChangeTextAsset(AllScriptsFont);

    public Task SetActiveTextAsset() => ChangeTextAsset(FallbackNameFrom(_currentLanguage.Value));

    public string GetLocalizedString(string? key) => LocalizationUtils.GetLocalizedString(key);

    /// <summary>The font for those letters of a language that the game's own font lacks.</summary>
    public static string FallbackNameFrom(Language language) => language.Code switch
    {
        "ja" => JapaneseFont,
        "ko" => KoreanFont,
        "zh-Hans" or "zh-Hant" => ChineseFont,
        _ => LatinFont,
    };

    /// <summary>Changes the language when the previous change has ended, so that the last request wins.</summary>
    private async Task ChangeAfter(Task previous, Language language)
    {
        await Flow.Until(() => previous.IsCompleted);
        await ChangeTextAsset(FallbackNameFrom(language));
        try
        {
            await _localizationProvider.Repository.ChangeLanguage(language);
        }
        catch
        {
            await SetActiveTextAsset();
            throw;
        }

        // Cleared only now, because a timer that was drawn while the texts were loading has looked up the old units again.
        DateTimeUtils.Clear();
        _world.Views.RefreshTexts();
        _currentLanguage.Value = _chosenLanguage = language;
        Save();
    }

    /// <summary>Uses this font for letters that the game's own font lacks. If it can't be loaded, the old one stays.</summary>
    public async Task ChangeTextAsset(string name)
    {
        var font = _wantedFont = _world.Assets.Load<FontFamily>(name);
        try
        {
            await font.Task;
        }
        catch (Exception e)
        {
            Log.Exception(e, $"loading the font {name}");
            return;
        }

        if (font != _wantedFont)
        {
            font.Release();
            return;
        }

        Show(font.Result!);
        _shownFont?.Release();
        _shownFont = font;
    }

    /// <summary>Replaces the font in one step if possible, because each change of the list shapes all texts on the screen again.</summary>
    private void Show(FontFamily font)
    {
        var fallbacks = _world.Fonts.Fallbacks;
        if (fallbacks.Count == 1)
        {
            fallbacks[0] = font;
            return;
        }

        fallbacks.Clear();
        fallbacks.Add(font);
    }

    private sealed class Holder
    {
        public LocalizationService? Service { get; set; }
    }
}
