namespace Tovlin.Simulation.HealthJoy;

/// <summary>Something that gives health or joy, and then rests for a while.</summary>
public abstract class HealthJoyStorePrototype : BaseElementPrototype
{
    public float Value { get; set; }

    public HealthJoyStoreType StoreType { get; set; }

    /// <summary>Days of the game's calendar.</summary>
    public int Cooldown { get; set; }

    /// <summary>So many months' pay it costs for whom that is more than <see cref="BaseElementPrototype.Cost"/>.</summary>
    public float Salaries { get; set; }

    /// <summary>Only who has less than this of what it gives is offered it; 0 for everybody.</summary>
    public int Below { get; set; }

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
