namespace Tovlin.Progression.RateUs;

/// <summary>The data of rating the game.</summary>
public static class RateUsContainer
{
    /// <summary>Is saved as it is, and outlives a death.</summary>
    public sealed class Dynamic
    {
        /// <summary>The question was answered, either way.</summary>
        public bool HasBeenRated;

        /// <summary>It is time to ask for a rating.</summary>
        public bool IsNeedRate;

        /// <summary>The thanks for a rating are still to come, after <see cref="RewardDateTime"/>.</summary>
        public bool IsNeedReward;
        public DateTime RewardDateTime;

        public void CopyFrom(Dynamic other) =>
            (HasBeenRated, IsNeedRate, IsNeedReward, RewardDateTime) =
            (other.HasBeenRated, other.IsNeedRate, other.IsNeedReward, other.RewardDateTime);
    }
}
