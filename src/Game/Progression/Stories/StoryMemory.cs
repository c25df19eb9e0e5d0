namespace Tovlin.Progression.Stories;

/// <summary>What people remember of his answers, in this life and in the next.</summary>
public sealed class StoryMemory(Context context)
{
    /// <summary>A story that asks for a trigger with this before it asks for an answer of the life before.</summary>
    public const string LastLife = "last_";

    /// <summary>The triggers that have opened a door end so.</summary>
    private const string Door = "Unlocked";

    /// <summary>What he knew, and his answers of which somebody will speak in the next life.</summary>
    public IReadOnlyList<string> Marks =>
    [
        .. context.DynamicData.GameTrigger.Events.Where(trigger => trigger.Value && trigger.Key.EndsWith(Door, StringComparison.Ordinal))
            .Select(trigger => LastLife + trigger.Key.Replace(LastLife, "", StringComparison.Ordinal))
            .Distinct(),
        .. context.StaticData.StoryEventPrototype.List.SelectMany(row => row.Conditions)
            .SelectMany(condition => condition.Triggers ?? [])
            .Distinct()
            .Where(trigger => trigger.StartsWith(LastLife, StringComparison.Ordinal)
                && context.DynamicData.GameTrigger.IsActivate(trigger[LastLife.Length..])),
    ];

    /// <summary>
    /// The text of this key. Who remembers one of his answers has words of his own for it: there the trigger stands behind the key.
    /// </summary>
    public string Recall(string key) => Text(context.DynamicData.GameTrigger.Events
        .Where(trigger => trigger.Value).Select(trigger => $"{key}.{trigger.Key}").FirstOrDefault(LocalizationUtils.HasText) ?? key);

    /// <param name="marks">Those of the life before.</param>
    public void Inherit(IEnumerable<string> marks)
    {
        foreach (var mark in marks)
            context.Services.Trigger.Invoke(mark, removeAfterInvoke: true);
    }
}
