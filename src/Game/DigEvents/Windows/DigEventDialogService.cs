using R3;

namespace Tovlin.DigEvents.Windows;

/// <summary>The base of the event's dialogs. They close when the event is reset for a new period or a new life.</summary>
public abstract class DigEventDialogService<TView> : BaseDialogService<TView>
    where TView : BaseDialogView
{
    protected DigEventDialogService(Context context, GameApi api, UiService ui)
        : base(context, api, ui) => context.Events.DigEvent.OnReset.Subscribe(_ => ForceHide());

    protected DigEventHub Hub => _api.DigEvent;

    /// <summary>The first reward of a row, which the shop shows for it. Logs a row without rewards.</summary>
    protected IReward? FirstReward(DigEventShopPrototype row) => _api.Reward.CreateReward(row.Rewards.FirstOrDefault());

    protected void ShowPrice(UIButton button, IapProductInfo product) =>
        _api.UiTools.ButtonText(button, _api.UiTools.IapPriceText(product));

    /// <summary>Starts the purchase. Returns false if the product has no rewards.</summary>
    protected bool BuyOffer(IapProductInfo product)
    {
        if (_api.IAP.GetRewardFromProduct(product).Count == 0)
            return false;
        _api.IAP.BuyProduct(product.Prototype.ID);
        return true;
    }
}
