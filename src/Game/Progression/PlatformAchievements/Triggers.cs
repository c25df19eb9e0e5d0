using R3;

namespace Tovlin.Progression.PlatformAchievements;

/// <summary>A condition that knows when it is worth checking.</summary>
public interface ITrigger
{
    Observable<Unit> Bind();
}

/// <summary>The job with this id, or a later one.</summary>
public sealed class WorkTrigger : GameCondition, ITrigger
{
    private int _level;

    public Observable<Unit> Bind() => Context.Events.Work.OnWorkChanged.AsUnitObservable();

    public override bool CheckCondition() => State.Work.Level >= _level;

    protected override void Read(object? value) => _level = Context.StaticData.Work.Repository.Data[Text(value)].Level;
}

/// <summary>The goal with this id was claimed. One that the table has lost holds nobody up.</summary>
public sealed class GoalTrigger : GameCondition, ITrigger
{
    private string _id = "";

    public Observable<Unit> Bind() => Context.Events.Goal.GoalCompleted;

    public override bool CheckCondition() => Context.StaticData.GoalPrototype.List.FindIndex(goal => goal.ID == _id) < State.Goal.GoalIndex;

    protected override void Read(object? value) => _id = Text(value);
}
