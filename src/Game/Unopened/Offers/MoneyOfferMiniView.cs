/*
 * Fills the small cards that sell money, one with a single lot and one with two. Fill binds the
 * buttons and subscribes to the events for its kind of offer, while UpdateOffer does the showing:
 * first from the single card's Fill or the double card's Init, later after each event. UpdateOffer
 * stores the offer in a field that the buy buttons read when tapped, so one binding serves
 * successive offers. Fill must precede UpdateOffer and Init, because they use the data it stores.
 */
using R3;

namespace Tovlin.Unopened.Offers;

/// <summary>A small card that sells money. When the present offer changes, the card shows the new one.</summary>
public abstract class MoneyOfferMiniView : MiniOfferView
{
    public Label delay = null!;
    public Image offerFrame = null!;
    public UIButton getInfo = null!;

    /// <summary>
    /// Null until UpdateOffer first finds an offer; a tap on a buy button does nothing before that.
    /// </summary>
    private OfferPrototype? _prototype;

    public override void Fill(MiniOffersData data)
    {
        base.Fill(data);
        var events = data.Events.Offers.GetByType(Kind)!;
        ReBindClick(getInfo, ShowInfo);
        Subscribe(events.CooldownChange, left => delay.Text = left.ToTimer());
        // Both events make the card read Current again; the value that comes with the event is
        // ignored.
        Collector.Add(events.Available.Merge(events.Disable).Subscribe(_ => UpdateOffer().Forget("showing the next offer")));
    }

    public async Task UpdateOffer()
    {
        if (Current is not { } offer)
            return;
        _prototype = offer.Prototype;
        delay.Text = offer.Cooldown.ToTimer();
        ShowLots(_prototype);
        // The release is addressed by the image, so it has to come before the new picture is set.
        _data.SpriteService.Release(offerFrame);
        await _data.SpriteService.SetBoosterPackSprite(offerFrame, _prototype.MiniWidgetKey);
    }

    /// <summary>
    /// The data is null if the card was never filled, and then there is nothing to release.
    /// </summary>
    public override void Dispose() => _data?.SpriteService.Release(offerFrame);

    protected abstract void ShowLots(OfferPrototype offer);

    /// <summary>
    /// The product is worked out at the tap, from the offer shown then. The placement tells the
    /// buttons apart: 0 for the single card, 1 for left and 2 for right.
    /// </summary>
    protected void BindBuy(UIButton button, Func<OfferPrototype, string> product, int placement) => ReBindClick(button, () =>
    {
        if (_prototype is { } offer)
            Buy(offer, product(offer), placement);
    });

    protected void ShowLot(string productId, int percent, Label price, Label before, Label amount)
    {
        // Without a product, the amount keeps its former text.
        if (Api.ShowIncreasedPrice(productId, percent, price, before) is { } product)
            amount.Text = product.Prototype.DottedAmount();
    }
}

public sealed class SingleOfferMiniView : MoneyOfferMiniView
{
    public Label price = null!;
    public Label originalPrice = null!;
    public Label rewardValue = null!;
    public Label bonusValue = null!;
    public UIButton buy = null!;
    public RemoteImage remoteImage = null!;

    protected override OfferType Kind => OfferType.Money;

    public override void Fill(MiniOffersData data)
    {
        base.Fill(data);
        offerFrame.Sprite = null;
        BindBuy(buy, offer => offer.IapId, placement: 0);
        // The two loads run one after the other, and the card stays transparent until both are
        // done.
        FadeInAfter(async () =>
        {
            await UpdateOffer();
            await remoteImage.Load();
        }).Forget("the pictures of an offer");
    }

    protected override void ShowLots(OfferPrototype offer)
    {
        ShowLot(offer.IapId, offer.SalePercent, price, originalPrice, rewardValue);
        bonusValue.Text = $"+{offer.SalePercent}%";
    }
}

public sealed class DoubleOfferMiniView : MoneyOfferMiniView, IAsyncInit
{
    public Label leftValue = null!;
    public Label leftPrice = null!;
    public Label leftOriginalPrice = null!;
    public UIButton leftBuy = null!;
    public Label rightValue = null!;
    public Label rightPrice = null!;
    public Label rightOriginalPrice = null!;
    public UIButton rightBuy = null!;

    protected override OfferType Kind => OfferType.DoubleMoney;

    public override void Fill(MiniOffersData data)
    {
        base.Fill(data);
        BindBuy(leftBuy, offer => offer.IapId, placement: 1);
        BindBuy(rightBuy, offer => offer.AdditionalIapId, placement: 2);
    }

    /// <summary>
    /// Fill only binds the buttons of this card, so the offer first appears here.
    /// </summary>
    public Task Init() => FadeInAfter(UpdateOffer);

    protected override void ShowLots(OfferPrototype offer)
    {
        ShowLot(offer.IapId, offer.SalePercent, leftPrice, leftOriginalPrice, leftValue);
        ShowLot(offer.AdditionalIapId, offer.AdditionalSalePercent, rightPrice, rightOriginalPrice, rightValue);
    }
}
