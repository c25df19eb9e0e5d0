namespace Tovlin.Features.BattlePasses;

/// <summary>A row of the battle pass, as it stood when it was last worked out.</summary>
public sealed class BattlePassItemEntity(BattlePassPrototype prototype, int index)
{
    /// <summary>None when it isn't shown.</summary>
    public BattlePassItemView? View { get; set; }

    public BattlePassPrototype Prototype { get; } = prototype;

    /// <summary>Its place in the table.</summary>
    public int Index { get; } = index;

    public bool FreeCollected { get; set; }

    public bool PremCollected { get; set; }

    public IReward? FreeReward { get; set; }

    public IReward? PremReward { get; set; }

    /// <summary>The player has too few stars for it.</summary>
    public bool Locked { get; set; }

    /// <summary>Its reward is the next one on that track.</summary>
    public bool FreeWaitCollection { get; set; }

    public bool PremWaitCollection { get; set; }
}
