/*
 * Offers the dig event's in-app product in a dialog. Show opens it, DoFill looks up the product
 * and writes amounts, price and click handler, and Buy hides the window only if BuyOffer returns
 * true.
 */
namespace Tovlin.DigEvents.Windows;

public sealed class DigEventToolsOfferWindowView : BaseDialogView
{
    public UIButton CloseButton = null!;
    public UIButton BuyButton = null!;
    public List<DigEventResourceNamed> Rewards = [];

    public override ViewType Type => TovlinViewType.DigEventToolsOfferWindowView;
}

/// <summary>Sells a package with all three tools.</summary>
public sealed class DigEventToolsOfferWindowService(Context context, GameApi api, UiService ui)
    : DigEventDialogService<DigEventToolsOfferWindowView>(context, api, ui)
{
    private const int HideDelayMs = 200;

    public override ViewType ViewType => TovlinViewType.DigEventToolsOfferWindowView;

    public Task Show() => ShowAndWait();

    protected override Task DoFill(DigEventToolsOfferWindowView view)
    {
        var product = _api.IAP.GetIapProductInfo(_context.StaticData.GeneralSettings.DigEventIapOfferId);
        // Without a product the button is hidden and filling stops, so neither a price nor a click
        // handler is set.
        view.BuyButton.Object.SetActive(product is not null);
        if (product is null)
            return Task.CompletedTask;
        // Find gives null when no counter has the reward's name; the ?. chain then skips the
        // assignment, and that reward isn't shown.
        foreach (var reward in _api.IAP.GetRewardFromProduct(product).OfType<DigEventReward>())
            view.Rewards.Find(counter => counter.ResourceName == reward.Name)?.View.CountText.Text = $"{reward.Info?.Value}";
        ShowPrice(view.BuyButton, product);
        view.BuyButton.ReBind(() => Buy(product));
        return Task.CompletedTask;
    }

    private void Buy(IapProductInfo product)
    {
        if (BuyOffer(product))
            Hide(HideDelayMs);
    }
}
