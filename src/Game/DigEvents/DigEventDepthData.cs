namespace Tovlin.DigEvents;

public enum DigEventDepthRewardStatus
{
    NotReady = 0,
    Ready = 1,
    Claimed = 2,
}

/// <summary>A prize for reaching a depth. The surface has none.</summary>
public sealed record DigEventDepthData(int Depth, SimpleRewardPrototype? RewardPrototype);
