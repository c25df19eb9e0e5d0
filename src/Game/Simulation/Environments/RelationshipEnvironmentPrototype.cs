namespace Tovlin.Simulation.Environments;

public sealed class RelationshipEnvironmentPrototype : EnvironmentPropertyPrototype
{
    public RelationshipEnvironmentPrototype() => Type = PropertyType.Relations;

    /// <summary>The age in years from which the hero can have this relationship.</summary>
    public int MinAge { get; set; }
}
