using Newtonsoft.Json;

namespace Tovlin.Analytics.CrossPromo;

public enum SupplierStatus
{
    None = 0,
    Available = 1,
    Completed = 2,
}

/// <summary>One recommendation, and what the player has made of it.</summary>
public sealed class CrossPromoSupplierData
{
    [JsonIgnore] public CrossPromoSupplierPrototype Prototype = new();
    [JsonIgnore] public List<SupplierDynamicReward> Rewards = [];
    [JsonIgnore] public List<ICondition> Conditions = [];

    public SupplierStatus Status;

    /// <summary>When the player accepted; the smallest date until then.</summary>
    public DateTime ActivateDateTime;

    /// <summary>Accepted, and not all of its rewards are taken.</summary>
    public bool NeedReward;

    /// <summary>Accepted, and not counted yet.</summary>
    public bool IsClicked;

    /// <summary>The player has seen it.</summary>
    public bool IsShowed;
}

public sealed class SupplierDynamicReward
{
    public required string SupplierId;

    /// <summary>Also the key of the text that announces it.</summary>
    public required string Id;
    public required IReward Reward;
    public required ICondition Condition;
    public bool Taken;
}
