using R3;

namespace Tovlin.Relations;

public enum PartnerState
{
    Well = 0,

    /// <summary>She stands there with folded arms and looks away.</summary>
    Hurt = 1,

    /// <summary>She isn't at home, and will be back.</summary>
    Away = 2,

    /// <summary>She has left him, and only writes.</summary>
    Gone = 3,
}

/// <summary>What an answer has done to the partner stays until the story that comes of it. Nothing that he buys ends it sooner.</summary>
public sealed class PartnerMood : IService
{
    private const string Left = "story_robin_left";

    /// <summary>Begins the ids of the stories in which he wins her back, and of the answers that he gives there.</summary>
    private const string WayBack = "story_back_";

    /// <summary>The first one that means more than letters.</summary>
    private const int FirstStep = 2;

    private readonly Context _context;
    private readonly StoryDynamicContainer _stories;

    public PartnerMood(Context context)
    {
        _context = context;
        _stories = context.DynamicData.StoryEvents;
        context.Events.Properties.OnAnyPropertyChanged.Where(change => change.Type == PropertyType.Relations).Subscribe(_ => OnStep());
        Observable.Merge(
                context.Events.Story.OnStoryEnd.AsUnitObservable(), context.Events.Cycle.DayObservable.AsUnitObservable(),
                context.Events.Properties.OnAnyPropertyChanged.AsUnitObservable())
            .Subscribe(_ => UpdateJoy());
    }

    public PartnerState State => HasLeft && Level < FirstStep
        ? PartnerState.Gone
        : Burdens.FirstOrDefault()?.Prototype.PartnerUntilThen ?? PartnerState.Well;

    /// <summary>How many days it takes until something is heard of her.</summary>
    public int DaysToNews => Burdens.FirstOrDefault() is { } story
        ? Math.Max(1, (int)(story.ConditionCompleteDate - _context.DynamicData.Cycle.CurrentDate).TotalDays)
        : 0;

    public bool IsHome => State is PartnerState.Well or PartnerState.Hurt;

    /// <summary>They live together, and nothing stands between them.</summary>
    public bool IsGladWithHim => State == PartnerState.Well && Level > 0;

    /// <summary>The joy that she brings him every month. He only has it while they are well with each other.</summary>
    public float MonthlyJoy => _context.DynamicData.Environment[PropertyType.Relations].Current.MonthlyBonus
        .Find(bonus => bonus.Type == PropertyType.Joy)?.Value ?? 0;

    /// <summary>Whom he has hurt, or who isn't there, takes no further step with him.</summary>
    public bool SaysYes => State is PartnerState.Well or PartnerState.Gone;

    /// <summary>The step that they have just taken weighs on her, and she will speak of it in these days.</summary>
    public bool HasToTalk => _stories.AutoStories.Exists(
        story => story is { Key: Messenger.Robin, IsBadNews: true, Prototype.IsPunctual: true }
            && !_stories.CompletedStories.Contains(story.Id) && story.Conditions.TrueForAll(condition => condition.IsMet(_context)));

    /// <summary>She had left him, and he has taken the first step towards her again.</summary>
    public bool IsAskedBack => HasLeft && Level == FirstStep;

    private bool HasLeft => _context.Services.Trigger.IsActivatedRAW(Left);

    private int Level => _context.DynamicData.Environment[PropertyType.Relations].Current.Level;

    /// <summary>She will speak of it.</summary>
    private IEnumerable<StoryEvent> Burdens =>
        _stories.OnTheirWay.Where(story => story.Prototype.PartnerUntilThen != PartnerState.Well);

    /// <summary>While she is away she only comes to say whether she will be back.</summary>
    public bool IsExpected(StoryEventPrototype visit) =>
        visit.Key != Messenger.Robin || visit.PartnerUntilThen != PartnerState.Well || IsHome;

    private static bool IsForTwo(StoryEvent story) =>
        story.Conditions.Exists(condition => condition.Conditions.Exists(other => other is PartnerLevelCondition));

    private void UpdateJoy()
    {
        var joy = _context.Services.Joy;
        var felt = State == PartnerState.Well ? MonthlyJoy : 0;
        if (_context.DynamicData.Joy.AdditionalBonus.GetValueOrDefault(PropertyType.Relations) == felt)
            return;
        joy.AddAdditionalExpenses(PropertyType.Relations, felt);
        joy.UpdateExpenses();
    }

    /// <summary>
    /// Who has left speaks of nothing more, plans nothing with him, and can be won back each time. Who is asked back takes her time from
    /// that day on.
    /// </summary>
    private void OnStep()
    {
        var stories = _context.Services.Story;
        if (State == PartnerState.Gone)
        {
            _stories.CompletedStories.UnionWith(Burdens.Except(_stories.ShowQueue).Select(story => story.Id));
            foreach (var plan in _stories.OnTheirWay.Except(_stories.ShowQueue).Where(IsForTwo))
                plan.ConditionCompleteDate = StoryEvent.NotMet;
            stories.BeginAnew(WayBack);
        }
        else if (IsAskedBack)
        {
            stories.SetDays(story => story.Id.StartsWith(WayBack, StringComparison.Ordinal));
        }
    }
}
