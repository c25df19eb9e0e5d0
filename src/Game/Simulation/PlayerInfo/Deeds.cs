namespace Tovlin.Simulation.PlayerInfo;

/// <summary>The hero's deeds: answers in stories whose consequences the town remembers after his life.</summary>
public sealed class Deeds(Context context)
{
    /// <summary>The latest deed; null if there is none.</summary>
    public Deed? Latest => FindDeeds().LastOrDefault();

    /// <summary>Up to two more deeds: the first of the hero's life, and the last one before <see cref="Latest"/>.</summary>
    public IEnumerable<Deed> Others()
    {
        var deeds = FindDeeds().SkipLast(1).ToList();
        return deeds.Take(1).Union(deeds.TakeLast(1));
    }

    /// <summary>
    /// All deeds in the order of a life. If several answers could have had the same consequence, the first one counts whose triggers have
    /// all fired. A story that was played twice counts once.
    /// </summary>
    private List<Deed> FindDeeds()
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

/// <param name="Trigger">The trigger that the answer fired.</param>
/// <param name="Answer">What the hero answered.</param>
/// <param name="Story">The id of the story.</param>
public sealed record Deed(string Trigger, StoryActionPrototype Answer, string Story)
{
    /// <summary>The text about the consequence of the answer.</summary>
    public string Words => Text(KeyOf(Trigger));

    public static string KeyOf(string trigger) => $"life.left.{trigger}";
}
