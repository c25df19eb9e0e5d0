namespace Tovlin.Simulation.Lives;

/// <summary>The data of the player.</summary>
[Pending("the player")]
public sealed class PlayerInfoContainer
{
    public sealed class Dynamic
    {
        public DeathType Dead;
    }

    public sealed class Events
    {
    }
}
