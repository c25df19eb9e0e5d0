namespace Tovlin.Progression.Daily;

public sealed class DailyRewardDynamicContainer
{
    /// <summary>The row that the next claim pays.</summary>
    public int RewardIndex;

    /// <summary>How often the table was gone through.</summary>
    public int Cicle;
    public bool CanClaim;

    /// <summary>By the game's clock.</summary>
    public DateTime NextClaim;
}

public enum DailyRewardState
{
    NotReady,
    Ready,
    Showed,
}
