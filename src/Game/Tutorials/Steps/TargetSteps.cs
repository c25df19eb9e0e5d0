using System.Collections;

namespace Tovlin.Tutorials.Steps;

/// <summary>The base of steps that do something with each of their targets.</summary>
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

/// <summary>Presses the button in place of the player.</summary>
public sealed class SilentButtonPush : TargetActionStep
{
    protected override void Apply(TutorialTarget target) => target.Get<Button>()?.Press();
}

public sealed class HideTutorialTarget : TargetActionStep
{
    protected override void Apply(TutorialTarget target) => target.Deactivate();
}

/// <summary>Adds a button to an object, so that a later step can wait for a press.</summary>
public sealed class ConvertFieldTriggerToButton : TargetActionStep
{
    protected override void Apply(TutorialTarget target) => target.Object.GetOrAdd<Button>();
}
