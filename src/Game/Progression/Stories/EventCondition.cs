namespace Tovlin.Progression.Stories;

/// <summary>What must be so before a story is due, and how long it takes from there.</summary>
public sealed class EventCondition
{
}
