using R3;

namespace Tovlin.Progression.Stories;

/// <content>How long it has been quiet around the hero, so that guests come when nothing else happens.</content>
public sealed partial class StoryService
{
    private double _lastNews;

    /// <summary>Seconds of play without a visit, a promotion, a goal or something new of his own.</summary>
    public double QuietSeconds => Time.Elapsed - _lastNews;

    private void WatchForNews()
    {
        Observable.Merge(
            Each(_events.OnStoryEnd), Each(_context.Events.Work.OnWorkChanged), Each(_context.Events.Goal.GoalCompleted),
            Each(_context.Events.Environment.OnChanged), Each(_context.Events.Garage.OnGarageBuy), Each(_context.Events.Business.OnOpen),
            Each(_context.Events.Education.OnEducationChange))
            .Subscribe(_ => _lastNews = Time.Elapsed);

        static Observable<Unit> Each<T>(Observable<T> news) => news.Select(_ => Unit.Default);
    }
}

/// <summary>Nothing new has come to the player for so many seconds.</summary>
public sealed class QuietCondition : CountCondition
{
    public override bool CheckCondition() => Context.Services.Story.QuietSeconds >= Needed;
}
