namespace Tovlin.Unopened.Windows;

/// <summary>The picture of one recommended game, with the rewards that are promised for it.</summary>
public class BaseCrossPromo : Behaviour
{
    /// <summary>It is shown for games whose name holds this word.</summary>
    public string GamePackage { get; set; } = "";

    public virtual void Fill(CrossPromoSupplierViewData data)
    {
    }

    protected static double ValueOf(SupplierDynamicReward promised) => promised.Reward.Info?.Value ?? 0;
}
