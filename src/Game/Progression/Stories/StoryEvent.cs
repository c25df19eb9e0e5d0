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

    public List<StoryActionPrototype> Actions => Prototype.Actions;

    /// <summary>The day of the game's calendar from which it is due. Once it is set, only the calendar counts.</summary>
    public DateTime ConditionCompleteDate { get; set; } = NotMet;

    /// <summary>Null when it is due at any time.</summary>
    public EventCondition? Condition { get; init; }

    public string GetLocalizedDesc() => Text(Id);

    public StorySave GetSave() => new() { Id = Id, ConditionCompleteDate = ConditionCompleteDate };
}
