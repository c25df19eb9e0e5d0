using Newtonsoft.Json;

namespace Tovlin.Features.Businesses;

/// <summary>A business that has opened. It is saved as it is.</summary>
public sealed class BusinessEntity
{
    /// <summary>The income is ready, and everybody has been told.</summary>
    public const int Announced = -1;

    public string Id = "";

    /// <summary>One of its own.</summary>
    public bool HaveManager;
    public int CycleDays;

    /// <summary>Days of the game's calendar until the income is ready.</summary>
    public int DaysLeft;
    public int Stars;

    /// <summary>Since the last star.</summary>
    public int CollectedTimes;

    [JsonIgnore]
    public BusinessPrototype Prototype = null!;

    [JsonIgnore]
    public bool IsReady => DaysLeft < 1;
}
