using R3;

namespace Tovlin.Simulation.Character;

/// <summary>Chooses what the hero says about his life. A phrase waits until the main screen can show it.</summary>
public sealed partial class CharacterSystem : IService
{
    private readonly CharacterContainer.Dynamic _dynamic;
    private readonly StaticData _staticData;
    private List<PhraseData> _phrases = [];

    public CharacterSystem(Context context)
    {
        _dynamic = context.DynamicData.Character;
        _staticData = context.StaticData;
        context.Events.SaveLoad.LoadAfterDeath += data => _dynamic.CompletedJoke = data.Character.CompletedJoke;
        context.Events.SaveLoad.BeforeDataSave += data => data.Character.CompletedJoke = _dynamic.CompletedJoke;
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

    public CharacterPhrase? GetJoke() => Phrase(PhraseType.Joke, GetPhraseByType(PhraseType.Joke));

    /// <summary>Remembers a purchase as the latest of its kind, and lets the hero say something about it.</summary>
    public void OnPropertyBought(BaseElementPrototype row)
    {
        _dynamic.UpdatedProperty.RemoveAll(other => other.Type == row.Type);
        _dynamic.UpdatedProperty.Add(row);
        AddPhrases(row.Type, row.Key);
    }

    public void AddPhrases(PropertyType type, string key)
    {
        if (type == PropertyType.Food)
            _dynamic.PendingFoodBoughtPhrase = null;
        if (GetPhraseByType(type, key) is not { } row || Phrase(row.PhraseType, row.AnyKey()) is not { } phrase)
            return;
        if (type == PropertyType.Food)
            _dynamic.PendingFoodBoughtPhrase = phrase;
        AddCharacterDialog(phrase);
    }

    /// <summary>The phrases about the thing with this key or, if there are none, those about its kind.</summary>
    public PhraseData? GetPhraseByType(PropertyType type, string key) =>
        _phrases.Find(row => row.Id == key) ?? _phrases.Find(row => row.PhraseType.ToString() == type.ToString());

    /// <summary>One text key for the occasion, by chance; empty when there is none.</summary>
    public string GetPhraseByType(PhraseType type) => _phrases.Find(row => row.PhraseType == type)?.AnyKey() ?? "";

    public void ShowBy(PhraseType type)
    {
        if (Phrase(type, GetPhraseByType(type)) is { } phrase)
            AddCharacterDialog(phrase);
    }

    /// <summary>Lets the hero say a text that another feature has chosen.</summary>
    public void AddCustomPhrase(string key) =>
        AddCharacterDialog(new() { Type = PhraseType.Custom, Phrase = Text(key) });

    /// <summary>Queues a phrase for the main screen. It replaces a waiting phrase of the same kind.</summary>
    public void AddCharacterDialog(CharacterPhrase phrase) => _dynamic.NextCharacterMainMenuDialog[phrase.Type] = phrase;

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
