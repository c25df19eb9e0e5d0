namespace Tovlin.Progression.Stories;

/// <summary>Which stories there are in this life, when they are due, and which wait to be shown.</summary>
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
        Costs = new(context);
        Guests = new(context);
        Lull = new(context.Events);
        Memory = new(context);
    }

    public StoryCosts Costs { get; }

    public GuestBook Guests { get; }

    public StoryLull Lull { get; }

    public StoryMemory Memory { get; }

    /// <summary>What somebody has left in the room until he comes back; empty for nothing.</summary>
    public string Pledge => Pledged.FirstOrDefault()?.Prototype.PledgeUntilThen ?? "";

    private IEnumerable<StoryEvent> Pledged => _dynamic.OnTheirWay.Where(story => story.Prototype.PledgeUntilThen.Length > 0);

    private List<StoryEventPrototype> Table => _context.StaticData.StoryEventPrototype.List;

    private IEnumerable<StoryEventPrototype> InTheirOrder => Table.OrderBy(row => row.Priority);

    private DateTime Today => _context.DynamicData.Cycle.CurrentDate;

    /// <summary>All that is left of him is what he has put down in the room, until he stands at the door again.</summary>
    public bool HasMovedOut(string guest) => Pledged.Any(story => story.Key == guest);

    /// <summary>Queues the next story that is due by itself, unless one waits or is on the screen.</summary>
    public void TryPushAutoStory()
    {
        if (_dynamic.ShowQueue.Count == 0 && !_context.Api.Story.IsShowing)
            PushToQueue(FindDue(IsTimely));
    }

    /// <summary>Who stands first in the queue. Whoever was called once more while he was on his way has been here by now.</summary>
    public StoryEvent? TakeNext()
    {
        while (_dynamic.ShowQueue.TryDequeue(out var story))
        {
            if (!IsOver(story))
                return story;
        }

        return null;
    }

    /// <summary>
    /// Calls who can't come later before all others: first who wants money on its day, then who says goodbye. Returns whether somebody
    /// comes.
    /// </summary>
    /// <param name="isAtHome">Who only wants to say goodbye waits until the player is.</param>
    public bool CallUrgentGuest(bool isAtHome = true)
    {
        var guest = FindDue(story => story.HasItsDay) ?? (isAtHome ? FindDue(story => story.Prototype.IsFarewell) : null);
        if (guest is null)
            return false;
        if (_dynamic.ShowQueue.FirstOrDefault() != guest)
            Push(guest.Id, saveOther: true);
        return true;
    }

    /// <summary>Queues a story before all others.</summary>
    /// <param name="storyId">One that never comes by itself, or else one that does.</param>
    /// <param name="saveOther">The others stay in the queue; otherwise they are dropped.</param>
    public void Push(string storyId, bool saveOther)
    {
        StoryEvent[] others = [.. _dynamic.ShowQueue];
        _dynamic.ShowQueue.Clear();
        PushToQueue(_dynamic.ManualStories.Concat(_dynamic.AutoStories).FirstOrDefault(story => story.Id == storyId));
        foreach (var other in others.Except(_dynamic.ShowQueue))
        {
            if (saveOther)
                _dynamic.ShowQueue.Enqueue(other);
            else
                _events.OnDropped.OnNext(other);
        }
    }

    /// <summary>
    /// The stories whose ids begin so have not happened yet, and what he answered in them is forgotten: they may come once more.
    /// </summary>
    public void BeginAnew(string ids)
    {
        _dynamic.CompletedStories.RemoveWhere(Begins);
        var others = _dynamic.AutoStories.ToDictionary(story => story.Id);
        _dynamic.AutoStories =
            [.. InTheirOrder.Select(row => Begins(row.ID) ? CreateStory(row) : others.GetValueOrDefault(row.ID)).OfType<StoryEvent>()];
        var triggers = _context.DynamicData.GameTrigger.Events;
        foreach (var trigger in triggers.Keys.Where(Begins).ToList())
            triggers.Remove(trigger);

        bool Begins(string id) => id.StartsWith(ids, StringComparison.Ordinal);
    }

    /// <summary>Whoever comes because of what has just happened counts the months from here, not from the next quiet day.</summary>
    public void SetDays(Func<StoryEvent, bool> isConcerned)
    {
        foreach (var story in _dynamic.AutoStories.Where(isConcerned))
            CheckConditions(story);
    }

    /// <summary>For developers: queues one of those that come by themselves, whether it is due or not.</summary>
    [DeveloperEntry]
    public void PushToQueue(string storyId) => PushToQueue(_dynamic.AutoStories.Find(story => story.Id == storyId));

    /// <summary>For developers: nothing comes by itself any more in this life.</summary>
    [DeveloperEntry]
    public void CompleteAllStories() => _dynamic.CompletedStories.UnionWith(_dynamic.AutoStories.Select(story => story.Id));

    public void PushToQueue(StoryEvent? story)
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

    public StoryEvent CreateStory(StoryEventPrototype prototype) =>
        new(prototype) { Conditions = EventCondition.Create(prototype, _context, _conditionFabric) is { } condition ? [condition] : [] };

    /// <summary>The first story with an answer that fires this trigger.</summary>
    public StoryEventPrototype? GetPrototypeByTrigger(string id) =>
        Table.Find(row => row.Actions.Exists(action => action.TriggersArray?.Contains(id) == true));

    /// <summary>Drops what a character in this job no longer goes through.</summary>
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

    /// <summary>Who has to wait some months counts them whoever else is there. All others aren't asked before it is their turn.</summary>
    private StoryEvent? FindDue(Predicate<StoryEvent> kind) => _dynamic.AutoStories.Find(
        story => !IsOver(story) && (story.Prototype.Delay is not null || kind(story)) && CheckConditions(story) && kind(story));

    /// <summary>Those whose day can't be put off come whoever was here before them.</summary>
    private bool IsTimely(StoryEvent story) =>
        story.HasItsDay || story.Prototype.IsFarewell
        || (!Guests.IsFresh && Guests.HasRoomFor(story.Prototype) && _context.Services.Partner.IsExpected(story.Prototype));

    private bool IsOver(StoryEvent story) => _dynamic.CompletedStories.Contains(story.Id);

    private bool CheckConditions(StoryEvent story) => story.Conditions.TrueForAll(condition => IsDue(story, condition));

    private bool IsDue(StoryEvent story, EventCondition condition)
    {
        if (story.ConditionCompleteDate == StoryEvent.NotMet && condition.IsMet(_context))
        {
            story.ConditionCompleteDate = condition.DueFrom(Today);
            if (story.Prototype.IsAnnounced)
                Costs.Agree(story);
        }

        return Today >= story.ConditionCompleteDate;
    }

    private void OnLoad(StoryPersistentContainer saved, bool isNewLife)
    {
        if (!isNewLife)
            _dynamic.RemoveAds = saved.RemoveAds;
        _dynamic.CompletedStories = [.. saved.CompletedStories];
        _dynamic.LastVisits = new(saved.LastVisits);
        _dynamic.CurrentConsecutiveShownEvents = saved.CurrentConsecutiveShownEvents;
        _dynamic.LastEventPackEndTime = new(saved.LastEventPackEndTimeTicks);
        _dynamic.ShowQueue.Clear();
        _dynamic.AutoStories.Clear();
        _dynamic.ManualStories.Clear();
        _dynamic.WorkChoiceStories.Clear();
        foreach (var row in InTheirOrder)
            Add(CreateStory(row), saved);
        if (!isNewLife)
            _context.Events.SaveLoad.WhenAllLoaded(WelcomeBack);
    }

    /// <summary>The queue isn't saved, but the dates of the stories are: who stood at the door stands there again.</summary>
    private void WelcomeBack()
    {
        PushToQueue(_dynamic.AutoStories.Find(story => Today >= story.ConditionCompleteDate && IsTimely(story)));

        // The table may have got new ones for jobs that lie behind him.
        RemoveOldStories(_context.DynamicData.Work.Level);
    }

    private void Add(StoryEvent story, StoryPersistentContainer saved)
    {
        if (IsOver(story) && story.Prototype is not { Manual: true, Repeatable: true })
            return;
        if (saved.Stories.Find(other => other.Id == story.Id) is { } before)
            (story.ConditionCompleteDate, story.AgreedPay) = (before.ConditionCompleteDate, before.AgreedPay);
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
        LastVisits = new(_dynamic.LastVisits),
        Stories = [.. _dynamic.AutoStories.Concat(_dynamic.ManualStories).Select(story => story.GetSave())],
        CurrentConsecutiveShownEvents = _dynamic.CurrentConsecutiveShownEvents,
        LastEventPackEndTimeTicks = _dynamic.LastEventPackEndTime.Ticks,
    };
}
