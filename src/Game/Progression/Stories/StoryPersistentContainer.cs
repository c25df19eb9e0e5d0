/*
 * Holds story progress as plain fields without logic; the collections start empty, and a completed
 * id is kept once.
 */
namespace Tovlin.Progression.Stories;

public sealed class StoryPersistentContainer
{
    public bool RemoveAds;
    public HashSet<string> CompletedStories = [];
    public List<StorySave> Stories = [];
    public int CurrentConsecutiveShownEvents;
    public long LastEventPackEndTimeTicks;
}

public sealed class StorySave
{
    public string Id = "";
    public DateTime ConditionCompleteDate;
}
