namespace Tovlin.Simulation.Character;

/// <summary>
/// Occasions on which the hero says something. Those from <see cref="Work"/> on have the names of the matching <see cref="PropertyType"/>.
/// </summary>
public enum PhraseType
{
    None = 0,
    Custom = 1,
    Unknown = 2,
    Goal = 3,
    Bank = 4,
    GoalComplete = 5,
    Main = 6,
    PropertyBought = 7,
    BirthDay = 8,
    Salary = 9,
    Joke = 10,
    JoyHealthScreen = 11,
    JoyHealthScreenBought = 12,
    LowJoy = 13,
    LowHealth = 14,
    LowMoney = 15,
    Work = 16,
    Home = 17,
    Clothes = 18,
    Transport = 19,
    Food = 20,
    Relations = 21,
    Education = 22,
    Health = 23,
    Joy = 24,
    Age = 25,
    Business = 26,
    Garage = 27,
}
