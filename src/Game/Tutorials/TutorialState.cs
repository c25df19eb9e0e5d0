/*
 * Turns a table row into a runnable tutorial: the constructor creates the steps in table order,
 * then the start conditions, and TutorialService runs and checks them.
 */
namespace Tovlin.Tutorials;

/// <summary>A tutorial with its steps and start conditions.</summary>
public sealed class TutorialState
{
    /// <exception cref="InvalidDataException">The table names a class that isn't there.</exception>
    public TutorialState(
        Context context, TutorialPrototype prototype, TutorialStepFactory stepFactory, TutorialTriggerFactory triggerFactory)
    {
        Prototype = prototype;
        foreach (var record in prototype.Steps)
        {
            var step = stepFactory.Create(record.Type) ?? throw new InvalidDataException($"There is no step {record.Type}");
            step.Initialize(context, record, triggerFactory);
            Steps.Add(step);
        }

        StartCondition.AddRange(prototype.Triggers.Select(record => triggerFactory.Create(context, record)));
    }

    public TutorialPrototype Prototype { get; }

    /// <summary>
    /// Set by TutorialService when the last step is done. It belongs to this object, so a rebuilt
    /// state starts with false, whereas TutorialsDone is saved.
    /// </summary>
    public bool IsDone { get; set; }

    public List<ITutorialStep> Steps { get; } = [];

    public List<ITutorialTrigger> StartCondition { get; } = [];
}
