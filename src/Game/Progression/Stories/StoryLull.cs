using R3;

namespace Tovlin.Progression.Stories;

/// <summary>How long it has been quiet around the hero, so that guests come when nothing else happens.</summary>
public sealed class StoryLull
{
    public StoryLull(Events events)
    {
        // Reading takes no days, so who reads slowly isn't visited sooner.
        events.Cycle.DayObservable.Subscribe(_ => Days++);
        Observable.Merge(
                Each(events.Story.OnStoryEnd), Each(events.Work.OnWorkChanged), Each(events.Goal.GoalCompleted),
                Each(events.Environment.OnChanged), Each(events.Garage.OnGarageBuy), Each(events.Business.OnOpen),
                Each(events.Education.OnEducationChange))
            .Subscribe(_ => Days = 0);
    }

    /// <summary>Days without a visit, a promotion, a goal or something new of his own. Each is about a second of play.</summary>
    public int Days { get; private set; }

    private static Observable<Unit> Each<T>(Observable<T> news) => news.Select(_ => Unit.Default);
}
