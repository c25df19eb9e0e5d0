using R3;

namespace Tovlin.Tutorials.Conditions;

/// <summary>Always holds, and asks anew whenever another tutorial has ended.</summary>
public sealed class TutorialChainTrigger : TutorialTrigger
{
    public override bool CheckStart() => true;

    public override Observable<Unit> Bind() => _context.Events.Tutorial.TutorialEndSubject.AsUnitObservable();
}

public sealed class TutorialNeverStartTrigger : TutorialTrigger
{
    public override bool CheckStart() => false;

    public override Observable<Unit> Bind() => Observable.Empty<Unit>();
}

/// <summary>The game trigger of that id has fired.</summary>
public sealed class GameEventTrigger : TutorialTrigger
{
    public override bool CheckStart() => _context.DynamicData.GameTrigger.IsActivate(Value);

    public override Observable<Unit> Bind() => _context.Events.GameTrigger.OnActivate.Where(id => id == Value).AsUnitObservable();
}

/// <summary>The view of that name is on top.</summary>
public sealed class ViewTutorialTrigger : TutorialTrigger
{
    public override bool CheckStart() => _context.DynamicData.UI.CurrentOpenViewCell.Value.Name == Value;

    public override Observable<Unit> Bind() => _context.DynamicData.UI.CurrentOpenViewCell.AsUnitObservable();
}

/// <summary>The view of that name is open.</summary>
public sealed class ViewReadyTutorialTrigger : TutorialTrigger
{
    public override bool CheckStart() => _context.DynamicData.UI.IsOpen(Value);

    public override Observable<Unit> Bind() => _context.Events.UI.OnScreenReady.AsUnitObservable();
}

/// <summary>The view of that name is not open.</summary>
public sealed class WaitClosedTutorialTrigger : TutorialTrigger
{
    public override bool CheckStart() => !_context.DynamicData.UI.IsOpen(Value);

    public override Observable<Unit> Bind() => _context.Events.UI.OnScreenHidden.AsUnitObservable();
}

/// <summary>The player may stop and hurry time, for a while.</summary>
public sealed class TimeControlTutorialTrigger : TutorialTrigger
{
    public override bool CheckStart() => _context.DynamicData.TimeManagement.TimeFeature == TimeFeature.AvailableTimeLimited;

    public override Observable<Unit> Bind() => _context.Events.TimeManagement.AvailableChanged.AsUnitObservable();
}

/// <summary>He has never finished a course, and takes none.</summary>
public sealed class ReadyToEducationTutorialTrigger : TutorialTrigger
{
    public override bool CheckStart() => _context.DynamicData.Education is { CompletedLevel: 0, State: not EducationState.Active };

    public override Observable<Unit> Bind() => _context.Events.Education.OnEducationChange;
}
