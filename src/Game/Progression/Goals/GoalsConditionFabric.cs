/*
 * Creates the progress manager that a goal condition names by its type.
 */
namespace Tovlin.Progression.Goals;

public sealed class GoalsConditionFabric : FactoryGeneric<BaseGoalProgressManager>;
