using R3;

namespace Tovlin.Simulation.Environments;

/// <summary>A belonging in the hands of the player.</summary>
public sealed class EnvironmentDynamic(EnvironmentPropertyPrototype prototype)
{
    public EnvironmentPropertyPrototype Prototype = prototype;

    public string ID => Prototype.ID;

    public string Key => Prototype.Key;

    public string Title => Prototype.Title;

    public bool IsPremium => Prototype.IsPremium;

    public int Level => Prototype.Level;

    public List<MonthlyBonusProperty> MonthlyBonus => Prototype.MonthlyBonus;

    public float Monthly => Prototype.Monthly;

    public float Cost => Prototype.Cost;

    public PropertyType Type => Prototype.Type;

    /// <summary>Stands for having nothing of a kind: it has no id and level 0.</summary>
    public static EnvironmentDynamic None(PropertyType type) => new(new() { Type = type });
}

/// <summary>All about one kind of belongings. Some sets are used by one kind only, as their names say.</summary>
public sealed class EnvironmentData(PropertyType type)
{
    /// <summary>What is in use; with nothing of the kind an item without an id.</summary>
    public EnvironmentDynamic Current = EnvironmentDynamic.None(type);

    /// <summary>Empty with nothing of the kind.</summary>
    public ReactiveProperty<string> CurrentID = new("");
    public int Level;

    /// <summary>Everything of the kind that there is.</summary>
    public List<EnvironmentDynamic> All = [];

    /// <summary>Premium ones that were ever in use. They stay the player's.</summary>
    public HashSet<string> OwnedPremiumEnv = [];
    public HashSet<string> OwnedRegularTransport = [];
    public HashSet<string> OwnedRegularClothes = [];
    public Dictionary<string, FoodUpgradeDynamic> FoodUpgrades = [];
    public Dictionary<string, HouseRentDynamic> HouseRents = [];
}

/// <summary>How far a food has come. The smallest date means "not set".</summary>
public sealed class FoodUpgradeDynamic
{
    /// <summary>The dish that cooks; -1 for none.</summary>
    public int ActiveUpgradeIndex = -1;
    public DateTime ActiveUpgradeEndTime;

    /// <summary>A dish that was finished by a tap can be collected a moment later.</summary>
    public DateTime ActiveUpgradeCollectRevealAt;
    public List<int> CollectedUpgradeIndexes = [];
    public int ReceivedAtWorkLevel;
    public string SearchTargetFoodId = "";
    public DateTime SearchEndTime;
}

/// <summary>How far a home has come.</summary>
public sealed class HouseRentDynamic
{
    public List<int> CompletedUpgradeIndexes = [];
    public List<int> ReadyToCollectUpgradeIndexes = [];
    public List<HouseUpgradeTimerDynamic> ActiveUpgradeTimers = [];
    public bool IsRentActive;
    public DateTime RentStartTime;
    public int Stars;
}

public sealed class HouseUpgradeTimerDynamic
{
    public int UpgradeIndex;
    public DateTime EndTime;
}

/// <summary>A belonging that is offered for a while.</summary>
public sealed class EnvOfferReward(EnvironmentPropertyPrototype prototype, DateTime expirationTime)
{
    public DateTime ExpirationTime = expirationTime;
    public EnvironmentPropertyPrototype Prototype = prototype;

    public bool IsExpired => GameClock.Now >= ExpirationTime;

    public TimeSpan TimeRemaining => IsExpired ? TimeSpan.Zero : ExpirationTime - GameClock.Now;
}
