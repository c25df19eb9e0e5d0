using R3;

namespace Tovlin.Relations;

/// <summary>
/// How the hero looks and speaks. For some weeks after a loss nothing makes him smile or joke, and for some days after a great moment
/// nothing makes him cry.
/// </summary>
public sealed class HeroMood : IService
{
    private const int DaysOfGrief = 60;
    private const int DaysOfPride = 15;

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
        context.Events.Story.OnStoryEnd.Subscribe(OnVisit);
        context.Events.Cycle.DayObservable.Subscribe(_ => Update());
        context.Events.SaveLoad.LoadAfterDeath += _ => Update();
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

    /// <summary>This phrase, or what he says when it would be too glad.</summary>
    public CharacterPhrase InPlaceOf(CharacterPhrase phrase) =>
        NeverGlad.Contains(phrase.Type) ? phrase
        : phrase.Type == PhraseType.Relations && _services.Partner.State != PartnerState.Well
            ? _services.Character.GetSadWords(InVain) ?? phrase
        : Complaint ?? phrase;

    /// <summary>A new thing of the same kind comforts him. A partner does when she is back, not when he asks her.</summary>
    private void OnChange(PropertyChangeEventArgs change)
    {
        var character = _data.Character;
        if (character.Losses.Contains(change.Type))
            (character.Lost, character.GriefEnds) = (change.Type, _data.Cycle.CurrentDate.AddDays(DaysOfGrief));
        else if (change.Type == character.Lost && change.Type != PropertyType.Relations)
            character.GriefEnds = default;
        if (Proud.Contains(change.Type) && change.Id.IsValid() && !character.Losses.Contains(change.Type))
            BeProud();
        Update();
    }

    /// <summary>She was away, and is home again.</summary>
    private void OnVisit(StoryEvent story)
    {
        if (story.Prototype.PartnerUntilThen == PartnerState.Away && _services.Partner.IsGladWithHim)
            BeProud();
    }

    private void BeProud()
    {
        _data.Character.PrideEnds = _data.Cycle.CurrentDate.AddDays(DaysOfPride);
        Update();
    }

    private void Update()
    {
        var (today, character) = (_data.Cycle.CurrentDate, _data.Character);
        IsProud.Value = today < character.PrideEnds;
        IsGrieving.Value = today < character.GriefEnds
            && (character.Lost != PropertyType.Relations || _services.Partner.State != PartnerState.Well);
    }
}
