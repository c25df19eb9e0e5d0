namespace Tovlin.Progression.Challenges;

[Pending("challenges")]
public sealed class ChallengesAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}
