namespace Tovlin.Core.Localization;

public interface ILocalizationRepository : IRepository
{
    Task ChangeLanguage(Language language);

    void Setup(string file);

    string GetString(uint hash);

    string GetString(string key);
}

/// <summary>The texts of one language, found by the hash of their keys.</summary>
public sealed class LocalizationStringRepository : ILocalizationRepository
{
    private readonly Dictionary<uint, string> _strings = [];
    private readonly List<string> _files = [];
    private IPrototypeFileProvider _provider = new ResourcesPrototypeFileProvider();
    private (string File, Task<List<LocalizationStringData>> Rows)? _ahead;

    /// <summary>The language of the loaded texts.</summary>
    public Language Language { get; private set; } = Language.Unknown;

    public bool IsLoaded { get; private set; }

    public void SetFileProvider(IPrototypeFileProvider provider) => _provider = provider;

    /// <summary>Adds a table. It is read at the next change of language.</summary>
    public void Setup(string file) => _files.Add(file);

    /// <summary>Begins to read a table for the next change of language, because it is by far the game's largest.</summary>
    public void ReadAhead(string file, IPrototypeFileProvider provider) => _ahead = (file, ReadRows(file, provider));

    /// <summary>Reads all tables in this language. If one can't be read, this fails and the texts stay as they were.</summary>
    public async Task ChangeLanguage(Language language)
    {
        if (ReferenceEquals(language, Language))
            return;
        var texts = new List<Dictionary<uint, string>>();
        foreach (var file in _files)
            texts.Add(await ReadTexts(TakeAhead(file) ?? ReadRows(file, _provider), language));
        foreach (var (hash, text) in texts.SelectMany(part => part))
            _strings[hash] = text;
        Language = language;
        IsLoaded = true;
    }

    /// <summary>Reads one table in the current language.</summary>
    public async Task Load(string file, IPrototypeFileProvider fileProvider, bool defaultFromResource = true)
    {
        foreach (var (hash, text) in await ReadTexts(ReadRows(file, fileProvider), Language))
            _strings[hash] = text;
        IsLoaded = true;
    }

    public string GetString(uint hash) => _strings.GetValueOrDefault(hash, "");

    /// <summary>The text, or the key itself if there is none.</summary>
    public string GetString(string key)
    {
        if (_strings.TryGetValue(key.ToJenkins(), out var text))
            return text;
        Log.Info("not found string with key => " + key);
        return key;
    }

    private Task<List<LocalizationStringData>>? TakeAhead(string file)
    {
        if (_ahead is not { } ahead || ahead.File != file)
            return null;
        _ahead = null;
        return ahead.Rows;
    }

    private static async Task<List<LocalizationStringData>> ReadRows(string file, IPrototypeFileProvider provider) =>
        await CollectionRepository<LocalizationStringData>.LoadList(file, provider) ?? throw new FormatException($"{file} holds no texts");

    private static async Task<Dictionary<uint, string>> ReadTexts(Task<List<LocalizationStringData>> reading, Language language)
    {
        var rows = await reading;
        return await Flow.OnWorker(() => Texts(rows, language));
    }

    /// <summary>A text that nobody has translated yet is shown in English.</summary>
    private static Dictionary<uint, string> Texts(List<LocalizationStringData> rows, Language language)
    {
        var texts = new Dictionary<uint, string>(rows.Count);
        foreach (var row in rows)
        {
            var text = row.GetString(language);
            texts[row.id.ToJenkins()] = (text.IsValid() ? text : row.en).Replace("\\n", "\n");
        }

        return texts;
    }
}
