namespace Tovlin.Progression.Goals;

/// <summary>What has to be done next for a goal: the card tells it, and a tap on the card leads there.</summary>
/// <param name="Place">Where it is done.</param>
/// <param name="ToBuy">What is bought there. None when money doesn't help.</param>
/// <param name="Missing">What he needs there, when it isn't bought.</param>
public sealed record GoalStep(GoalTarget Place, Purchase? ToBuy = null, RequirementPrototype? Missing = null);
