namespace Tovlin.Progression.Stories;

/// <summary>What must be so before a story is due, and how long it takes from there.</summary>
public sealed class EventCondition
{
    private EventCondition()
    {
    }

    /// <summary>A tutorial that must be done; empty for none.</summary>
    public string CompletedSequenceId { get; private set; } = "";

    public int DelayDays { get; private set; }

    public int DelayMonths { get; private set; }

    /// <summary>Of the kinds that tables may name only jobs are asked for.</summary>
    public PropertyType Property { get; private set; } = PropertyType.None;

    public int PropertyLevel { get; private set; }

    /// <summary>Counts instead of the level, when there is one.</summary>
    public string PropertyId { get; private set; } = "";

    public List<ICondition> Conditions { get; } = [];

    public List<string> RequiredTriggered { get; private set; } = [];

    /// <summary>As the table writes them, with "!" before each.</summary>
    public List<string> RequiredNotTriggered { get; private set; } = [];

    /// <summary>All that a row asks for in one; null when it asks for nothing.</summary>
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

    /// <summary>Whether a job of this level is all that the story waits for.</summary>
    public bool WaitsOnlyForJob(int level) =>
        Property == PropertyType.Work && PropertyId.IsNullOrEmpty() && PropertyLevel == level
        && RequiredTriggered.Count == 0 && Conditions.Count == 0;

    /// <summary>The day from which the story is due when the conditions are met on this one.</summary>
    public DateTime DueFrom(DateTime today) => today.AddMonths(DelayMonths).AddDays(DelayDays);

    private bool HasWork(Context context) => PropertyId.IsValid()
        ? context.Services.Work.HaveExperience(PropertyId)
        : context.DynamicData.Work.Level >= PropertyLevel;

    /// <summary>Later entries take the place of earlier ones.</summary>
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
