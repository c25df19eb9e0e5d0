namespace Tovlin.Progression.Stories;

/// <summary>An answer of a story, and its outcome.</summary>
public sealed class StoryActionPrototype
{
    /// <summary>How many points of health and joy are worth about a monthly salary.</summary>
    public const float PointsOfSalary = 25;

    /// <summary>The text key of the button.</summary>
    public string Id { get; set; } = "";

    /// <summary>Unused.</summary>
    public string ForegroundResultId { get; set; } = "";

    /// <summary>The text key that tells the outcome.</summary>
    public string ResultId { get; set; } = "";

    /// <summary>Unused.</summary>
    public string InteractResult { get; set; } = "";

    /// <summary>The key of the picture on the button.</summary>
    public string Emoji { get; set; } = "";

    public OptionType Type { get; set; }

    public bool Enabled { get; set; }

    public int Happiness { get; set; }

    public int Health { get; set; }

    /// <summary>The gain in monthly salaries; negative for a cost.</summary>
    public float Money { get; set; }

    /// <summary>"chip:count, chip:count"</summary>
    public string Chips { get; set; } = "";

    /// <summary>"RewardClass:value;RewardClass:value"</summary>
    public string RewardsStr { get; set; } = "";

    /// <summary>Unused.</summary>
    public string LeftCharacterSpeechResult { get; set; } = "";

    /// <summary>What the guest says after the answer: a text key or an emoji.</summary>
    public string RightCharacterSpeechResult { get; set; } = "";

    public string DaskEmotion { get; set; } = "";

    /// <summary>
    /// What the guest feels after the answer, a <see cref="CharacterEmotionType"/>; empty if the gains and losses tell it.
    /// </summary>
    public string RelationEmotion { get; set; } = "";

    /// <summary>The name of a small game that the player must win first; empty if there is none.</summary>
    public string SubGame { get; set; } = "";

    /// <summary>The index of the answer that counts if the player loses the game.</summary>
    public int SubGameFailAction { get; set; }

    /// <summary>The game triggers that fire, separated by semicolons.</summary>
    public string Triggers { get; set; } = "";

    /// <summary>Null when there are none.</summary>
    public SimpleRewardPrototype[]? Rewards =>
        RewardsStr is "" ? null : field ??= [.. RewardsStr.Split(';').Select(ReadReward).OfType<SimpleRewardPrototype>()];

    /// <summary>Null when there are none.</summary>
    public string[]? TriggersArray => Triggers is "" ? null : field ??= Triggers.Split(';');

    /// <summary>Whether the answer brings the hero more than it costs him.</summary>
    public bool IsGain => !ShortensLife && Money + ((Health + Happiness) / PointsOfSalary) > 0;

    /// <summary>
    /// Whether the outcome is sad. If the row doesn't tell what the guest feels, it is sad when the hero loses time to live, or loses
    /// health and joy without being paid for it.
    /// </summary>
    public bool IsSad => RelationEmotion.IsValid()
        ? RelationEmotion != nameof(CharacterEmotionType.Happiness)
        : ShortensLife || (Money <= 0 && Health + Happiness < 0);

    /// <summary>Whether the answer shortens the hero's life.</summary>
    private bool ShortensLife => Rewards?.Any(
        reward => reward.Type == nameof(LifeTimeReward) && $"{reward.Value}".StartsWith('-')) == true;

    public Dictionary<int, int> ChipReward => field ??= ReadChips();

    private static SimpleRewardPrototype? ReadReward(string cell) =>
        cell.Split(':', 2) is [var type, var value] ? new() { Type = type, Value = value } : null;

    private Dictionary<int, int> ReadChips()
    {
        var chips = new Dictionary<int, int>();
        foreach (var pair in Chips.Split(',').Select(piece => piece.Split(':')).Where(pair => pair.Length > 1))
        {
            if (!int.TryParse(pair[0], out var chip) || !int.TryParse(pair[1], out var count) || !chips.TryAdd(chip, count))
                Log.Error($"The answer {Id} has chips that can't be read: {string.Join(':', pair)}");
        }

        return chips;
    }
}

public enum OptionType
{
    None = 0,
    Unknown = 1,

    /// <summary>An answer with a result.</summary>
    simple = 2,

    /// <summary>An answer that costs an advert.</summary>
    ad = 3,

    /// <summary>An answer that closes the scene.</summary>
    empty = 4,
}
