namespace Tovlin.Progression.Rewards;

[Pending("rewards")]
public sealed class RewardFactory;
