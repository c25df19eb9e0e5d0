using R3;

namespace Tovlin.Progression.Stories;

/// <summary>How long it has been quiet around the hero, so that guests come when nothing else happens.</summary>
public sealed class StoryLull
{
    private double _lastNews;

    public StoryLull(Events events) => Observable.Merge(
            Each(events.Story.OnStoryEnd), Each(events.Work.OnWorkChanged), Each(events.Goal.GoalCompleted),
            Each(events.Environment.OnChanged), Each(events.Garage.OnGarageBuy), Each(events.Business.OnOpen),
            Each(events.Education.OnEducationChange))
        .Subscribe(_ => _lastNews = Time.Elapsed);

    /// <summary>Seconds of play without a visit, a promotion, a goal or something new of his own.</summary>
    public double Seconds => Time.Elapsed - _lastNews;

    private static Observable<Unit> Each<T>(Observable<T> news) => news.Select(_ => Unit.Default);
}

/// <summary>Nothing new has come to the player for so many seconds.</summary>
public sealed class QuietCondition : CountCondition
{
    public override bool CheckCondition() => Context.Services.Story.Lull.Seconds >= Needed;
}
