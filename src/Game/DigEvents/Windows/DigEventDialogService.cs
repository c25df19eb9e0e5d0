using R3;

namespace Tovlin.DigEvents.Windows;

/// <summary>A dialog over the board. It goes with the period that it belongs to.</summary>
public abstract class DigEventDialogService<TView> : BaseDialogService<TView>
    where TView : BaseDialogView
{
    protected DigEventDialogService(Context context, GameApi api, UiService ui)
        : base(context, api, ui) => context.Events.DigEvent.OnReset.Subscribe(_ => ForceHide());

    protected DigEventHub Hub => _api.DigEvent;

    /// <summary>The reward that stands for a row of the shop. A row without one is logged.</summary>
    protected IReward? FirstReward(DigEventShopPrototype row) => _api.Reward.CreateReward(row.Rewards.FirstOrDefault());

    protected void ShowPrice(UIButton button, IapProductInfo product) =>
        _api.UiTools.ButtonText(button, _api.UiTools.IapPriceText(product));

    /// <summary>Returns whether the product has anything in it to be bought.</summary>
    protected bool BuyOffer(IapProductInfo product)
    {
        if (_api.IAP.GetRewardFromProduct(product).Count == 0)
            return false;
        _api.IAP.BuyProduct(product.Prototype.ID);
        return true;
    }
}
