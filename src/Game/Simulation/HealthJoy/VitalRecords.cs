using R3;

namespace Tovlin.Simulation.HealthJoy;

/// <summary>The state of health or joy. Both have the same fields.</summary>
public abstract class VitalDynamic
{
    /// <summary>What belongings and friends add to the monthly change, by their kind.</summary>
    public Dictionary<PropertyType, float> AdditionalBonus = [];
    public ReactiveProperty<float> Value = new();

    /// <summary>What the next month adds to the value; negative if it falls.</summary>
    public ReactiveProperty<float> Expenses = new();
    public int MaxValue;

    /// <summary>How much the maximum has been raised for the rest of this life.</summary>
    public int MaxValueEternalBonus;

    /// <summary>The part of the monthly change that comes from formulas and penalties.</summary>
    public float Rate;

    /// <summary>The low point of which the player was warned last; 0 once the value has recovered.</summary>
    public int LastLowPoint;
    public bool IsWarning;

    /// <summary>Whether the hero survives the next fall to 0.</summary>
    public bool LastChance = true;
    public int ModifiersUsedCount;
    public HashSet<string> ModifiersUsed = [];
}

public abstract class VitalPersistent
{
    public float Value = 100;
    public int MaxValueEternalBonus;
    public float Expenses = 1;
    public int ModifiersUsedCount;
    public HashSet<string> ModifiersUsed = [];
}

public abstract class VitalEvents
{
    /// <summary>Comes when the player has bought something, with the amount that it gave.</summary>
    public Subject<(float Value, HealthJoyStorePrototype Item)> OnBuy = new();
    public Subject<float> MaxChanged = new();
    public Subject<PropertyType> BonusAdd = new();
    public Subject<PropertyType> BonusRemove = new();
    public Subject<float> OnRatesChanged = new();
    public Subject<float> OnChanged = new();
}
