using R3;

namespace Tovlin.Progression.Stories;

public sealed class StoryEvents
{
    /// <summary>Ids of the jobs that an answer has opened.</summary>
    public Subject<IReadOnlyList<string>> OnNewJobsActivated = new();

    /// <summary>A story was queued.</summary>
    public Subject<StoryEvent> OnNextStoryEventAvailable = new();

    /// <summary>Everything that a story brings has been given.</summary>
    public Subject<StoryEvent> OnStoryEnd = new();
}
