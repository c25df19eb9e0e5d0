namespace Tovlin.Progression.Stories;

/// <summary>A story in this life.</summary>
public sealed class StoryEvent(StoryEventPrototype prototype)
{
    /// <summary>The conditions were never met so far.</summary>
    public static readonly DateTime NotMet = DateTime.MaxValue;

    public StoryEventPrototype Prototype { get; } = prototype;

    public string Id => Prototype.ID;

    public string Key => Prototype.Key;

    public int Priority => Prototype.Priority;

    public bool Manual => Prototype.Manual;

    /// <summary>As the row says, or else when nothing good can come of it, or when somebody has come to the rescue.</summary>
    public bool IsBadNews => Prototype.RelationEmotion switch
    {
        "" => Manual || !Actions.Exists(answer => answer is { Enabled: true, IsGain: true }),
        var feeling => feeling != nameof(CharacterEmotionType.Happiness),
    };

    public List<StoryActionPrototype> Actions => Prototype.Actions;

    /// <summary>The day of the game's calendar from which it is due. Once it is set, only the calendar counts.</summary>
    public DateTime ConditionCompleteDate { get; set; } = NotMet;

    /// <summary>One that holds all that its row asks for; none when it is due at any time.</summary>
    public List<EventCondition> Conditions { get; init; } = [];

    public List<ICondition> ConditionsNew { get; } = [];

    public string GetLocalizedDesc() => Text(Id);

    public string GetLocalizedResult(string key) => Text(key);

    public StorySave GetSave() => new() { Id = Id, ConditionCompleteDate = ConditionCompleteDate };
}
