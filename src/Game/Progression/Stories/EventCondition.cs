namespace Tovlin.Progression.Stories;

/// <summary>Everything that a story waits for, and the delay between that moment and the story.</summary>
public sealed class EventCondition
{
    private EventCondition()
    {
    }

    /// <summary>The id of a tutorial that the player must have finished; empty if there is none.</summary>
    public string CompletedSequenceId { get; private set; } = "";

    public int DelayDays { get; private set; }

    public int DelayMonths { get; private set; }

    /// <summary>The kind of thing that the story asks for. Only <see cref="PropertyType.Work"/> is checked.</summary>
    public PropertyType Property { get; private set; } = PropertyType.None;

    public int PropertyLevel { get; private set; }

    /// <summary>The id of the thing that the story asks for. If it is set, the level doesn't count.</summary>
    public string PropertyId { get; private set; } = "";

    public List<ICondition> Conditions { get; } = [];

    public List<string> RequiredTriggered { get; private set; } = [];

    /// <summary>The triggers that must not have fired. Each still has the "!" from the table.</summary>
    public List<string> RequiredNotTriggered { get; private set; } = [];

    /// <summary>Joins all conditions of a row into one; null if it has none.</summary>
    public static EventCondition? Create(StoryEventPrototype row, Context context, ConditionFabric fabric)
    {
        if (row.Conditions is not { Count: > 0 } && row.TypedConditions is not { Count: > 0 })
            return null;
        var condition = new EventCondition();
        foreach (var entry in row.Conditions ?? [])
            condition.Add(entry);
        foreach (var entry in row.TypedConditions ?? [])
            condition.Add(entry, context, fabric);
        return condition;
    }

    public bool IsMet(Context context)
    {
        var data = context.DynamicData;
        return (CompletedSequenceId.IsNullOrEmpty() || data.Tutorial.TutorialsDone.Contains(CompletedSequenceId))
            && RequiredTriggered.TrueForAll(data.GameTrigger.IsActivate)
            && !RequiredNotTriggered.Exists(trigger => data.GameTrigger.IsActivate(trigger[1..]))
            && (Property != PropertyType.Work || HasWork(context))
            && Conditions.TrueForAll(condition => condition.CheckCondition());
    }

    /// <summary>Whether the story waits for nothing but a job of this level.</summary>
    public bool WaitsOnlyForJob(int level) =>
        Property == PropertyType.Work && PropertyId.IsNullOrEmpty() && PropertyLevel == level
        && RequiredTriggered.Count == 0 && Conditions.Count == 0;

    /// <summary>The day on which the story is due if its conditions are met today.</summary>
    public DateTime DueFrom(DateTime today) => today.AddMonths(DelayMonths).AddDays(DelayDays);

    private bool HasWork(Context context) => PropertyId.IsValid()
        ? context.Services.Work.HaveExperience(PropertyId)
        : context.DynamicData.Work.Level >= PropertyLevel;

    /// <summary>Reads one entry of the row. If there are several, the values of the last one count.</summary>
    private void Add(ConditionJsonPrototype entry)
    {
        CompletedSequenceId = entry.TutorialId;
        (DelayMonths, DelayDays) = (entry.DelayMonths, entry.DelayDays);
        if (entry.Triggers is { Count: > 0 })
        {
            RequiredNotTriggered = entry.Triggers.FindAll(trigger => trigger.StartsWith('!'));
            RequiredTriggered = entry.Triggers.FindAll(trigger => !trigger.StartsWith('!'));
        }

        Property = entry.StatType switch
        {
            "education_stat" => PropertyType.Education,
            "job_stat" => PropertyType.Work,
            "relation" => PropertyType.Relations,
            _ => Property,
        };
        if (!int.TryParse(entry.StatValue, out var level))
            PropertyId = entry.StatValue ?? "";
        PropertyLevel = level;
    }

    private void Add(ConditionPrototypeBase entry, Context context, ConditionFabric fabric)
    {
        if (fabric.Create(entry.Type) is not { } condition)
            return;
        condition.Init(context, entry.Value);
        Conditions.Add(condition);
    }
}
