namespace Tovlin.Simulation.PlayerInfo;

/// <summary>What somebody has done with his life, as far as the town remembers it.</summary>
public sealed class Deeds(Context context)
{
    /// <summary>The kind of texts that say what a deed has left behind.</summary>
    public const string Left = "life.left";

    /// <summary>Stories up to this place in the queue are the choices of a life; the others are for the days between.</summary>
    private const int Choices = 2;
    private const int FewMonths = 3;

    /// <summary>What such an answer leaves behind may stand on the last page of his life.</summary>
    public static bool IsKept(string trigger) => LocalizationUtils.HasText($"{Left}.{trigger}");

    /// <summary>The answer that is remembered last, by its trigger.</summary>
    /// <param name="kind">Only answers that have such a text count.</param>
    public string? Latest(string kind) => Remembered(kind).LastOrDefault()?.Trigger;

    /// <summary>Beside the latest deed: one of his early years, one of the late ones, and the time that he threw away.</summary>
    public IEnumerable<string> Others()
    {
        var deeds = Remembered(Left).SkipLast(1).ToList();
        if (deeds.FindAll(deed => deed.Priority <= Choices) is { Count: > 0 } choices)
            deeds = choices;
        foreach (var deed in deeds.Take(1).Union(deeds.TakeLast(1)))
            yield return Text($"{Left}.{deed.Trigger}");
        if (LostMonths is >= FewMonths and var months)
            yield return Text("life.lost", months);
    }

    /// <summary>Bad health shortens a life, and so do some answers.</summary>
    private int LostMonths
    {
        get
        {
            var settings = context.StaticData.GeneralSettings;
            var fullLife = context.DynamicData.Cycle.Birthday.AddYears(settings.MaxAge - settings.StartAge);
            return (int)(fullLife - context.DynamicData.PlayerInfo.AgeDeathTime).TotalDays / PlayerUtils.DaysInMonth;
        }
    }

    /// <summary>In the order of a life. Several answers can come to the same.</summary>
    private List<Deed> Remembered(string kind)
    {
        var deeds =
            from story in context.StaticData.StoryEventPrototype.List
            from answer in story.Actions
            from trigger in answer.TriggersArray ?? []
            where context.DynamicData.GameTrigger.IsActivate(trigger)
            where LocalizationUtils.HasText($"{kind}.{trigger}")
            select new Deed(trigger, story.Priority);
        return [.. deeds.DistinctBy(deed => deed.Trigger)];
    }

    private sealed record Deed(string Trigger, int Priority);
}
