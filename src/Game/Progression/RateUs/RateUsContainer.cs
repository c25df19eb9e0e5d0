namespace Tovlin.Progression.RateUs;

/// <summary>The data of the question for a rating.</summary>
public static class RateUsContainer
{
    /// <summary>The whole state is saved, and the player keeps it over all lives.</summary>
    public sealed class Dynamic
    {
        /// <summary>Whether the player has answered the question, with a rating or without.</summary>
        public bool HasBeenRated;

        /// <summary>Whether the player should now be asked for a rating.</summary>
        public bool IsNeedRate;

        /// <summary>Whether the player still gets the reward for his rating. It comes after <see cref="RewardDateTime"/>.</summary>
        public bool IsNeedReward;
        public DateTime RewardDateTime;

        public void CopyFrom(Dynamic other) =>
            (HasBeenRated, IsNeedRate, IsNeedReward, RewardDateTime) =
            (other.HasBeenRated, other.IsNeedRate, other.IsNeedReward, other.RewardDateTime);
    }
}
