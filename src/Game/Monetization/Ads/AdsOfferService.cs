using R3;

namespace Tovlin.Monetization.Ads;

/// <summary>Shows a button on the main screen for a minute, which offers money for an advert.</summary>
public sealed class AdsOfferService(Context context, GameApi api) : IService
{
    internal const float TestReward = 1000;

    private const int StaySeconds = 60;

    public void ShowIcon(float reward)
    {
        if (context.DynamicData.MainScreen.AdsOfferTemplate.OrNull() is not { } template)
            return;
        var button = World.Current.Views.Copy(template, template.Object.Parent);
        button.Activate();
        var entity = new AdsOfferEntity(button, reward, GameClock.Now.AddSeconds(StaySeconds));
        entity.Disposable = context.Events.Lifecycle.OnSecondTick.Subscribe(_ => OnSecond(entity));
        OnSecond(entity);
        button.ReBind(() => Offer(entity).Forget("offering money for an advert"));
    }

    /// <summary>For developers: shows the icon of an offer.</summary>
    public void _ShowIcon() => ShowIcon(TestReward);

    private static void OnSecond(AdsOfferEntity entity)
    {
        if (entity.TimeOut < GameClock.Now || !entity.Button.Exists())
            Remove(entity);
        else
            entity.Button.Label!.Text = (entity.TimeOut - GameClock.Now).ToTimer();
    }

    private static void Remove(AdsOfferEntity entity)
    {
        if (entity.Disposable is null)
            return;
        entity.Button.Object.Destroy();
        entity.Disposable.Dispose();
        entity.Disposable = null;
    }

    private async Task Offer(AdsOfferEntity entity)
    {
        if (await api.Services.AdsOfferDialog.Show(entity.Reward, "adsOffer", "icon"))
            Remove(entity);
    }
}

/// <summary>A button that offers money for an advert.</summary>
public sealed class AdsOfferEntity(UIButton button, float reward, DateTime timeOut)
{
    public readonly UIButton Button = button;
    public readonly float Reward = reward;
    public readonly DateTime TimeOut = timeOut;

    /// <summary>Ends the countdown; null once the button is removed.</summary>
    public IDisposable? Disposable;
}
