namespace Tovlin.Progression.Stories;

/// <summary>What an answer brings the player. Creating it gives him nothing yet.</summary>
public sealed class StoryResult
{
    public required StoryEvent Story { get; init; }

    public required StoryActionPrototype Action { get; init; }

    /// <summary>Negative for a cost.</summary>
    public float Money { get; init; }

    public int Happiness { get; init; }

    public int Health { get; init; }

    public List<IReward> Rewards { get; init; } = [];

    public IReadOnlyDictionary<int, int> Chips { get; init; } = new Dictionary<int, int>();

    /// <summary>The game triggers that the answer fires.</summary>
    public string[] ActivateTriggers { get; init; } = [];

    /// <summary>The text keys of the jobs that the answer opens. <see cref="ActivatedWorksIds"/> has their ids in the same order.</summary>
    public string[] ActivatedWorksTitles { get; init; } = [];

    public string[] ActivatedWorksIds { get; init; } = [];

    /// <summary>The text keys of the jobs that the answer closes for ever.</summary>
    public string[] DisabledWorksTitles { get; init; } = [];
}
