namespace Tovlin.Progression.Stories;

/// <summary>The stories of this life: which there are, when they are due, and which wait to be shown.</summary>
public sealed partial class StoryService : IStoryService
{
    private readonly Context _context;
    private readonly StoryDynamicContainer _dynamic;
    private readonly StoryEvents _events;
    private readonly ConditionFabric _conditionFabric = new();

    public StoryService(Context context)
    {
        _context = context;
        _dynamic = context.DynamicData.StoryEvents;
        _events = context.Events.Story;
        _dynamic.HaveReroll = context.StaticData.Features is { HaveStoryReroll: true };
        context.Events.SaveLoad.AfterDataLoaded += data => OnLoad(data.StoryEvents, isNewLife: false);
        context.Events.SaveLoad.LoadAfterDeath += data => OnLoad(data.StoryEvents, isNewLife: true);
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        Pledges = new(context);
    }

    public StoryPledges Pledges { get; }

    private List<StoryEventPrototype> Table => _context.StaticData.StoryEventPrototype.List;

    private DateTime Today => _context.DynamicData.Cycle.CurrentDate;

    /// <summary>Queues the first story that is due, unless another one waits or is on the screen.</summary>
    public void TryPushAutoStory()
    {
        if (_dynamic.ShowQueue.Count == 0 && !_context.Api.Story.IsShowing)
            PushToQueueImpl(_dynamic.AutoStories.Find(story => !IsOver(story) && CheckConditions(story)));
    }

    /// <summary>
    /// Takes the next story from the queue; null if it is empty. Skips stories that were queued a second time and have been told since.
    /// </summary>
    public StoryEvent? TakeNext()
    {
        while (_dynamic.ShowQueue.TryDequeue(out var story))
        {
            if (!IsOver(story))
                return story;
        }

        return null;
    }

    /// <summary>Puts a story first in the queue.</summary>
    /// <param name="storyId">The id of the story. If both a manual and another story have it, the manual one is taken.</param>
    /// <param name="saveOther">Whether the other stories stay in the queue.</param>
    public void Push(string storyId, bool saveOther)
    {
        StoryEvent[] others = [.. _dynamic.ShowQueue];
        _dynamic.ShowQueue.Clear();
        PushToQueueImpl(_dynamic.ManualStories.Concat(_dynamic.AutoStories).FirstOrDefault(story => story.Id == storyId));
        foreach (var other in others.Where(other => saveOther && !_dynamic.ShowQueue.Contains(other)))
            _dynamic.ShowQueue.Enqueue(other);
    }

    /// <summary>For developers: queues a story that usually comes by itself, even if it isn't due.</summary>
    [DeveloperEntry]
    public void PushToQueue(string storyId) => PushToQueueImpl(_dynamic.AutoStories.Find(story => story.Id == storyId));

    /// <summary>For developers: marks all stories that come by themselves as told.</summary>
    [DeveloperEntry]
    public void CompleteAllStories() => _dynamic.CompletedStories.UnionWith(_dynamic.AutoStories.Select(story => story.Id));

    public void PushToQueue(StoryEvent story) => PushToQueueImpl(story);

    public StoryEvent CreateStory(StoryEventPrototype prototype) => new(prototype) { Conditions = CreateConditions(prototype) };

    /// <summary>The first story with an answer that fires this trigger.</summary>
    public StoryEventPrototype? GetPrototypeByTrigger(string id) =>
        Table.Find(row => row.Actions.Exists(action => action.TriggersArray?.Contains(id) == true));

    /// <summary>Removes the stories that don't come from this job level on.</summary>
    public void RemoveOldStories(int level)
    {
        foreach (var story in _dynamic.AutoStories.ToArray())
        {
            var until = story.Prototype.CancellingWorkLevel;
            if (until == 0 || level < until || _dynamic.ShowQueue.Contains(story))
                continue;
            _dynamic.AutoStories.Remove(story);
            _dynamic.CompletedStories.Add(story.Id);
        }
    }

    /// <summary>Queues a story that was looked for; does nothing if none was found, or if it is told or queued already.</summary>
    private void PushToQueueImpl(StoryEvent? story)
    {
        if (story is null || IsOver(story) || _dynamic.ShowQueue.Contains(story))
            return;
        if (!story.Actions.Exists(action => action.Enabled))
        {
            Log.Error($"The story {story.Id} has no answer, so nobody could leave it again");
            return;
        }

        _dynamic.ShowQueue.Enqueue(story);
        _events.OnNextStoryEventAvailable.OnNext(story);
    }

    private bool IsOver(StoryEvent story) => _dynamic.CompletedStories.Contains(story.Id);

    private List<EventCondition> CreateConditions(StoryEventPrototype prototype) =>
        EventCondition.Create(prototype, _context, _conditionFabric) is { } condition ? [condition] : [];

    private bool CheckConditions(StoryEvent story) => story.Conditions.TrueForAll(condition => IsDue(story, condition));

    private bool IsDue(StoryEvent story, EventCondition condition)
    {
        if (story.ConditionCompleteDate == StoryEvent.NotMet && condition.IsMet(_context))
            story.ConditionCompleteDate = condition.DueFrom(Today);
        return Today >= story.ConditionCompleteDate;
    }

    private void OnLoad(StoryPersistentContainer saved, bool isNewLife)
    {
        if (!isNewLife)
            _dynamic.RemoveAds = saved.RemoveAds;
        _dynamic.CompletedStories = [.. saved.CompletedStories];
        _dynamic.CurrentConsecutiveShownEvents = saved.CurrentConsecutiveShownEvents;
        _dynamic.LastEventPackEndTime = new(saved.LastEventPackEndTimeTicks);
        _dynamic.ShowQueue.Clear();
        _dynamic.AutoStories.Clear();
        _dynamic.ManualStories.Clear();
        _dynamic.WorkChoiceStories.Clear();
        foreach (var row in Table.OrderBy(row => row.Priority))
            Add(CreateStory(row), saved);
    }

    private void Add(StoryEvent story, StoryPersistentContainer saved)
    {
        if (IsOver(story) && story.Prototype is not { Manual: true, Repeatable: true })
            return;
        if (saved.Stories.Find(other => other.Id == story.Id) is { } before)
            story.ConditionCompleteDate = before.ConditionCompleteDate;
        if (story.Manual)
            _dynamic.ManualStories.Enqueue(story);
        else if (story.Prototype.WorkChoice)
            _dynamic.WorkChoiceStories.Enqueue(story);
        else
            _dynamic.AutoStories.Add(story);
    }

    private void OnSave(PersistentData data) => data.StoryEvents = new()
    {
        RemoveAds = _dynamic.RemoveAds,
        CompletedStories = [.. _dynamic.CompletedStories],
        Stories = [.. _dynamic.AutoStories.Concat(_dynamic.ManualStories).Select(story => story.GetSave())],
        CurrentConsecutiveShownEvents = _dynamic.CurrentConsecutiveShownEvents,
        LastEventPackEndTimeTicks = _dynamic.LastEventPackEndTime.Ticks,
    };
}
