namespace Tovlin.Simulation.PlayerInfo;

/// <summary>What ended a life, or is about to.</summary>
public enum DeathType
{
    None = 0,
    Health = 1,
    Joy = 2,
    Age = 3,
    Manual = 4,
}
