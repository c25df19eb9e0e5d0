using R3;

namespace Tovlin.Progression.PlatformAchievements;

/// <summary>A condition that tells when its result may have changed.</summary>
public interface ITrigger
{
    Observable<Unit> Bind();
}

/// <summary>Whether the hero has reached the job with this id.</summary>
public sealed class WorkTrigger : GameCondition, ITrigger
{
    private int _level;

    public Observable<Unit> Bind() => Context.Events.Work.OnWorkChanged.AsUnitObservable();

    public override bool CheckCondition() => State.Work.Level >= _level;

    protected override void Read(object? value) => _level = Context.StaticData.Work.Repository.Data[Text(value)].Level;
}

/// <summary>Whether the player has claimed the goal with this id. Also true if the table has no such goal.</summary>
public sealed class GoalTrigger : GameCondition, ITrigger
{
    private string _id = "";

    public Observable<Unit> Bind() => Context.Events.Goal.GoalCompleted;

    public override bool CheckCondition() => Context.StaticData.GoalPrototype.List.FindIndex(goal => goal.ID == _id) < State.Goal.GoalIndex;

    protected override void Read(object? value) => _id = Text(value);
}
