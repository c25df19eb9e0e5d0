using System.Collections;

namespace Tovlin.Monetization.Offers;

/// <summary>The window of a timed offer. It closes after an attempt to buy, whether or not that was successful.</summary>
public abstract class OfferWindow : PausedTypedViewWithCloseButton
{
    protected GameApi _api = null!;
    protected OffersDynamicData _offersDynamicData = null!;

    private bool _closed;

    protected OfferWindow() => CanvasType = CanvasType.Dialog;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_api, _offersDynamicData) = (api, context.DynamicData.Offers);
    }

    public override IEnumerator Setup(ViewData data)
    {
        Collector.Clear();
        _closed = false;
        yield return base.Setup(data);
        ScreenTransition.Rise(Content);
        Fill(data);
    }

    public override void CloseView()
    {
        _closed = true;
        base.CloseView();
    }

    /// <summary>Ends when the window has closed, also if it was closed from outside.</summary>
    public Task WaitClose() => Flow.Until(() => _closed || !this.Exists());

    protected abstract void Fill(ViewData data);

    protected void BindBuy(UIButton button, OfferPrototype offer, string productId, int placement = 0) =>
        ReBindClick(button, () => _api.Sell(offer, productId, ScreenType.main, placement, CloseView));

    /// <summary>Closes the window as soon as it has opened. It can't be closed earlier.</summary>
    protected void CloseAtOnce() => CloseWhenShown().Forget($"closing {Type}");

    private async Task CloseWhenShown()
    {
        await Flow.Frames(2);
        if (this.Exists())
            CloseView();
    }
}
