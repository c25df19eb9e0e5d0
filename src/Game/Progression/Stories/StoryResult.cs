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

    /// <summary>The jobs that this answer opens, by their text keys and, in the same order, by their ids.</summary>
    public string[] ActivatedWorksTitles { get; init; } = [];

    public string[] ActivatedWorksIds { get; init; } = [];

    /// <summary>Those that it closes for good.</summary>
    public string[] DisabledWorksTitles { get; init; } = [];
}
