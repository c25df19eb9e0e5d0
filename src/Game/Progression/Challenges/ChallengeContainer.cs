namespace Tovlin.Progression.Challenges;

/// <summary>The data of challenges.</summary>
[Pending("challenges")]
public sealed class ChallengeContainer
{
    public sealed class Static
    {
        public const string Path = "Challenges";

        public CollectionRepository<ChallengePrototype> ChallengePrototypes = new();
        public long ChallengeCooldown;
    }

    public sealed class Dynamic
    {
        public int CurrentDay;
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
