namespace Tovlin.Simulation.HealthJoy;

/// <summary>Something that gives health or joy, and then rests for a while.</summary>
public abstract class HealthJoyStorePrototype : BaseElementPrototype
{
    public float Value { get; set; }

    public HealthJoyStoreType StoreType { get; set; }

    /// <summary>Days of the game's calendar.</summary>
    public int Cooldown { get; set; }

    /// <summary>How much it gives, by {age}.</summary>
    public List<ExpressionPrototype> Modifiers { get; set; } = [];
}

public enum HealthJoyStoreType
{
    Simple = 0,
    Ad = 1,
    Tutorial = 2,
    Normal = 3,
}
