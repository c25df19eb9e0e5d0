namespace Tovlin.Unopened.Offers;

/// <summary>The small card of the present offer of one kind. If there is no such offer, the card doesn't change.</summary>
public abstract class MiniOfferView : InnerView<MiniOffersData>, IDisposable
{
    private const float FadeTime = 0.1f;

    protected MiniOffersData _data = null!;

    protected abstract OfferType Kind { get; }

    protected GameApi Api => _data.GameApi;

    protected OffersDynamicInfo? Current => _data.Dynamic.Offers.GetByType(Kind)!.Current;

    public override void Fill(MiniOffersData data)
    {
        base.Fill(data);
        Collector.Clear();
        _data = data;
    }

    public abstract void Dispose();

    protected void Buy(OfferPrototype offer, string productId, int placement = 0) => Api.Sell(offer, productId, ScreenType.shop, placement);

    protected void ShowInfo()
    {
        if (Current is { } offer)
            Api.Offers.ShowView(offer).Forget("opening an offer");
    }

    protected void CountDown(Label label) => Collector.Add(TimerRepeatEverySeconds(() =>
    {
        if (Current is { } offer)
            label.Text = offer.Cooldown.ToTimer();
    }));

    protected void ShowPicture(Image image, string key) =>
        _data.SpriteService.SetIapIconSprite(image, key).Forget("the picture of an offer");

    /// <summary>Hides the card until its pictures are loaded, then fades it in.</summary>
    protected async Task FadeInAfter(Func<Task> load)
    {
        var group = Object.GetOrAdd<Group>();
        group.Alpha = 0;
        await load();
        group.OrNull()?.FadeTo(1, FadeTime);
    }
}
