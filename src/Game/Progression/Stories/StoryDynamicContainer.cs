namespace Tovlin.Progression.Stories;

public sealed class StoryDynamicContainer
{
    /// <summary>Answers and second tries cost no advert. Bought once, it stays for all lives.</summary>
    public bool RemoveAds;

    /// <summary>The next story follows the one before at once.</summary>
    public bool RemoveTimerForNext;
    public HashSet<string> CompletedStories = [];

    /// <summary>What waits to be shown.</summary>
    public Queue<StoryEvent> ShowQueue = [];

    /// <summary>Those that come by themselves, in the order in which they are tried.</summary>
    public List<StoryEvent> AutoStories = [];

    public Queue<StoryEvent> ManualStories = [];
    public Queue<StoryEvent> WorkChoiceStories = [];

    /// <summary>Stories that come by themselves may be tried a second time.</summary>
    public bool HaveReroll;

    /// <summary>Stories of the present pack.</summary>
    public int CurrentConsecutiveShownEvents;

    /// <summary>When the last pack was full, on the game's clock.</summary>
    public DateTime LastEventPackEndTime;
}
