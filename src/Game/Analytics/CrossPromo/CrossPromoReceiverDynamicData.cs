namespace Tovlin.Analytics.CrossPromo;

public enum ReceiverStatus
{
    None = 0,
    Pending = 1,
    RewardAvailable = 2,
    RewardReceived = 3,
}

/// <summary>The welcome for a player whom another game has sent. Blank for all others.</summary>
public sealed class CrossPromoReceiverDynamicData
{
    public CrossPromoReceiverPrototype? Prototype;
    public List<ICondition> Conditions = [];
    public List<IReward> Rewards = [];
    public ReceiverStatus Status;
    public string? DeepLinkId;

    /// <summary>His arrival has been counted.</summary>
    public bool AnalyticSent;
}
