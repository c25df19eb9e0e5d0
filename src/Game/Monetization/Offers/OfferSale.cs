using System.Globalization;

namespace Tovlin.Monetization.Offers;

/// <summary>Shows the prices of offers, and sells them.</summary>
public static class OfferSale
{
    private const string NoPrice = "none";

    /// <summary>Buys a product of the offer. After a successful purchase, the offer ends.</summary>
    /// <param name="api">The game.</param>
    /// <param name="offer">The offer.</param>
    /// <param name="productId">The id of the product.</param>
    /// <param name="screen">The screen with the offer.</param>
    /// <param name="placement">1 or 2 if the offer has two lots.</param>
    /// <param name="onEnd">Called at the end, whether or not the purchase was successful.</param>
    public static void Sell(
        this GameApi api, OfferPrototype offer, string productId, ScreenType screen, int placement = 0, Action? onEnd = null) =>
        api.IAP.BuyOffer(productId, offer.ID, () => api.Offers.Buy(offer, screen, placement), onEnd);

    /// <summary>
    /// Shows the price, and next to it a price that is higher by this percentage. Returns null and shows nothing if the product is
    /// unknown.
    /// </summary>
    public static IapProductInfo? ShowIncreasedPrice(this GameApi api, string productId, int percent, Label price, Label before)
    {
        if (api.IAP.GetIapProductInfo(productId) is not { } product)
            return null;
        price.Text = api.UiTools.IapPriceText(product);
        before.Text = $"{api.IAP.GetIncreasedPriceByDiscount(product.Price, percent)} {product.CurrencyCode}";
        return product;
    }

    /// <summary>Shows the price, and next to it the price before a discount of this percentage.</summary>
    public static void ShowFullPrice(this GameApi api, string productId, int percent, Label price, Label before)
    {
        price.Text = before.Text = NoPrice;
        if (api.IAP.GetIapProductInfo(productId) is not { } product)
            return;
        price.Text = api.UiTools.IapPriceText(product);
        before.Text = $"{api.IAP.GetFullPriceByDiscount(product.Price, percent)} {product.CurrencyCode}";
    }

    /// <summary>The value of the reward as a number; 0 if it isn't one.</summary>
    public static double Amount(this SimpleRewardPrototype? reward) =>
        double.TryParse(
            Convert.ToString(reward?.Value, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out var amount) ? amount : 0;

    public static string GoldAmount(this IAPProductPrototype product) =>
        product.Rewards.FirstOrDefault().Amount().ToStringWithThousandSeparator().ToSpritedNumber();

    /// <summary>The sum of money in the product with dots between the thousands, such as "1.500.000", in every language.</summary>
    public static string DottedAmount(this IAPProductPrototype product) =>
        product.Rewards.FirstOrDefault().Amount().ToString("n0", CultureInfo.InvariantCulture).Replace(',', '.');

    /// <summary>Formats the time as hours, minutes and seconds. Whole days are left out.</summary>
    public static string ToClock(this TimeSpan time) => time.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);

    /// <summary>Shows the pictures whose names are wanted, and hides the others.</summary>
    public static void ShowOnly(this List<SceneObject> pictures, Func<string, bool> isWanted) =>
        pictures.ForEach(picture => picture.SetActive(isWanted(picture.Name)));
}
