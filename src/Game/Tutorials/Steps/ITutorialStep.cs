using System.Collections;

namespace Tovlin.Tutorials.Steps;

/// <summary>The unit of a tutorial: it waits for its time, shows or does one thing, and says whether that is done.</summary>
public interface ITutorialStep
{
    TutorialStepPrototype Prototype { get; }

    /// <summary>False after a run: the step runs again.</summary>
    bool IsDone { get; }

    void Initialize(Context context, TutorialStepPrototype prototype, TutorialTriggerFactory conditionFactory);

    bool CheckToStart();

    void OnEnter();

    IEnumerator OnExecute(TutorialViewBase view);

    void OnExit();
}

/// <summary>Makes steps by the class names that the table writes.</summary>
public sealed class TutorialStepFactory : FactoryGeneric<ITutorialStep>;
