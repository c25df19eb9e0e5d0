namespace Tovlin.Monetization.Shops;

/// <summary>Helpers for all windows that sell products of the store.</summary>
public static class Selling
{
    public const float CardPulse = 1.05f;
    public const float ButtonPulse = 1.12f;

    private const float PulseTime = 0.3f;

    /// <summary>Buys a product that isn't part of an offer.</summary>
    public static void BuyProduct(this IAPHub hub, string productId, Action? onSuccess = null) =>
        hub.Buy(productId, OnlyOnSuccess(onSuccess), false, "iapShopPurchase", productId);

    /// <param name="hub">The hub that sells the product.</param>
    /// <param name="productId">The product to buy.</param>
    /// <param name="offerId">The offer that analytics counts the purchase for.</param>
    /// <param name="onSuccess">Called after the player has closed the message about his purchase.</param>
    /// <param name="onEnd">Called at the end, whether or not the purchase was successful.</param>
    public static void BuyOffer(this IAPHub hub, string productId, string offerId, Action onSuccess, Action? onEnd = null) =>
        hub.Buy(productId, OnlyOnSuccess(onSuccess) + (_ => onEnd?.Invoke()), false, "iapOfferPurchase", offerId);

    /// <summary>Shows the price of a product. If the store doesn't know the product, the labels keep their texts.</summary>
    public static void ShowPrice(this GameApi api, string productId, params Label?[] labels)
    {
        if (api.IAP.GetIapProductInfo(productId) is not { } product)
            return;
        foreach (var label in labels)
            label?.Text = api.UiTools.IapPriceText(product);
    }

    /// <summary>A short text for a reward: its amount, or else its name or description.</summary>
    public static string Caption(this UiToolsHub tools, IReward reward)
    {
        if (reward.Info is not { } info)
            return "";
        var (text, description) = tools.RewardText(info);
        return text.IsValid() ? text : info.Name.IsValid() ? Text(info.Name) : description;
    }

    /// <summary>Disables a button and shows how long the player must wait.</summary>
    public static void ButtonWait(this UiToolsHub tools, UIButton button, string text)
    {
        tools.ButtonDisabled(button);
        tools.ButtonText(button, text);
    }

    /// <summary>Enlarges the component briefly, to attract the player's attention.</summary>
    public static void Pulse(this Component what, float scale = ButtonPulse)
    {
        what.Placement.StopAnimations();
        what.Placement.LocalScale = System.Numerics.Vector3.One;
        what.Placement.ScaleTo(scale, PulseTime).ThereAndBack();
    }

    private static Action<PURCHASE_STATUS> OnlyOnSuccess(Action? action) => status =>
    {
        if (status == PURCHASE_STATUS.SUCCESS)
            action?.Invoke();
    };
}
