using System.Collections;

namespace Tovlin.Tutorials.Steps;

/// <summary>A step of a tutorial. It waits for its conditions, then shows or does something.</summary>
public interface ITutorialStep
{
    TutorialStepPrototype Prototype { get; }

    /// <summary>Whether the step is finished. If this is false after a run, the step runs again.</summary>
    bool IsDone { get; }

    void Initialize(Context context, TutorialStepPrototype prototype, TutorialTriggerFactory conditionFactory);

    bool CheckToStart();

    void OnEnter();

    IEnumerator OnExecute(TutorialViewBase view);

    void OnExit();
}

/// <summary>Creates steps by the class names in the table.</summary>
public sealed class TutorialStepFactory : FactoryGeneric<ITutorialStep>;
