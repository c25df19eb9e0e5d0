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

    /// <summary>No place: the story itself is shown.</summary>
    Story,
}
