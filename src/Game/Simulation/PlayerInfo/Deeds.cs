namespace Tovlin.Simulation.PlayerInfo;

/// <summary>What somebody has done with his life, as far as the town remembers it.</summary>
public sealed class Deeds(Context context)
{
    /// <summary>The kind of texts that say what a deed has left behind.</summary>
    public const string Left = "life.left";

    /// <summary>Stories up to this place in the queue are the choices of a life; the others are for the days between.</summary>
    private const int Choices = 2;

    /// <summary>What such an answer leaves behind may stand on the last page of his life.</summary>
    public static bool IsKept(string trigger) => LocalizationUtils.HasText($"{Left}.{trigger}");

    /// <summary>The answer that is remembered last.</summary>
    /// <param name="kind">Only answers that have such a text count.</param>
    public Deed? Latest(string kind) => Remembered(kind).LastOrDefault();

    /// <summary>Beside the latest deed: one of his early years, and one of the late ones.</summary>
    public IEnumerable<Deed> Others()
    {
        var deeds = Remembered(Left).SkipLast(1).ToList();
        if (deeds.FindAll(deed => deed.Priority <= Choices) is { Count: > 0 } choices)
            deeds = choices;
        return deeds.Take(1).Union(deeds.TakeLast(1));
    }

    /// <summary>In the order of a life. Several answers can come to the same: it was one of which everything has come about.</summary>
    private List<Deed> Remembered(string kind)
    {
        var deeds =
            from story in context.StaticData.StoryEventPrototype.List
            from answer in story.Actions
            let triggers = answer.TriggersArray ?? []
            where Array.TrueForAll(triggers, context.DynamicData.GameTrigger.IsActivate)
            from trigger in triggers
            where LocalizationUtils.HasText($"{kind}.{trigger}")
            select new Deed(trigger, answer, story.Priority);
        return [.. deeds.DistinctBy(deed => deed.Trigger)];
    }
}

/// <param name="Trigger">Texts about it end in this word.</param>
/// <param name="Answer">What he said then.</param>
/// <param name="Priority">Of the story.</param>
public sealed record Deed(string Trigger, StoryActionPrototype Answer, int Priority)
{
    /// <summary>What it has left behind.</summary>
    public string Words => Text($"{Deeds.Left}.{Trigger}");
}
