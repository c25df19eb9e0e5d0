namespace Tovlin.Analytics.CrossPromo;

public enum ReceiverStatus
{
    None = 0,
    Pending = 1,
    RewardAvailable = 2,
    RewardReceived = 3,
}

/// <summary>The reward for a player who came from another game. Empty for all other players.</summary>
public sealed class CrossPromoReceiverDynamicData
{
    public CrossPromoReceiverPrototype? Prototype;
    public List<ICondition> Conditions = [];
    public List<IReward> Rewards = [];
    public ReceiverStatus Status;
    public string? DeepLinkId;

    /// <summary>Whether the player's arrival was reported to the analytics.</summary>
    public bool AnalyticSent;
}
