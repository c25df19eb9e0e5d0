namespace Tovlin.Features.BattlePasses;

/// <summary>A row of the battle pass and its state, as <see cref="BattlePassScreenService.ReCalcAll"/> last worked it out.</summary>
public sealed class BattlePassItemEntity(BattlePassPrototype prototype, int index)
{
    /// <summary>The view that shows the row; null while the window is closed.</summary>
    public BattlePassItemView? View { get; set; }

    public BattlePassPrototype Prototype { get; } = prototype;

    /// <summary>The row's index in the table.</summary>
    public int Index { get; } = index;

    public bool FreeCollected { get; set; }

    public bool PremCollected { get; set; }

    public IReward? FreeReward { get; set; }

    public IReward? PremReward { get; set; }

    /// <summary>Whether the player has too few stars for the row.</summary>
    public bool Locked { get; set; }

    /// <summary>Whether the free reward is the next one that the player can collect on the free track.</summary>
    public bool FreeWaitCollection { get; set; }

    /// <summary>Whether the premium reward is the next one that the player can collect on the premium track.</summary>
    public bool PremWaitCollection { get; set; }
}
