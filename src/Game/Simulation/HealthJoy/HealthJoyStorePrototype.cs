namespace Tovlin.Simulation.HealthJoy;

/// <summary>Something that gives health or joy, and can be bought again only after a while.</summary>
public abstract class HealthJoyStorePrototype : BaseElementPrototype
{
    public float Value { get; set; }

    public HealthJoyStoreType StoreType { get; set; }

    /// <summary>How many days of the game's calendar must pass before it can be bought again.</summary>
    public int Cooldown { get; set; }

    /// <summary>The formulas for how much it gives. They can use {age}.</summary>
    public List<ExpressionPrototype> Modifiers { get; set; } = [];
}

public enum HealthJoyStoreType
{
    Simple = 0,
    Ad = 1,
    Tutorial = 2,
    Normal = 3,
}
