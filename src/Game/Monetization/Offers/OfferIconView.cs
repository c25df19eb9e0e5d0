/*
 * Keeps a main-screen icon in step with one offer slot. Fill stores the slot and its events, shows
 * the present time and picture, then follows CooldownChange. The slot is shared with
 * OffersService, so each tap reads the offer that is present at that moment.
 */
using R3;

namespace Tovlin.Monetization.Offers;

/// <summary>The icon of a timed offer on the main screen. It shows the time that is left, and opens the offer's window.</summary>
public sealed class OfferIconView : InnerView<OffersDynamicData>
{
    public UIButton Button = null!;
    public Label Cooldown = null!;
    public Image Icon = null!;

    private GameApi _api = null!;

    /// <summary>
    /// Set this before calling Fill with OffersDynamicData, which uses it to pick the slot. NoAd
    /// has no slot, so GetByType returns null for it.
    /// </summary>
    public OfferType OfferType { get; set; }

    public IapOffersDynamicManagedData Offer { get; private set; } = new();

    public IapOffersManagedEventData Event { get; private set; } = new();

    public IapOffersEventsData Events { get; private set; } = null!;

    public IapContainer.Static IapStatic { get; private set; } = null!;

    public TovlinSpriteService SpriteService { get; private set; } = null!;

    public override void Construct(GameApi api, Context context) =>
        (_api, Events, IapStatic, SpriteService) = (api, context.Events.Offers, context.StaticData.IAP, api.Services.Sprites);

    public override void Fill(OffersDynamicData data) => Fill(data.GetByType(OfferType)!, Events.GetByType(OfferType)!);

    public void Fill(IapOffersDynamicManagedData slot, IapOffersManagedEventData events)
    {
        Collector.Clear();
        (Offer, Event) = (slot, events);
        // A Subject doesn't replay its last value, so the label needs the present time before the
        // subscription takes over.
        ShowTime(GetTimer());
        SetSprite();
        ReBindClick(Button, OnTap);
        Subscribe(GetTimerRx(), ShowTime);
        Object.SetActive(true);
    }

    public TimeSpan GetTimer() => Offer.Current?.Cooldown ?? TimeSpan.Zero;

    public Subject<TimeSpan> GetTimerRx() => Event.CooldownChange;

    public void SetSprite() => SpriteService.SetSprite(Icon, Offer.Current?.Prototype.MenuWidgetKey).Forget("the icon of an offer");

    /// <summary>
    /// ToClock drops whole days, so 25 hours appear as 01:00:00.
    /// </summary>
    private void ShowTime(TimeSpan left) => Cooldown.Text = left.ToClock();

    private void OnTap()
    {
        // The offer may have ended since Fill, which leaves Current null; the tap then does
        // nothing.
        if (Offer.Current is not { } offer)
            return;
        // The task isn't awaited, so the two analytics messages don't wait for the window to
        // close.
        ShowWindow(offer).Forget("opening an offer");
        MessageBus.Publish(new AnalyticOfferClick(offer.Prototype.ID, OfferType));
        MessageBus.Publish(new AnalyticOfferShow(offer.Prototype.ID, OfferType));
    }

    private Task ShowWindow(OffersDynamicInfo offer) => OfferType switch
    {
        OfferType.StarterPack => _api.Ui.ShowBoosterPack(),
        OfferType.DoubleMoney => _api.Ui.Show(TovlinViewType.DoubleOfferWindowView, new DoubleOfferViewData(offer, Events, IapStatic)),
        OfferType.Money => _api.Ui.Show(TovlinViewType.SingleOfferWindowView, new SingleOfferViewData(offer, Events, IapStatic)),
        _ => _api.Ui.Show(TovlinViewType.OfferWindowView, new OfferWindowViewData(offer)),
    };
}
