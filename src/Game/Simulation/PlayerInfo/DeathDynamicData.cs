namespace Tovlin.Simulation.PlayerInfo;

public sealed class DeathDynamicData
{
    /// <summary>How many lives of this player have ended.</summary>
    public int DeathCount;
}

/// <summary>An unused type. The number of deaths is in <see cref="DeathDynamicData"/>.</summary>
public static class DeathContainer
{
    public sealed class Static;

    public sealed class Dynamic;

    public sealed class Persistent;

    public sealed class Events;
}
