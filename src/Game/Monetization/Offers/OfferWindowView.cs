namespace Tovlin.Monetization.Offers;

/// <summary>
/// The window for all kinds of offers without a window of their own. Only one of them has a content so far; for the others, it shows an
/// error and closes.
/// </summary>
public sealed class OfferWindowView : OfferWindow
{
    [Wired]
    private OfferContentView _noInterstitial = null!;

    public override ViewType Type => TovlinViewType.OfferWindowView;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _noInterstitial.Construct(api, context);
    }

    protected override void Fill(ViewData data)
    {
        _noInterstitial.Hide();
        ReBindClick(_noInterstitial.Close, CloseView);
        if (data is not OfferWindowViewData { Data: var offer })
        {
            CloseAtOnce();
            return;
        }

        var type = offer.Prototype.Type;
        _offersDynamicData.GetByType(type)?.NeedToShow = false;
        if (type == OfferType.NoInterstitial)
        {
            _noInterstitial.Fill(offer);
            return;
        }

        _api.Ui.ShowConfirmRaw("ALERT", $"OfferWindowView no OfferType.{type}", Text("ui.button.ok")).Forget("rejecting an offer");
        CloseAtOnce();
    }
}
