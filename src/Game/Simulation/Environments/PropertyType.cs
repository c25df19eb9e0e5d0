namespace Tovlin.Simulation.Environments;

/// <summary>The kinds of things that make up a life. The numbers are saved.</summary>
public enum PropertyType
{
    Unknown = -1,
    None = 0,
    Work = 1,
    Home = 2,
    Clothes = 3,
    Transport = 4,
    Food = 5,
    Relations = 6,
    Education = 7,
    Health = 8,
    Joy = 9,
    Age = 10,
    Business = 12,
    Garage = 14,
    Strength = 15,
}
