namespace Tovlin.Progression.Stories;

/// <summary>What an answer brings. Nothing of it has been given yet.</summary>
public sealed class StoryResult
{
    public required StoryEvent Story { get; init; }

    public required StoryActionPrototype Action { get; init; }

    /// <summary>Less than nothing is a cost.</summary>
    public float Money { get; init; }

    public int Happiness { get; init; }

    public int Health { get; init; }

    public List<IReward> Rewards { get; init; } = [];

    public IReadOnlyDictionary<int, int> Chips { get; init; } = new Dictionary<int, int>();

    /// <summary>Game triggers that fire.</summary>
    public string[] ActivateTriggers { get; init; } = [];

    /// <summary>The jobs that this answer opens, and those that it closes for good.</summary>
    public List<WorkPropertyPrototype> ActivatedWorks { get; init; } = [];

    public List<WorkPropertyPrototype> DisabledWorks { get; init; } = [];
}
