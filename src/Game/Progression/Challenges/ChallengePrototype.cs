/*
 * Holds one challenge as its table row gives it; ChallengesService turns a row into an
 * ActiveChallenge and finds it by its place in the list, not by Day.
 */
namespace Tovlin.Progression.Challenges;

public sealed class ChallengePrototype : IId
{
    public string ID { get; set; } = "";

    public int Day { get; set; }

    public string Key { get; set; } = "";

    public string Name { get; set; } = "";

    public string Description { get; set; } = "";

    public List<ChallengeTargetPrototype> Targets { get; set; } = [];

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];

    /// <summary>How many seconds the player has.</summary>
    public long Duration { get; set; }
}

public sealed class ChallengeTargetPrototype
{
    public string Type { get; set; } = "";

    /// <summary>
    /// A number for the target prototype's Setup, which falls back to its own default, such as 2
    /// levels, if this is null or unreadable.
    /// </summary>
    public object? Value { get; set; }
}
