namespace Tovlin.Simulation.PlayerInfo;

public sealed class DeathDynamicData
{
    /// <summary>Deaths in all lives.</summary>
    public int DeathCount;
}

/// <summary>Holds nothing: deaths are counted in records of their own.</summary>
public static class DeathContainer
{
    public sealed class Static;

    public sealed class Dynamic;

    public sealed class Persistent;

    public sealed class Events;
}
