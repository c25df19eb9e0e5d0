namespace Tovlin.Progression.Stories;

/// <summary>A story with its state in this life.</summary>
public sealed class StoryEvent(StoryEventPrototype prototype)
{
    /// <summary>The date of a story whose conditions have not been met yet.</summary>
    public static readonly DateTime NotMet = DateTime.MaxValue;

    public StoryEventPrototype Prototype { get; } = prototype;

    public string Id => Prototype.ID;

    public string Key => Prototype.Key;

    public int Priority => Prototype.Priority;

    public bool Manual => Prototype.Manual;

    /// <summary>
    /// Whether the guest looks worried. If the row doesn't tell what he feels, he is worried when no answer brings a gain, and in all
    /// manual stories, because those come when the hero needs help.
    /// </summary>
    public bool IsBadNews => Prototype.RelationEmotion switch
    {
        "" => Manual || !Actions.Exists(answer => answer is { Enabled: true, IsGain: true }),
        var feeling => feeling != nameof(CharacterEmotionType.Happiness),
    };

    public List<StoryActionPrototype> Actions => Prototype.Actions;

    /// <summary>
    /// The day of the game's calendar from which the story is due. It is set when the conditions are met, and they aren't checked again
    /// after that.
    /// </summary>
    public DateTime ConditionCompleteDate { get; set; } = NotMet;

    /// <summary>The conditions of the story, joined into one; empty if it is always due.</summary>
    public List<EventCondition> Conditions { get; init; } = [];

    public List<ICondition> ConditionsNew { get; } = [];

    public string GetLocalizedDesc() => Text(Id);

    public string GetLocalizedResult(string key) => Text(key);

    public StorySave GetSave() => new() { Id = Id, ConditionCompleteDate = ConditionCompleteDate };
}
