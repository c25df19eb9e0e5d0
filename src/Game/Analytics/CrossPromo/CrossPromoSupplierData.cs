using Newtonsoft.Json;

namespace Tovlin.Analytics.CrossPromo;

public enum SupplierStatus
{
    None = 0,
    Available = 1,
    Completed = 2,
}

/// <summary>A recommendation and its state.</summary>
public sealed class CrossPromoSupplierData
{
    [JsonIgnore] public CrossPromoSupplierPrototype Prototype = new();
    [JsonIgnore] public List<SupplierDynamicReward> Rewards = [];
    [JsonIgnore] public List<ICondition> Conditions = [];

    public SupplierStatus Status;

    /// <summary>When the player accepted the recommendation; the smallest date before that.</summary>
    public DateTime ActivateDateTime;

    /// <summary>Whether the player has accepted but not received all rewards yet.</summary>
    public bool NeedReward;

    /// <summary>Whether the player has accepted, but that hasn't been reported to the analytics yet.</summary>
    public bool IsClicked;

    /// <summary>Whether the player has opened the recommendation in the shop.</summary>
    public bool IsShowed;
}

public sealed class SupplierDynamicReward
{
    public required string SupplierId;

    /// <summary>The id, which is also the text key of the message about the reward.</summary>
    public required string Id;
    public required IReward Reward;
    public required ICondition Condition;
    public bool Taken;
}
