namespace Tovlin.Progression.Stories;

/// <summary>An answer and what comes of it.</summary>
public sealed class StoryActionPrototype
{
    /// <summary>So many points of health and joy are worth about as much as a month's pay.</summary>
    public const float PointsOfSalary = 25;

    /// <summary>Text key of the button.</summary>
    public string Id { get; set; } = "";

    public string ForegroundResultId { get; set; } = "";

    /// <summary>Text key of what happens.</summary>
    public string ResultId { get; set; } = "";

    public string InteractResult { get; set; } = "";

    /// <summary>The picture on the button.</summary>
    public string Emoji { get; set; } = "";

    public OptionType Type { get; set; }

    public bool Enabled { get; set; }

    public int Happiness { get; set; }

    public int Health { get; set; }

    /// <summary>Months of salary.</summary>
    public float Money { get; set; }

    /// <summary>"chip:count, chip:count"</summary>
    public string Chips { get; set; } = "";

    /// <summary>"RewardClass:value;RewardClass:value"</summary>
    public string RewardsStr { get; set; } = "";

    public string LeftCharacterSpeechResult { get; set; } = "";

    /// <summary>The guest's last word: a text key or an emoji.</summary>
    public string RightCharacterSpeechResult { get; set; } = "";

    public string DaskEmotion { get; set; } = "";

    /// <summary>As in the story, for the page that tells what comes of the answer.</summary>
    public string RelationEmotion { get; set; } = "";

    /// <summary>A small game that decides.</summary>
    public string SubGame { get; set; } = "";

    /// <summary>The answer that counts when the game is lost.</summary>
    public int SubGameFailAction { get; set; }

    /// <summary>Game triggers that fire, parted by semicolons.</summary>
    public string Triggers { get; set; } = "";

    /// <summary>Null when there are none.</summary>
    public SimpleRewardPrototype[]? Rewards =>
        RewardsStr is "" ? null : field ??= [.. RewardsStr.Split(';').Select(ReadReward).OfType<SimpleRewardPrototype>()];

    /// <summary>Null when there are none.</summary>
    public string[]? TriggersArray => Triggers is "" ? null : field ??= Triggers.Split(';');

    /// <summary>It makes up for what it costs.</summary>
    public bool IsGain => !TakesAway && Money + ((Health + Happiness) / PointsOfSalary) > 0;

    /// <summary>It hurts, and nobody is paid for it. Some hurt the guest, and some make him happy all the same: the row says so.</summary>
    public bool IsSad => RelationEmotion.IsValid()
        ? RelationEmotion != nameof(CharacterEmotionType.Happiness)
        : TakesAway || (Money <= 0 && Health + Happiness < 0);

    /// <summary>Time to live, and he gives no joy for it.</summary>
    private bool TakesAway => Rewards?.Any(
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
