using R3;

namespace Tovlin.Progression.Stories;

public sealed class StoryEvents
{
    /// <summary>Comes when an answer has opened jobs. It passes their ids.</summary>
    public Subject<IReadOnlyList<string>> OnNewJobsActivated = new();

    /// <summary>Comes when a story was queued.</summary>
    public Subject<StoryEvent> OnNextStoryEventAvailable = new();

    /// <summary>Comes when the player has got everything that the story brings.</summary>
    public Subject<StoryEvent> OnStoryEnd = new();
}
