namespace Tovlin.Progression.Daily;

public sealed class DailyRewardDynamicContainer
{
    /// <summary>The index of the row that the player claims next.</summary>
    public int RewardIndex;

    /// <summary>How many times the player has claimed the last row of the table.</summary>
    public int Cicle;
    public bool CanClaim;

    /// <summary>When the player can claim the next reward, on the game's clock.</summary>
    public DateTime NextClaim;
}

public enum DailyRewardState
{
    NotReady,
    Ready,
    Showed,
}
