namespace Tovlin.DigEvents;

public enum DigEventDepthRewardStatus
{
    NotReady = 0,
    Ready = 1,
    Claimed = 2,
}

/// <summary>A depth with its reward. The surface, at depth 0, has none.</summary>
public sealed record DigEventDepthData(int Depth, SimpleRewardPrototype? RewardPrototype);
