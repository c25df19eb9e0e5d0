namespace Tovlin.App.Data;

/// <summary>A class of players by what their adverts earn.</summary>
public sealed class RevenueItem
{
    public string Id = "";

    /// <summary>The highest revenue of an advert in this class, in dollars. Negative if there is no upper limit.</summary>
    public double Revenue;

    public override string ToString() => $"{Id}: {Revenue}";
}

/// <summary>
/// How often a class of players sees adverts between screens. Each list has a value for every session; the last one stays.
/// </summary>
public sealed class SegmentData
{
    public string Id = "";

    /// <summary>After how many screens an advert is due.</summary>
    public List<int> InterstitialScreensCount = [];

    /// <summary>After how many seconds an advert is due.</summary>
    public List<int> InterstitialCooldown = [];

    /// <summary>After how many seconds an advert is due if the last one had a reward.</summary>
    public List<float> InterstitialAfterRewardedCooldown = [];

    /// <summary>Whether the class is for players who have bought something.</summary>
    public bool Iap;

    /// <summary>The country's code; empty for all countries.</summary>
    public string Country = "";
}

/// <summary>How much health and joy a revived hero gains.</summary>
public sealed class ReanimationValue
{
    public float Health = 20;
    public float Joy = 20;
}

/// <summary>The share of spending that the bank pays back.</summary>
public sealed class CashbackGeneralSettings
{
    public float Rate = 0.05f;
}

public sealed class PremiumModifierProduct
{
    public string ID = "";
    public PropertyType PropertyType;
    public string Key = "";
    public string Name = "";
    public string Description = "";
    public string IapId = "";
}

/// <summary>A reward as tables write it: the name of its class and a value for it.</summary>
public class SimpleRewardPrototype : IRewardPrototype
{
    public string ID { get; set; } = "";

    public string Type { get; set; } = "";

    public object? Value { get; set; }
}

public sealed class CrossPromoSupplierPrototype
{
    public string Id = "";
    public List<ConditionPrototypeBase> Conditions = [];
    public List<SupplierRewardPrototype> Rewards = [];
    public int Priority;
    public string GameName = "";
    public string SupplierUrl = "";
}

public sealed class CrossPromoReceiverPrototype
{
    public string Id = "";
    public List<ConditionPrototypeBase> Conditions = [];
    public List<SimpleRewardPrototype> Rewards = [];
}
