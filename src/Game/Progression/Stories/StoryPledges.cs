namespace Tovlin.Progression.Stories;

/// <summary>What guests have left in the hero's room until they stand at his door again.</summary>
public sealed class StoryPledges(Context context)
{
    /// <summary>The picture of it; null when there is nothing.</summary>
    public string? Current => All.Select(story => StoryOutcomes.Loaded.LeftBehind[story.Id]).FirstOrDefault();

    private IEnumerable<StoryEvent> All => context.DynamicData.StoryEvents.AutoStories.Where(
        story => StoryOutcomes.Loaded.LeftBehind.ContainsKey(story.Id) && IsOnItsWay(story));

    /// <summary>All that is left of this guest is what he has put down in the room.</summary>
    public bool HasMovedOut(string guest) => All.Any(story => story.Key == guest);

    private bool IsOnItsWay(StoryEvent story) =>
        !context.DynamicData.StoryEvents.CompletedStories.Contains(story.Id)
        && (story.ConditionCompleteDate != StoryEvent.NotMet || story.Conditions.TrueForAll(condition => condition.IsMet(context)));
}
