namespace Tovlin.Simulation.PlayerInfo;

/// <summary>The main facts of a life, as they were at the beginning of its last day.</summary>
public sealed class PlayerStatistic
{
    public string Id = "";
    public string Name = "";
    public double Money;
    public DateTime GameDate;

    /// <summary>When these facts were last updated, in the player's own time.</summary>
    public DateTime LastActiveTime;
    public int Age;
    public float Joy;
    public float Health;
    public int ClothesLevel;
    public int HomeLevel;
    public bool IsAlive = true;

    /// <summary>Unused, but part of the save's format.</summary>
    public bool Deleted;
    public DeathType DeathType;
}

/// <summary>The data of the life's statistics.</summary>
public static class StatisticContainer
{
    public sealed class Dynamic
    {
        public PlayerStatistic PlayerStatistics = new();
    }

    public sealed class Persistent
    {
        public PlayerStatistic PlayerStatistics = new();
    }
}
