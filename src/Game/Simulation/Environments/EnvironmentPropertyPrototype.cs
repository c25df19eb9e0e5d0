namespace Tovlin.Simulation.Environments;

/// <summary>A belonging: a home, clothes, transport, food or a relationship.</summary>
public class EnvironmentPropertyPrototype : EduEnvWorkPrototype
{
    /// <summary>The monthly cost while it is in use.</summary>
    public float Monthly { get; set; }

    public List<MonthlyBonusProperty> MonthlyBonus { get; set; } = [];

    public EnvironmentStoreType StoreType { get; set; }

    public bool IsPremium { get; set; }

    public string IapId { get; set; } = "";

    /// <summary>Text keys of the lines that advertise it in the shop.</summary>
    public List<string> IapDescriptions { get; set; } = [];

    public int StarCost { get; set; }

    public bool IsIap => !string.IsNullOrEmpty(IapId);

    public bool IsBigIap => IapDescriptions is { Count: > 0 };
}

/// <summary>What a belonging adds to health or joy every month.</summary>
public sealed class MonthlyBonusProperty
{
    public string ID { get; set; } = "";

    public PropertyType Type { get; set; }

    public int Value { get; set; }
}

/// <summary>Where a belonging is sold. The market lists only active ones.</summary>
public enum EnvironmentStoreType
{
    Active = 0,
    Hidden = 1,
    IAP = 2,
}
