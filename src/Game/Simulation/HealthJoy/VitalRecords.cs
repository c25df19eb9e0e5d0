using R3;

namespace Tovlin.Simulation.HealthJoy;

/// <summary>The state of health or joy; the two are twins.</summary>
public abstract class VitalDynamic
{
    /// <summary>What things and people add to the monthly change, by their kind.</summary>
    public Dictionary<PropertyType, float> AdditionalBonus = [];
    public ReactiveProperty<float> Value = new();

    /// <summary>What the next month adds or takes.</summary>
    public ReactiveProperty<float> Expenses = new();
    public int MaxValue;

    /// <summary>How far the maximum was raised for the rest of the life.</summary>
    public int MaxValueEternalBonus;

    /// <summary>The part of the monthly change that comes from formulas and penalties.</summary>
    public float Rate;

    /// <summary>The border that the value has fallen below; 0 when all is well.</summary>
    public int LastLowPoint;
    public bool IsWarning;

    /// <summary>Reaching zero is survived once.</summary>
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
    /// <summary>Something was bought, and what it gave.</summary>
    public Subject<(float Value, HealthJoyStorePrototype Item)> OnBuy = new();
    public Subject<float> MaxChanged = new();
    public Subject<PropertyType> BonusAdd = new();
    public Subject<PropertyType> BonusRemove = new();
    public Subject<float> OnRatesChanged = new();
    public Subject<float> OnChanged = new();
}
