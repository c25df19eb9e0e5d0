namespace Tovlin.Progression.Challenges;

/// <summary>What a challenge asks for. Tables name the class.</summary>
public interface IChallengeTargetPrototype;

[Pending("challenges")]
public sealed class ChallengeTargetFabric : FactoryGeneric<IChallengeTargetPrototype>;
