/*
 * Sets Type to Clothes on construction, which lets checks by kind recognise these rows.
 */
namespace Tovlin.Simulation.Belongings;

public sealed class ClothesEnvironmentPrototype : EnvironmentPropertyPrototype
{
    public ClothesEnvironmentPrototype() => Type = PropertyType.Clothes;
}
