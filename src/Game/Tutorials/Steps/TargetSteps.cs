using System.Collections;

namespace Tovlin.Tutorials.Steps;

/// <summary>Does one thing to each of its markers.</summary>
public abstract class TargetActionStep : TutorialStep
{
    public override IEnumerator OnExecute(TutorialViewBase view)
    {
        yield return view.FillAsync(Prototype);
        Targets.ForEach(Apply);
        yield return view.OnHide();
    }

    protected abstract void Apply(TutorialTarget target);
}

public sealed class DisableButtonTutorialStep : TargetActionStep
{
    protected override void Apply(TutorialTarget target) => target.Get<Button>()?.Interactable = false;
}

public sealed class EnableButtonTutorialStep : TargetActionStep
{
    protected override void Apply(TutorialTarget target) => target.Get<Button>()?.Interactable = true;
}

/// <summary>Presses for the player.</summary>
public sealed class SilentButtonPush : TargetActionStep
{
    protected override void Apply(TutorialTarget target) => target.Get<Button>()?.Press();
}

public sealed class HideTutorialTarget : TargetActionStep
{
    protected override void Apply(TutorialTarget target) => target.Deactivate();
}

/// <summary>Makes something pressable, so that a later step can wait for it.</summary>
public sealed class ConvertFieldTriggerToButton : TargetActionStep
{
    protected override void Apply(TutorialTarget target) => target.Object.GetOrAdd<Button>();
}
