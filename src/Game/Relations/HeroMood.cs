using System.Globalization;
using R3;

namespace Tovlin.Relations;

/// <summary>
/// How the hero looks and speaks. For some weeks after a loss nothing makes him smile or joke, and for some days after a great moment
/// nothing makes him cry. His face goes with what he says.
/// </summary>
public sealed class HeroMood : IService
{
    private const int DaysOfGrief = 60;
    private const int DaysOfPride = 15;

    /// <summary>For a smaller thing, or for as long as he speaks of something good.</summary>
    private const int DaysOfSmile = 5;

    /// <summary>What he mourns for, and when grief and pride end. It lies beside the life, so that a restart comforts nobody.</summary>
    private const string MemoryKey = "hero_mood";
    private const string DayFormat = "yyyy-MM-dd";

    /// <summary>Words about a step for a partner who isn't well with him.</summary>
    private const string InVain = "InVain";

    private static readonly PropertyType[] Proud = [PropertyType.Home, PropertyType.Transport, PropertyType.Relations];

    /// <summary>These tell what he needs, or belong to another feature.</summary>
    private static readonly PhraseType[] NeverGlad = [PhraseType.Custom, PhraseType.LowJoy, PhraseType.LowHealth, PhraseType.LowMoney];

    private readonly Services _services;
    private readonly DynamicData _data;

    public HeroMood(Context context)
    {
        (_services, _data) = (context.Services, context.DynamicData);
        context.Events.Properties.OnAnyPropertyChanged.Subscribe(OnChange);
        context.Events.Garage.OnGarageBuy.Subscribe(_ => BeProud());
        context.Events.Cycle.DayObservable.Subscribe(_ => Update());
        context.Events.SaveLoad.LoadAfterDeath += _ => Update();
        context.Events.SaveLoad.BeforeDataSave += _ => Remember();
        context.Events.SaveLoad.AfterDataLoaded += _ => context.Events.SaveLoad.WhenAllLoaded(Recall);
    }

    public ReactiveProperty<bool> IsGrieving { get; } = new();

    public ReactiveProperty<bool> IsProud { get; } = new();

    /// <summary>Nobody beams beside a partner whom he has hurt, or at her empty place. At the end of his years he is at peace.</summary>
    public Emotion Face => (IsProud.Value ? Emotion.Happy : _data.PlayerInfo.CurrentEmotion.Value) switch
    {
        _ when _data.PlayerInfo.Dead == DeathType.Age => Emotion.Happy,
        _ when IsGrieving.Value => Emotion.Sad,
        Emotion.Happy when _services.Partner.State is PartnerState.Hurt or PartnerState.Away => Emotion.Neutral,
        var mood => mood,
    };

    /// <summary>What he says of his loss; nothing when there is none.</summary>
    public CharacterPhrase? Complaint => IsGrieving.Value ? _services.Character.GetSadWords($"{_data.Character.Lost}") : null;

    /// <summary>Who is about to collapse says so, and nobody smiles at that.</summary>
    private bool IsAtHisLimit => _services.Health.IsCollapseNear || _services.Joy.IsCollapseNear;

    /// <summary>Everybody grows older with the year. Those words may have waited for weeks, above all while he was new in town.</summary>
    private bool IsLongAfterNewYear => _data.Cycle.CurrentDate.Month > 1;

    /// <summary>What he lacks most, when it makes him sad.</summary>
    private PhraseType Lack => _data.Health.Value.Value < _data.Joy.Value.Value ? PhraseType.LowHealth : PhraseType.LowJoy;

    /// <summary>What he says of it. Whoever speaks of something good smiles meanwhile, however he is.</summary>
    public CharacterPhrase Say(CharacterPhrase phrase)
    {
        var words = InPlaceOf(phrase);
        if (words == phrase && phrase.Type != PhraseType.Joke && !NeverGlad.Contains(phrase.Type))
            BeProud(DaysOfSmile);
        return words;
    }

    /// <summary>This phrase, or what he says when it would be too glad for his face, or too sad.</summary>
    public CharacterPhrase InPlaceOf(CharacterPhrase phrase) => phrase.Type switch
    {
        PhraseType.BirthDay when IsLongAfterNewYear && _services.Character.GetJoke() is { } joke => InPlaceOf(joke),
        PhraseType.LowHealth or PhraseType.LowJoy when Face == Emotion.Happy => _services.Character.GetSmilingWords(phrase.Type),
        var type when NeverGlad.Contains(type) => phrase,
        PhraseType.Relations when _services.Partner.State != PartnerState.Well => _services.Character.GetSadWords(InVain),
        _ when IsGrieving.Value => Complaint,
        var type when IsAtHisLimit || (type == PhraseType.Joke && Face == Emotion.Sad) => _services.Character.GetWords(Lack),
        _ => phrase,
    } ?? phrase;

    /// <summary>A new thing of the same kind comforts him. A partner does when she is back, not when he asks her.</summary>
    private void OnChange(PropertyChangeEventArgs change)
    {
        var character = _data.Character;
        if (character.Losses.Contains(change.Type))
            (character.Lost, character.GriefEnds) = (change.Type, _data.Cycle.CurrentDate.AddDays(DaysOfGrief));
        else if (change.Type == character.Lost && change.Type != PropertyType.Relations)
            character.GriefEnds = default;
        if (change.Type.IsEnvironment() && change.Id.IsValid() && !character.Losses.Contains(change.Type))
            BeProud(Proud.Contains(change.Type) ? DaysOfPride : DaysOfSmile);
        Update();
    }

    private void BeProud(int days = DaysOfPride)
    {
        var (character, end) = (_data.Character, _data.Cycle.CurrentDate.AddDays(days));
        character.PrideEnds = end > character.PrideEnds ? end : character.PrideEnds;
        Update();
    }

    private void Update()
    {
        var (today, character) = (_data.Cycle.CurrentDate, _data.Character);
        IsProud.Value = today < character.PrideEnds && !IsAtHisLimit;
        IsGrieving.Value = today < character.GriefEnds
            && (character.Lost != PropertyType.Relations || _services.Partner.State != PartnerState.Well);
    }

    private void Remember()
    {
        var character = _data.Character;
        var days = new[] { character.GriefEnds, character.PrideEnds }.Select(day => day.ToString(DayFormat, CultureInfo.InvariantCulture));
        World.Current.Preferences.SetText(MemoryKey, $"{character.Lost} {string.Join(' ', days)}");
    }

    private void Recall()
    {
        if (World.Current.Preferences.GetText(MemoryKey).Split(' ') is not [var lost, var grief, var pride]
            || !Enum.TryParse<PropertyType>(lost, out var kind))
            return;
        (_data.Character.Lost, _data.Character.GriefEnds, _data.Character.PrideEnds) =
            (kind, ReadDay(grief, DaysOfGrief), ReadDay(pride, DaysOfPride));
        Update();
    }

    /// <summary>The copy of an older life may be at another date. Nobody mourns for longer than usual because of that.</summary>
    private DateTime ReadDay(string text, int days) =>
        DateTime.TryParseExact(text, DayFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
            && day <= _data.Cycle.CurrentDate.AddDays(days) ? day : default;
}
