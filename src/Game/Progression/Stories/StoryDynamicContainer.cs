namespace Tovlin.Progression.Stories;

public sealed class StoryDynamicContainer
{
    /// <summary>Whether the player has bought stories without adverts. He keeps that over all lives.</summary>
    public bool RemoveAds;

    /// <summary>Set when a story starts another one at its end. Nothing reads it yet.</summary>
    public bool RemoveTimerForNext;
    public HashSet<string> CompletedStories = [];

    /// <summary>The stories that wait to be shown.</summary>
    public Queue<StoryEvent> ShowQueue = [];

    /// <summary>The stories that come by themselves. The first one that is due is shown next.</summary>
    public List<StoryEvent> AutoStories = [];

    public Queue<StoryEvent> ManualStories = [];
    public Queue<StoryEvent> WorkChoiceStories = [];

    /// <summary>Whether the player can try another answer after the outcome. Manual stories don't allow it.</summary>
    public bool HaveReroll;

    /// <summary>How many stories the player has seen since the last break.</summary>
    public int CurrentConsecutiveShownEvents;

    /// <summary>When the last break between stories began, on the game's clock.</summary>
    public DateTime LastEventPackEndTime;
}
