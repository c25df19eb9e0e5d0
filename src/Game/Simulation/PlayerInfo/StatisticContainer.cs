namespace Tovlin.Simulation.PlayerInfo;

/// <summary>A life in a few lines, as it was at the beginning of its last day.</summary>
public sealed class PlayerStatistic
{
    public string Id = "";
    public string Name = "";
    public double Money;
    public DateTime GameDate;

    /// <summary>When it was last brought up to date, on the player's clock.</summary>
    public DateTime LastActiveTime;
    public int Age;
    public float Joy;
    public float Health;
    public int ClothesLevel;
    public int HomeLevel;
    public bool IsAlive = true;
    public bool Deleted;
    public DeathType DeathType;
}

/// <summary>The data of statistics of a life.</summary>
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
