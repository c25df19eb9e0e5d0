/*
 * Is on while challenge rewards wait to be claimed or a challenge is available.
 */
namespace Tovlin.Progression.Challenges;

public sealed class ChallengesAlert : YesNoAlert
{
    protected override bool IsOn() => Data.Challenges.IsHavePendingRewards || Data.Challenges.Available;
}
