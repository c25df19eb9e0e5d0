using System.Collections;
using R3;

namespace Tovlin.Tutorials.Steps;

/// <summary>Highlights an object until the player has seen it.</summary>
public sealed class HighlightObjectTutorialStep : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view) => ShowUntil(view, () => view.HasResult);
}

/// <summary>Waits until the player drags. Unless the step can be skipped, it repeats until he does.</summary>
public sealed class ScrollTutorialStep : TutorialStep
{
    private bool _isDragged;

    public override IEnumerator OnExecute(TutorialViewBase view) => ShowUntil(view, () => _isDragged = view.HasResult);

    protected override void Exit() => IsDone = _isDragged || !Prototype.NotSkippable;
}

/// <summary>Waits until the player presses the highlighted button or opens another view.</summary>
public sealed class PushButtonTutorialStep : TutorialStep
{
    private UIDynamicData _ui = null!;
    private bool _isPushed;

    public override void Initialize(Context context, TutorialStepPrototype prototype, TutorialTriggerFactory conditionFactory)
    {
        base.Initialize(context, prototype, conditionFactory);
        _ui = context.DynamicData.UI;
    }

    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        yield return view.FillAsync(Prototype);
        var start = _ui.CurrentOpenViewCell.Value;
        var hasLeft = false;
        using (_ui.CurrentOpenViewCell.Subscribe(open => hasLeft |= !open.Equals(start)))
            yield return Pause.Until(() => hasLeft || view.HasResult);
        _isPushed = view.HasResult;
        yield return view.OnHide();
    }

    protected override void Exit() => IsDone = _isPushed || !Prototype.NotSkippable;
}

/// <summary>Waits until the market of properties is on top.</summary>
public sealed class WaitForMarketDialog : TutorialStep
{
    private UIDynamicData _ui = null!;

    public override void Initialize(Context context, TutorialStepPrototype prototype, TutorialTriggerFactory conditionFactory)
    {
        base.Initialize(context, prototype, conditionFactory);
        _ui = context.DynamicData.UI;
    }

    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        yield return view.FillAsync(Prototype);
        yield return Pause.Until(() => _ui.CurrentOpenViewCell.Value.Equals(TovlinViewType.EnvironmentScreenWindowView));
        (view as TutorialView)?.ResetClone();
        yield return view.OnHide();
    }
}

/// <summary>Waits until any property of the hero changes.</summary>
public sealed class WaitAnyEnvironmentBought : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        yield return view.FillAsync(Prototype);
        var isBought = false;
        using (_context.Events.Properties.OnAnyPropertyChanged.Subscribe(_ => isBought = true))
            yield return Pause.Until(() => isBought);
        yield return view.OnHide();
    }
}

/// <summary>Waits until the player has reached the goal "id".</summary>
public sealed class WaitQuestComplete : TutorialStep
{
    private string? _id;

    public override void Initialize(Context context, TutorialStepPrototype prototype, TutorialTriggerFactory conditionFactory)
    {
        base.Initialize(context, prototype, conditionFactory);
        _id = prototype.AdditionalParameters.GetValueOrDefault("id") as string;
    }

    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        // Fails at once, because otherwise the step would wait for ever.
        var index = _context.StaticData.GoalPrototype.List.FindIndex(goal => goal.ID == _id);
        if (index < 0)
            throw new InvalidDataException($"The step {Prototype.Id} waits for the goal {_id}, which the table lacks");
        return ShowUntil(view, () => _context.DynamicData.Goal.HasReached(index));
    }
}
