namespace Tovlin.Progression.Stories;

/// <summary>Who was here, and when: visits keep some distance, and those that are alike lie months apart.</summary>
public sealed class GuestBook(Context context)
{
    /// <summary>So long the hero has his home to himself.</summary>
    private const int DaysAlone = 25;

    /// <summary>Nor does anybody come in the last days before a bill.</summary>
    private const int DaysBeforeBill = 10;

    /// <summary>Nobody tells the same kind of joke again before that, nor comes with another matter.</summary>
    private const int MonthsApart = 6;

    private Dictionary<string, DateTime> Visits => context.DynamicData.StoryEvents.LastVisits;

    private DateTime Today => context.DynamicData.Cycle.CurrentDate;

    /// <summary>Somebody has only just left, or is about to come for his money.</summary>
    public bool IsFresh => Visits.Values.Any(day => Today < day.AddDays(DaysAlone)) || context.DynamicData.StoryEvents.OnTheirWay.Any(
        visit => visit.IsBill && visit.ConditionCompleteDate <= Today.AddDays(DaysBeforeBill));

    public void Sign(StoryEventPrototype row)
    {
        foreach (var mark in MarksOf(row))
            Visits[mark] = Today;
    }

    /// <summary>Who comes back because of an answer may do so as soon as his row says.</summary>
    public bool HasRoomFor(StoryEventPrototype row)
    {
        var months = Math.Min(row.Delay?.DelayMonths ?? MonthsApart, MonthsApart);
        return !MarksOf(row).Any(mark => Visits.TryGetValue(mark, out var day) && Today < day.AddMonths(months));
    }

    private static IEnumerable<string> MarksOf(StoryEventPrototype row) => new[] { row.Key, row.Plot }.Where(mark => mark.Length > 0);
}
