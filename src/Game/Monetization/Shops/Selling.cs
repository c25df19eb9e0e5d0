namespace Tovlin.Monetization.Shops;

/// <summary>What everything that sells a product of the store has in common.</summary>
public static class Selling
{
    public const float CardPulse = 1.05f;
    public const float ButtonPulse = 1.12f;

    private const float PulseTime = 0.3f;

    /// <summary>Buys a plain product of the shop.</summary>
    public static void BuyProduct(this IAPHub hub, string productId, Action? onSuccess = null) =>
        hub.Buy(productId, OnlyOnSuccess(onSuccess), false, "iapShopPurchase", productId);

    /// <param name="hub">Sells it.</param>
    /// <param name="productId">What is bought.</param>
    /// <param name="offerId">What its money is booked under.</param>
    /// <param name="onSuccess">Runs when the player has read that it is his.</param>
    /// <param name="onEnd">Runs last, however it went.</param>
    public static void BuyOffer(this IAPHub hub, string productId, string offerId, Action onSuccess, Action? onEnd = null) =>
        hub.Buy(productId, OnlyOnSuccess(onSuccess) + (_ => onEnd?.Invoke()), false, "iapOfferPurchase", offerId);

    /// <summary>Writes the price of a product. Labels stay as they are when the store doesn't know it.</summary>
    public static void ShowPrice(this GameApi api, string productId, params Label?[] labels)
    {
        if (api.IAP.GetIapProductInfo(productId) is not { } product)
            return;
        foreach (var label in labels)
            label?.Text = api.UiTools.IapPriceText(product);
    }

    /// <summary>A few words for a reward. Some have no amount, and go by their name or their description.</summary>
    public static string Caption(this UiToolsHub tools, IReward reward)
    {
        if (reward.Info is not { } info)
            return "";
        var (text, description) = tools.RewardText(info);
        return text.IsValid() ? text : info.Name.IsValid() ? Text(info.Name) : description;
    }

    /// <summary>A button that can't be used yet, and says how long.</summary>
    public static void ButtonWait(this UiToolsHub tools, UIButton button, string text)
    {
        tools.ButtonDisabled(button);
        tools.ButtonText(button, text);
    }

    /// <summary>Swells once, to catch the eye.</summary>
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
