namespace Tovlin.Simulation.PlayerInfo;

/// <summary>What somebody has done with his life, as far as the town remembers it.</summary>
public sealed class Deeds(Context context)
{
    /// <summary>The answer that is remembered last.</summary>
    public Deed? Latest => Remembered().LastOrDefault();

    /// <summary>Beside the latest deed: one of his early years, and one of the late ones.</summary>
    public IEnumerable<Deed> Others()
    {
        var deeds = Remembered().SkipLast(1).ToList();
        return deeds.Take(1).Union(deeds.TakeLast(1));
    }

    /// <summary>
    /// In the order of a life. Several answers can come to the same: it was one of which everything has come about. Who has tried a story
    /// twice has only one deed of it.
    /// </summary>
    private List<Deed> Remembered()
    {
        var deeds =
            from story in context.StaticData.StoryEventPrototype.List
            from answer in story.Actions
            let triggers = answer.TriggersArray ?? []
            where Array.TrueForAll(triggers, context.DynamicData.GameTrigger.IsActivate)
            from trigger in triggers
            where LocalizationUtils.HasText(Deed.KeyOf(trigger))
            select new Deed(trigger, answer, story.ID);
        return [.. deeds.DistinctBy(deed => deed.Trigger).DistinctBy(deed => deed.Story)];
    }
}

/// <param name="Trigger">Set by the answer.</param>
/// <param name="Answer">What he said then.</param>
/// <param name="Story">The id of the visit.</param>
public sealed record Deed(string Trigger, StoryActionPrototype Answer, string Story)
{
    /// <summary>What it has left behind.</summary>
    public string Words => Text(KeyOf(Trigger));

    public static string KeyOf(string trigger) => $"life.left.{trigger}";
}
