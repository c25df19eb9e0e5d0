namespace Tovlin.Simulation.Environments;

public sealed class RelationshipEnvironmentPrototype : EnvironmentPropertyPrototype
{
    public RelationshipEnvironmentPrototype() => Type = PropertyType.Relations;

    /// <summary>The character's least age, in years.</summary>
    public int MinAge { get; set; }
}
