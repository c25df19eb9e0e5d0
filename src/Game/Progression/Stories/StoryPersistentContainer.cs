namespace Tovlin.Progression.Stories;

public sealed class StoryPersistentContainer
{
    public bool RemoveAds;
    public HashSet<string> CompletedStories = [];
    public List<StorySave> Stories = [];
    public Dictionary<string, DateTime> LastVisits = [];
    public int CurrentConsecutiveShownEvents;
    public long LastEventPackEndTimeTicks;
}

public sealed class StorySave
{
    public string Id = "";
    public DateTime ConditionCompleteDate;

    /// <summary>Saves from before sums were agreed have none.</summary>
    public float AgreedPay;
}
