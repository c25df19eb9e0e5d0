using R3;

namespace Tovlin.Simulation.Character;

/// <summary>What the hero has to say about the life. A phrase waits until the main screen has room for it.</summary>
public sealed partial class CharacterSystem : IService
{
    /// <summary>Begins the ids of the partner's rows. Those that are just the key of a relation hold what the hero says about it.</summary>
    private const string PartnersRow = "partner_";

    /// <summary>Begins the ids of the rows in which a friend is glad with him.</summary>
    private const string CheerRow = "cheer_";

    /// <summary>Begins the ids of the rows for what he has lost.</summary>
    private const string GriefRow = "grief_";

    /// <summary>Begins the ids of the rows for what he lacks, but says with a smile.</summary>
    private const string SmileRow = "smile_";

    /// <summary>Whoever hears a line again after so many others has forgotten it.</summary>
    private const int Memory = 150;

    private readonly CharacterContainer.Dynamic _dynamic;
    private readonly StaticData _staticData;
    private List<PhraseData> _phrases = [];

    public CharacterSystem(Context context)
    {
        _dynamic = context.DynamicData.Character;
        _staticData = context.StaticData;
        context.Events.SaveLoad.LoadAfterDeath += data => _dynamic.CompletedJoke = data.Character.CompletedJoke;
        context.Events.SaveLoad.AfterDataLoaded += data => _dynamic.Said = [.. data.Character.Said];
        context.Events.SaveLoad.BeforeDataSave += data =>
            (data.Character.CompletedJoke, data.Character.Said) = (_dynamic.CompletedJoke, [.. _dynamic.Said]);
        context.Events.Loading.OnLoadStep.Where(step => step == 3).Subscribe(_ => ReadPhrases());
    }

    public void OnSalary() => ShowBy(PhraseType.Salary);

    public void OnBirthDay(int age) => ShowBy(PhraseType.BirthDay);

    public void OnLowJoy() => ShowBy(PhraseType.LowJoy);

    public void OnLowHealth() => ShowBy(PhraseType.LowHealth);

    public void OnLowMoney() => ShowBy(PhraseType.LowMoney);

    public void OnJoke()
    {
        if (!_dynamic.NextCharacterMainMenuDialog.ContainsKey(PhraseType.Joke) && GetJoke() is { } joke)
            AddCharacterDialog(joke);
    }

    public CharacterPhrase? GetJoke() => GetWords(PhraseType.Joke);

    /// <summary>What he says on this occasion; nothing when the table has no words for it.</summary>
    public CharacterPhrase? GetWords(PhraseType type) => Phrase(type, GetPhraseByType(type));

    /// <summary>What the partner of this step of the relation has to say; nothing when the table gives her no words.</summary>
    public CharacterPhrase? GetPartnersWords(string? relationKey) => GetWords(PartnersRow + relationKey);

    /// <summary>What a friend says to something new of his, and the friend's picture; nothing when the table has no words for it.</summary>
    public (string Friend, string Words)? GetCheer(string key) =>
        _staticData.PhrasesPrototype.List.Find(row => row.ID == CheerRow + key) is { } row ? (row.Speaker, Text(row.Phrases)) : null;

    /// <summary>What he says of something that he has lost; nothing when the table has no words for it.</summary>
    public CharacterPhrase? GetSadWords(string loss) => GetWords(GriefRow + loss);

    /// <summary>What he says when he lacks something and is glad all the same; nothing when the table has no words for it.</summary>
    public CharacterPhrase? GetSmilingWords(PhraseType lack) => GetWords(SmileRow + lack);

    /// <summary>The text keys of this row take turns, the first one first. Nothing when the table has none.</summary>
    public string? GetLine(string id) => _phrases.Find(row => row.Id == id) is { Values.Length: > 0 } row ? OldestOf(row.Values) : null;

    /// <summary>Something was bought: it is remembered as the latest of its kind, and the hero says something about it.</summary>
    public void OnPropertyBought(BaseElementPrototype row)
    {
        _dynamic.UpdatedProperty.RemoveAll(other => other.Type == row.Type);
        _dynamic.UpdatedProperty.Add(row);
        if (!_dynamic.Losses.Contains(row.Type))
            AddPhrases(row.Type, row.Key);
    }

    public void AddPhrases(PropertyType type, string key)
    {
        if (type == PropertyType.Food)
            _dynamic.PendingFoodBoughtPhrase = null;
        if (GetPhraseByType(type, key) is not { } row || Phrase(row.PhraseType, NextKey(row)) is not { } phrase)
            return;
        if (type == PropertyType.Food)
            _dynamic.PendingFoodBoughtPhrase = phrase;
        SayFirst(phrase);
    }

    /// <summary>The phrases about this very thing, or else those about its kind.</summary>
    public PhraseData? GetPhraseByType(PropertyType type, string key) =>
        _phrases.Find(row => row.Id == key) ?? _phrases.Find(row => row.PhraseType.ToString() == type.ToString());

    /// <summary>One text key for the occasion; empty when there is none.</summary>
    public string GetPhraseByType(PhraseType type) => _phrases.Find(row => row.PhraseType == type) is { } row ? NextKey(row) : "";

    public void ShowBy(PhraseType type)
    {
        if (GetWords(type) is { } phrase)
            AddCharacterDialog(phrase);
    }

    /// <summary>A line of another feature.</summary>
    public void AddCustomPhrase(string key) =>
        AddCharacterDialog(new() { Type = PhraseType.Custom, Phrase = Text(key) });

    /// <summary>Of each kind only the newest waits.</summary>
    public void AddCharacterDialog(CharacterPhrase phrase) => _dynamic.NextCharacterMainMenuDialog[phrase.Type] = phrase;

    /// <summary>While the new thing is in sight he speaks of it, and not of his birthday.</summary>
    private void SayFirst(CharacterPhrase phrase)
    {
        KeyValuePair<PhraseType, CharacterPhrase>[] others =
            [.. _dynamic.NextCharacterMainMenuDialog.Where(other => other.Key != phrase.Type)];
        _dynamic.NextCharacterMainMenuDialog.Clear();
        AddCharacterDialog(phrase);
        foreach (var (_, other) in others)
            AddCharacterDialog(other);
    }

    private CharacterPhrase? GetWords(string id) =>
        _phrases.Find(row => row.Id == id) is { } row ? Phrase(row.PhraseType, NextKey(row)) : null;

    /// <summary>
    /// What was heard longest ago, or never. Rows share lines: what was said about the last shirt may come up for the next one, and waits
    /// for another turn.
    /// </summary>
    private string NextKey(PhraseData row) => OldestOf(row.Values.Select(_ => row.AnyKey()));

    private string OldestOf(IEnumerable<string> keys)
    {
        var key = keys.MinBy(_dynamic.Said.IndexOf);
        if (key is null)
            return "";
        _dynamic.Said.Remove(key);
        _dynamic.Said.Add(key);
        if (_dynamic.Said.Count > Memory)
            _dynamic.Said.RemoveAt(0);
        return key;
    }

    private static CharacterPhrase? Phrase(PhraseType type, string key) =>
        key.Length == 0 ? null : new() { Type = type, Phrase = Text(key) };

    private void ReadPhrases() => _phrases =
    [
        .. _staticData.PhrasesPrototype.List.Select(row => new PhraseData(
            row.ID,
            row.Type,
            row.Emotion,
            row.Phrases.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))),
    ];
}
