namespace Tovlin.Unopened.Windows;

/// <summary>The picture of a recommended game, with its rewards.</summary>
public class BaseCrossPromo : Behaviour
{
    /// <summary>The picture is shown for games whose name contains this word.</summary>
    public string GamePackage { get; set; } = "";

    public virtual void Fill(CrossPromoSupplierViewData data)
    {
    }

    protected static double ValueOf(SupplierDynamicReward promised) => promised.Reward.Info?.Value ?? 0;
}
