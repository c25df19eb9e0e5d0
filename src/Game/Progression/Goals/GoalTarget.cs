namespace Tovlin.Progression.Goals;

/// <summary>The place on the main screen where a goal is worked on.</summary>
public enum GoalTarget
{
    None,
    Bank,
    Joy,
    Health,
    MiniGames,
    Business,
    Work,
    Education,
    Clothes,
    Food,
    Home,
    Relations,
    Transport,

    /// <summary>Hidden until there are cars.</summary>
    Garage,

    /// <summary>Some jobs ask for strength.</summary>
    Gym,

    /// <summary>No place: the story itself is shown.</summary>
    Story,
}
