namespace Tovlin.Progression.Goals;

/// <summary>The place on the main screen where the player can work on a goal.</summary>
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

    /// <summary>The story is shown directly, so there is no place to point at.</summary>
    Story,
}
