/*
 * Watches the hero's career and belongings: stories, education, jobs, garages and property. Most
 * of these goals are YesNoGoals, whose progress is 0 or 1. Their events only prompt a new look at
 * the state, which is why many of them carry 0.0.
 */
using R3;

namespace Tovlin.Progression.Goals;

public sealed class StoryEndId : YesNoGoal
{
    public override GoalTarget Target => GoalTarget.Story;

    public string Story => Wanted;

    protected override bool IsReached() => Context.DynamicData.StoryEvents.CompletedStories.Contains(Wanted);

    protected override Observable<double> Bind() => Context.Events.Story.OnStoryEnd.Where(story => story.Id == Wanted).Select(_ => 1.0);

    /// <summary>
    /// Takes the 1 from the event instead of reading the state, so the goal is reached even if
    /// CompletedStories doesn't hold the story yet.
    /// </summary>
    protected override void Update(double value) => MoveTo(value);
}

public sealed class CompleteEducation : YesNoGoal
{
    public override GoalTarget Target => GoalTarget.Education;

    /// <summary>
    /// A higher level counts too: wanted 2 and completed 3 gives 1.
    /// </summary>
    protected override bool IsReached() => Context.DynamicData.Education.CompletedLevel >= Wanted.ToInt();

    protected override Observable<double> Bind() => Context.Events.Education.OnEducationChange.Select(_ => 0.0);
}

public sealed class ApplyWork : YesNoGoal
{
    public override GoalTarget Target => GoalTarget.Work;

    protected override bool IsReached() => Context.DynamicData.Work.Level >= Wanted.ToInt();

    protected override Observable<double> Bind() => Context.Events.Work.OnWorkChanged.Select(_ => 0.0);
}

/// <summary>Asks for any change of the hero's job after the goal has begun.</summary>
public sealed class ApplyNextWork : BaseGoalProgressManager
{
    public override GoalTarget Target => GoalTarget.Work;

    /// <summary>
    /// The value in the table is ignored; one change is enough.
    /// </summary>
    public override void ResetTarget(string value) => base.ResetTarget("1");

    protected override Observable<double> Bind() => Context.Events.Work.OnWorkChanged.Select(_ => 1.0);

    /// <summary>
    /// Sets the progress instead of adding to it, so it stays at 1 however many changes come.
    /// </summary>
    protected override void Update(double value) => MoveTo(value);
}

public sealed class ApplyGarage : YesNoGoal
{
    public override GoalTarget Target => GoalTarget.Work;

    protected override bool IsReached() => Context.Services.Garage.IsBought(Wanted);

    /// <summary>
    /// Comes for any garage; IsBought then decides whether the wanted one is among them.
    /// </summary>
    protected override Observable<double> Bind() => Context.Events.Garage.OnGarageBuy.Select(_ => 0.0);
}

/// <summary>Asks for a belonging of this kind with at least this level.</summary>
public abstract class ApplyProperty(PropertyType type, GoalTarget target) : YesNoGoal
{
    public override GoalTarget Target => target;

    protected virtual PropertyType PropertyType => type;

    protected override bool IsReached() => Context.DynamicData.Environment[PropertyType].Level >= Wanted.ToInt();

    /// <summary>
    /// Comes for a change of any kind of property. Read then looks only at the level of this kind,
    /// so other changes leave the result as it is.
    /// </summary>
    protected override Observable<double> Bind() => Context.Events.Properties.OnAnyPropertyChanged.Select(_ => 0.0);
}

public sealed class ApplyTransport() : ApplyProperty(PropertyType.Transport, GoalTarget.Transport);

public sealed class ApplyClothes() : ApplyProperty(PropertyType.Clothes, GoalTarget.Clothes);

public sealed class ApplyRelations() : ApplyProperty(PropertyType.Relations, GoalTarget.Relations);

public sealed class ApplyFood() : ApplyProperty(PropertyType.Food, GoalTarget.Food);

public sealed class ApplyHome() : ApplyProperty(PropertyType.Home, GoalTarget.Home);
