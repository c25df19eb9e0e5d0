namespace Tovlin.Progression.Challenges;

[Pending("challenges")]
public sealed class ChallengePrototype : IId
{
    public string ID { get; set; } = "";
    public int Day;
}
