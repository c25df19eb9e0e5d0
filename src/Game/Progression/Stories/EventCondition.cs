namespace Tovlin.Progression.Stories;

/// <summary>What must be so before a story is due, and how long it takes from there.</summary>
public sealed class EventCondition
{
    private string _completedSequenceId = "";
    private int _delayMonths;
    private int _delayDays;
    private string[] _triggers = [];
    private bool _needsWork;
    private int _workLevel;
    private string _workId = "";
    private readonly List<ICondition> _conditions = [];

    private EventCondition()
    {
    }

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
        return (_completedSequenceId.IsNullOrEmpty() || data.Tutorial.TutorialsDone.Contains(_completedSequenceId))
            && _triggers.All(trigger => IsAsWanted(trigger, data.GameTrigger))
            && (!_needsWork || HasWork(context))
            && _conditions.TrueForAll(condition => condition.CheckCondition());
    }

    /// <summary>The day from which the story is due when the conditions are met on this one.</summary>
    public DateTime DueFrom(DateTime today) => today.AddMonths(_delayMonths).AddDays(_delayDays);

    /// <summary>A trigger with "!" before it must not have fired.</summary>
    private static bool IsAsWanted(string trigger, GameTriggerContainer.Dynamic fired) =>
        trigger.StartsWith('!') ? !fired.IsActivate(trigger[1..]) : fired.IsActivate(trigger);

    private bool HasWork(Context context) => _workId.IsValid()
        ? context.Services.Work.HaveExperience(_workId)
        : context.DynamicData.Work.Level >= _workLevel;

    /// <summary>Later entries take the place of earlier ones.</summary>
    private void Add(ConditionJsonPrototype entry)
    {
        _completedSequenceId = entry.TutorialId;
        (_delayMonths, _delayDays) = (entry.DelayMonths, entry.DelayDays);
        if (entry.Triggers is { Count: > 0 })
            _triggers = [.. entry.Triggers];

        // Of the kinds that tables may name only jobs are asked for.
        if (entry.StatType is "job_stat" or "education_stat" or "relation")
            _needsWork = entry.StatType == "job_stat";
        if (int.TryParse(entry.StatValue, out _workLevel))
            return;
        _workId = entry.StatValue ?? "";
    }

    private void Add(ConditionPrototypeBase entry, Context context, ConditionFabric fabric)
    {
        if (fabric.Create(entry.Type) is not { } condition)
            return;
        condition.Init(context, entry.Value);
        _conditions.Add(condition);
    }
}
