namespace Tovlin.Features.Businesses;

public sealed class BusinessManagerPrototype : IId
{
    public string ID { get; set; } = "";

    public string Key { get; set; } = "";

    public string Name { get; set; } = "";

    public List<string> Descriptions { get; set; } = [];

    /// <summary>Unused.</summary>
    public bool AllBusiness { get; set; }

    /// <summary>Whether the manager also works while the game is closed.</summary>
    public bool Offline { get; set; }

    /// <summary>The factor that the manager multiplies the income by.</summary>
    public float Efficiency { get; set; }

    public string Iap { get; set; } = "";

    public BusinessManagerType Type { get; set; }
}

public enum BusinessManagerType
{
    Default = 0,
    Iap = 1,
    Timed = 2,
}

/// <summary>A manager of all businesses whose efficiency differs while the game is closed. No table uses it.</summary>
public sealed class BusinessGlobalManager : IId
{
    public string ID { get; set; } = "";

    public float OfflineEfficiency { get; set; } = 0.5f;

    public float OnlineEfficiency { get; set; } = 1.2f;

    public string Details { get; set; } = "";
}
