using R3;

namespace Tovlin.Simulation.Environments;

/// <summary>A belonging of the game's tables, as the hero has it or could have it.</summary>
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

    /// <summary>Stands for having nothing of a kind: it has no id, and its level is 0.</summary>
    public static EnvironmentDynamic None(PropertyType type) => new(new() { Type = type });
}

/// <summary>The state of one kind of belongings. Some fields are used by one kind only, as their names say.</summary>
public sealed class EnvironmentData(PropertyType type)
{
    /// <summary>The belonging in use. If the hero has nothing of the kind, it has no id.</summary>
    public EnvironmentDynamic Current = EnvironmentDynamic.None(type);

    /// <summary>The id of the belonging in use; empty if the hero has nothing of the kind.</summary>
    public ReactiveProperty<string> CurrentID = new("");
    public int Level;

    /// <summary>All belongings of the kind that the game has.</summary>
    public List<EnvironmentDynamic> All = [];

    /// <summary>The premium belongings that were ever in use. The player keeps them.</summary>
    public HashSet<string> OwnedPremiumEnv = [];
    public HashSet<string> OwnedRegularTransport = [];
    public HashSet<string> OwnedRegularClothes = [];
    public Dictionary<string, FoodUpgradeDynamic> FoodUpgrades = [];
    public Dictionary<string, HouseRentDynamic> HouseRents = [];
}

/// <summary>The player's progress with one food. The default date means "not set".</summary>
public sealed class FoodUpgradeDynamic
{
    /// <summary>The index of the dish that is cooking; -1 for none.</summary>
    public int ActiveUpgradeIndex = -1;
    public DateTime ActiveUpgradeEndTime;

    /// <summary>When the player can collect a dish that he has finished by tapping, a moment after the last tap.</summary>
    public DateTime ActiveUpgradeCollectRevealAt;
    public List<int> CollectedUpgradeIndexes = [];
    public int ReceivedAtWorkLevel;
    public string SearchTargetFoodId = "";
    public DateTime SearchEndTime;
}

/// <summary>The player's progress with one home.</summary>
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

/// <summary>A belonging that is offered for a limited time.</summary>
public sealed class EnvOfferReward(EnvironmentPropertyPrototype prototype, DateTime expirationTime)
{
    public DateTime ExpirationTime = expirationTime;
    public EnvironmentPropertyPrototype Prototype = prototype;

    public bool IsExpired => GameClock.Now >= ExpirationTime;

    public TimeSpan TimeRemaining => IsExpired ? TimeSpan.Zero : ExpirationTime - GameClock.Now;
}
