/*
 * Marks each clothes row with its kind as soon as it is created.
 */
namespace Tovlin.Simulation.Environments;

public sealed class ClothesEnvironmentPrototype : EnvironmentPropertyPrototype
{
    public ClothesEnvironmentPrototype() => Type = PropertyType.Clothes;
}
