/*
 * Holds the state of one challenge in a form that can be saved as JSON. The prototype is left out
 * of the save, and PrototypeId stands for it.
 */
using Newtonsoft.Json;

namespace Tovlin.Progression.Challenges;

/// <summary>
/// Json.NET writes enums as numbers unless told otherwise, so renumbering would change the meaning
/// of existing saves.
/// </summary>
public enum EChallengeState
{
    NotStarted = 0,
    Active = 1,
    Completed = 2,
    Failed = 3,
    Claimed = 4,
}

public sealed class ActiveChallenge
{
    public string PrototypeId = "";

    /// <summary>Null if the table doesn't have this challenge.</summary>
    [JsonIgnore]
    public ChallengePrototype? Prototype;
    public long StartTime;
    public long EndTime;
    public EChallengeState State;

    /// <summary>
    /// The list is declared with the base class, so the converter is needed to bring back the
    /// derived targets.
    /// </summary>
    [JsonConverter(typeof(DerivedClassesConverter<ChallengeTargetBase>))]
    public List<ChallengeTargetBase> Targets = [];
}
