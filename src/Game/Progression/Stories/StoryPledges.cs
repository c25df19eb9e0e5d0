namespace Tovlin.Progression.Stories;

/// <summary>Things that guests have left in the hero's room until they come back with a certain story.</summary>
public sealed class StoryPledges(Context context)
{
    /// <summary>The name of the picture of the thing in the room; null if there is none.</summary>
    public string? Current => ComingStories.Select(story => StoryOutcomes.Loaded.LeftBehind[story.Id]).FirstOrDefault();

    private IEnumerable<StoryEvent> ComingStories => context.DynamicData.StoryEvents.AutoStories.Where(
        story => StoryOutcomes.Loaded.LeftBehind.ContainsKey(story.Id) && IsComing(story));

    /// <summary>Whether this guest is away and has left a thing in the room.</summary>
    public bool HasMovedOut(string guest) => ComingStories.Any(story => story.Key == guest);

    private bool IsComing(StoryEvent story) =>
        !context.DynamicData.StoryEvents.CompletedStories.Contains(story.Id)
        && (story.ConditionCompleteDate != StoryEvent.NotMet || story.Conditions.TrueForAll(condition => condition.IsMet(context)));
}
