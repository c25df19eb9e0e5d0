using System.Globalization;

namespace Tovlin.Monetization.Offers;

/// <summary>The prices of an offer as its windows and cards write them, and the purchase behind their buttons.</summary>
public static class OfferSale
{
    private const string NoPrice = "none";

    /// <summary>Buys a product of the offer, and ends the offer when that has worked.</summary>
    /// <param name="api">The game.</param>
    /// <param name="offer">What is on sale.</param>
    /// <param name="productId">Which of its products.</param>
    /// <param name="screen">Where.</param>
    /// <param name="placement">1 or 2 for one of two lots.</param>
    /// <param name="onEnd">Runs last, however it went.</param>
    public static void Sell(
        this GameApi api, OfferPrototype offer, string productId, ScreenType screen, int placement = 0, Action? onEnd = null) =>
        api.IAP.BuyOffer(productId, offer.ID, () => api.Offers.Buy(offer, screen, placement), onEnd);

    /// <summary>The price, and that price with so many per cent on top. None, and nothing written, for an unknown product.</summary>
    public static IapProductInfo? ShowIncreasedPrice(this GameApi api, string productId, int percent, Label price, Label before)
    {
        if (api.IAP.GetIapProductInfo(productId) is not { } product)
            return null;
        price.Text = api.UiTools.IapPriceText(product);
        before.Text = $"{api.IAP.GetIncreasedPriceByDiscount(product.Price, percent)} {product.CurrencyCode}";
        return product;
    }

    /// <summary>The price, and what it was before so many per cent were taken off.</summary>
    public static void ShowFullPrice(this GameApi api, string productId, int percent, Label price, Label before)
    {
        price.Text = before.Text = NoPrice;
        if (api.IAP.GetIapProductInfo(productId) is not { } product)
            return;
        price.Text = api.UiTools.IapPriceText(product);
        before.Text = $"{api.IAP.GetFullPriceByDiscount(product.Price, percent)} {product.CurrencyCode}";
    }

    /// <summary>The value of a reward as a number; 0 when it is none.</summary>
    public static double Amount(this SimpleRewardPrototype? reward) =>
        double.TryParse(
            Convert.ToString(reward?.Value, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out var amount) ? amount : 0;

    public static string GoldAmount(this IAPProductPrototype product) =>
        product.Rewards.FirstOrDefault().Amount().ToStringWithThousandSeparator().ToSpritedNumber();

    /// <summary>"1.500.000", in every language.</summary>
    public static string DottedAmount(this IAPProductPrototype product) =>
        product.Rewards.FirstOrDefault().Amount().ToString("n0", CultureInfo.InvariantCulture).Replace(',', '.');

    /// <summary>Hours, minutes and seconds; whole days are left out.</summary>
    public static string ToClock(this TimeSpan time) => time.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);

    /// <summary>Pictures go by their names. Shows those that are wanted, and hides the others.</summary>
    public static void ShowOnly(this List<SceneObject> pictures, Func<string, bool> isWanted) =>
        pictures.ForEach(picture => picture.SetActive(isWanted(picture.Name)));
}
