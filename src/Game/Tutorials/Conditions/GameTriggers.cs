using R3;

namespace Tovlin.Tutorials.Conditions;

/// <summary>Always true. Checked again whenever another tutorial has ended.</summary>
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

/// <summary>True if the game trigger with this id has been activated.</summary>
public sealed class GameEventTrigger : TutorialTrigger
{
    public override bool CheckStart() => _context.DynamicData.GameTrigger.IsActivate(Value);

    public override Observable<Unit> Bind() => _context.Events.GameTrigger.OnActivate.Where(id => id == Value).AsUnitObservable();
}

/// <summary>True while the view with this name is the top one.</summary>
public sealed class ViewTutorialTrigger : TutorialTrigger
{
    public override bool CheckStart() => _context.DynamicData.UI.CurrentOpenViewCell.Value.Name == Value;

    public override Observable<Unit> Bind() => _context.DynamicData.UI.CurrentOpenViewCell.AsUnitObservable();
}

/// <summary>True while the view with this name is open.</summary>
public sealed class ViewReadyTutorialTrigger : TutorialTrigger
{
    public override bool CheckStart() => _context.DynamicData.UI.IsOpen(Value);

    public override Observable<Unit> Bind() => _context.Events.UI.OnScreenReady.AsUnitObservable();
}

/// <summary>True while the view with this name is closed.</summary>
public sealed class WaitClosedTutorialTrigger : TutorialTrigger
{
    public override bool CheckStart() => !_context.DynamicData.UI.IsOpen(Value);

    public override Observable<Unit> Bind() => _context.Events.UI.OnScreenHidden.AsUnitObservable();
}

/// <summary>True while the player can pause and speed up time for a limited period.</summary>
public sealed class TimeControlTutorialTrigger : TutorialTrigger
{
    public override bool CheckStart() => _context.DynamicData.TimeManagement.TimeFeature == TimeFeature.AvailableTimeLimited;

    public override Observable<Unit> Bind() => _context.Events.TimeManagement.AvailableChanged.AsUnitObservable();
}

/// <summary>True if the hero has never completed a course and isn't taking one.</summary>
public sealed class ReadyToEducationTutorialTrigger : TutorialTrigger
{
    public override bool CheckStart() => _context.DynamicData.Education is { CompletedLevel: 0, State: not EducationState.Active };

    public override Observable<Unit> Bind() => _context.Events.Education.OnEducationChange;
}
