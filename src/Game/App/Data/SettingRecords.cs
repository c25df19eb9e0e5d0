namespace Tovlin.App.Data;

/// <summary>A class of players by what their adverts earn.</summary>
public sealed class RevenueItem
{
    public string Id = "";
    public double Revenue;

    public override string ToString() => $"{Id}: {Revenue}";
}

/// <summary>How often a class of players sees adverts between screens.</summary>
public sealed class SegmentData
{
    public string Id = "";
    public List<int> InterstitialScreensCount = [];
    public List<int> InterstitialCooldown = [];
    public List<float> InterstitialAfterRewardedCooldown = [];
    public bool Iap;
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
