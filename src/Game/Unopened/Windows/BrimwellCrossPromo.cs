/*
 * Writes the first two reward amounts of a recommended game into two labels. A missing reward
 * gives an empty label, while a reward without info counts as 0.
 */
namespace Tovlin.Unopened.Windows;

public sealed class BrimwellCrossPromo : BaseCrossPromo
{
    public Label SecondReward = null!;
    public Label FirstReward = null!;

    public override void Fill(CrossPromoSupplierViewData data)
    {
        FirstReward.Text = AmountOf(data.Supplier.Rewards.ElementAtOrDefault(0));
        SecondReward.Text = AmountOf(data.Supplier.Rewards.ElementAtOrDefault(1));
    }

    private static string AmountOf(SupplierDynamicReward? promised) =>
        promised is null ? "" : StringFormatterUtils.PrettifyNumber((float)ValueOf(promised), false);
}
