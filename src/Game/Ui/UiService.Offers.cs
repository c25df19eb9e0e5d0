namespace Tovlin.Ui;

/// <content>Opens the windows of timed offers. Each method ends when its window has closed.</content>
public sealed partial class UiService
{
    public Task ShowSingleOffer(SingleOfferViewData data) => ShowOffer(TovlinViewType.SingleOfferWindowView, data);

    public Task ShowDoubleOffer(DoubleOfferViewData data) => ShowOffer(TovlinViewType.DoubleOfferWindowView, data);

    public Task ShowBoosterOffer(OfferWindowViewData data) => ShowOffer(TovlinViewType.OfferWindowView, data);

    /// <summary>Shows the starter pack that is on sale.</summary>
    public Task ShowBoosterPack() => ShowOffer(TovlinViewType.StarterPackOfferWindowView, null);

    private async Task ShowOffer(ViewType type, ViewData? data)
    {
        if (await Show(type, data) is OfferWindow window)
            await window.WaitClose();
    }
}
