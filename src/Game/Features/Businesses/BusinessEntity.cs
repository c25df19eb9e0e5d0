using Newtonsoft.Json;

namespace Tovlin.Features.Businesses;

/// <summary>An open business. The save holds it in this form.</summary>
public sealed class BusinessEntity
{
    /// <summary>The value of <see cref="DaysLeft"/> once <see cref="BusinessContainer.Events.OnRewardReady"/> has been sent.</summary>
    public const int Announced = -1;

    public string Id = "";

    /// <summary>Whether the business has a manager of its own.</summary>
    public bool HaveManager;
    public int CycleDays;

    /// <summary>Days of the game's calendar until the income is ready.</summary>
    public int DaysLeft;
    public int Stars;

    /// <summary>How often the income was collected since the last star.</summary>
    public int CollectedTimes;

    [JsonIgnore]
    public BusinessPrototype Prototype = null!;

    [JsonIgnore]
    public bool IsReady => DaysLeft < 1;
}
