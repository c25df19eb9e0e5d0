using System.Collections;
using R3;

namespace Tovlin.Tutorials.Steps;

/// <summary>Shows something until the player has seen it.</summary>
public sealed class HighlightObjectTutorialStep : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view) => ShowUntil(view, () => view.HasResult);
}

/// <summary>Waits until the player has dragged.</summary>
public sealed class ScrollTutorialStep : TutorialStep
{
    private bool _isDragged;

    public override IEnumerator OnExecute(TutorialViewBase view) => ShowUntil(view, () => _isDragged = view.HasResult);

    protected override void Exit() => IsDone = _isDragged || !Prototype.NotSkippable;
}

/// <summary>Waits until the player presses what is shown, or opens something else.</summary>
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

/// <summary>Waits until a market of belongings is on top.</summary>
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

/// <summary>Waits until anything of the hero's changes.</summary>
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

/// <summary>Waits until the goal "id" is reached.</summary>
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
        // Trying again would go on for ever, and never long enough for the way out to appear.
        var index = _context.StaticData.GoalPrototype.List.FindIndex(goal => goal.ID == _id);
        if (index < 0)
            throw new InvalidDataException($"The step {Prototype.Id} waits for the goal {_id}, which the table lacks");
        return ShowUntil(view, () => _context.DynamicData.Goal.HasReached(index));
    }
}
