/*
 * Groups the table, the live state, the saved state and the events of challenges. Dynamic and
 * Persistent carry the same five values, so a new value that must survive a restart belongs in
 * both.
 */
using R3;

namespace Tovlin.Progression.Challenges;

/// <summary>The data of challenges. Times are Unix seconds, so that another time zone doesn't move a deadline.</summary>
public static class ChallengeContainer
{
    public sealed class Static
    {
        public const string Path = "Challenges";

        public CollectionRepository<ChallengePrototype> ChallengePrototypes = new();
        public long ChallengeCooldown;
    }

    public sealed class Dynamic
    {
        public long NextChallengeTime;

        /// <summary>The index of the present challenge in the table.</summary>
        public int CurrentDay;
        public List<SimpleRewardPrototype>? PendingRewards;
        public ActiveChallenge? ActiveChallenge;
        public ReactiveProperty<bool> IsChallengesEnabled = new();

        /// <summary>
        /// Null and an empty list both mean that nothing is pending.
        /// </summary>
        public bool IsHavePendingRewards => PendingRewards is { Count: > 0 };

        /// <summary>
        /// True from the exact second on: with NextChallengeTime 1000, it is false at 999 and true
        /// at 1000. A challenge in ActiveChallenge blocks it whatever its State, so the field must
        /// be cleared first.
        /// </summary>
        public bool Available => ActiveChallenge is null && GameClock.UtcNow.GetUnixTime() >= NextChallengeTime;
    }

    public sealed class Persistent
    {
        public long NextChallengeTime;
        public int CurrentDay;
        public List<SimpleRewardPrototype>? PendingRewards = [];
        public ActiveChallenge? ActiveChallenge;
        /// <summary>
        /// A plain bool here, while Dynamic wraps it in a ReactiveProperty that others can
        /// subscribe to.
        /// </summary>
        public bool IsChallengesEnabled;
    }

    public sealed class Events
    {
        public Subject<int> CurrentDay = new();
        public Subject<ActiveChallenge?> ActiveChallenge = new();
        public Subject<Unit> OnRewardsChanged = new();
        public Subject<EChallengeState> OnChallengeStateChanged = new();
    }
}
