using Newtonsoft.Json;
using R3;

namespace Tovlin.Progression.Rewards;

/// <summary>Gives the player everything that a product of the store contains, without a payment.</summary>
public sealed class IapReward : RewardBase
{
    private string _id = "";

    public override void Apply() => Api.ApplyIapWithoutBuy(_id);

    protected override void Read(object? data)
    {
        _id = Written(data);
        Info = new RewardInfoBase($"IapReward : {_id}", "", 1);
    }
}

/// <summary>Ends the offers with these ids for ever. Used when the player gets in another way what these offers sell.</summary>
public sealed class BoosterOfferReward : RewardBase
{
    private List<string> _ids = [];

    public override void Apply()
    {
        foreach (var id in _ids)
            Api.Offers.BuyWithoutOfferPrice(id, isPermanent: true);
    }

    protected override void Read(object? data) => _ids = JsonConvert.DeserializeObject<List<string>>(Written(data)) ?? [];
}

/// <summary>Ends all offers with these tags for ever.</summary>
public sealed class CompleteOfferByTagsReward : RewardBase
{
    private List<string> _tags = [];

    public override void Apply()
    {
        foreach (var offer in Context.StaticData.Offers.Repository.List.Where(offer => _tags.Contains(offer.Tag)))
            Api.Offers.BuyWithoutOfferPrice(offer.ID, isPermanent: true);
    }

    protected override void Read(object? data) => _tags = JsonConvert.DeserializeObject<List<string>>(Written(data)) ?? [];
}

/// <summary>Marks the offers with these ids as completed.</summary>
public sealed class StarterOfferReward : RewardBase
{
    private List<string> _ids = [];

    public override void Apply() => Context.DynamicData.Offers.CompletedOffers.UnionWith(_ids);

    protected override void Read(object? data) => _ids = JsonConvert.DeserializeObject<List<string>>(Written(data)) ?? [];
}

/// <summary>Chooses an offer of the route with this id, and shows it after a delay.</summary>
public sealed class IAPOffer : RewardBase
{
    private string _id = "";

    public override void Apply() => Api.IapOffersNew.ShowOffer(_id);

    protected override void Read(object? data)
    {
        _id = Written(data);
        Info = new RewardInfoBase("", "", 0);
    }
}

/// <summary>Shows a button on the main screen that offers money for an advert.</summary>
public sealed class AdsOffer : RewardBase
{
    private float _amount;

    public override void Apply() => Services.AdsOffer.ShowIcon(_amount);

    protected override void Read(object? data)
    {
        _amount = Written(data).ParseFloat();
        Info = new RewardInfoBase("", "", 0);
    }
}

/// <summary>Opens a dialog that offers money for an advert, after a delay.</summary>
public sealed class AdsOfferPopup : RewardBase
{
    private float _amount;

    public override void Apply() => Offer().Forget("offering money for an advert");

    protected override void Read(object? data)
    {
        _amount = Written(data).ParseFloat();
        Info = new RewardInfoBase("", "", 0);
    }

    private async Task Offer()
    {
        await Flow.Delay(Context.StaticData.GeneralSettings.AdsOfferPopupDelay * 1000, Context.DynamicData.GameApi.Life);
        await Api.Ftue.WaitMainScreen();
        Services.AdsOfferDialog.ApplyShow(_amount, "adsOfferPopup", "popup");
    }
}

/// <summary>
/// Opens a dialog that offers money for an advert after the player has opened some screens: "3_250" offers 250 after three screens.
/// </summary>
public sealed class AdsOfferPopupX : RewardBase
{
    private const int CheckMs = 100;

    private int _screens;
    private float _amount;

    public override void Apply()
    {
        if (_amount != 0)
            Offer().Forget("offering money for an advert");
    }

    protected override void Read(object? data)
    {
        Info = new RewardInfoBase("", "", 0);
        if (Written(data).Split('_') is [var screens, var amount, ..])
            (_screens, _amount) = (screens.ParseInt(), amount.ParseFloat());
        else
            Log.Error($"AdsOfferPopupX INVALID value {data}");
    }

    private async Task Offer()
    {
        var (opened, life) = (0, Context.DynamicData.GameApi.Life);
        using (Context.DynamicData.UI.OpenedViewStream.Where(view => view.IsAdCounterScreen()).Subscribe(_ => opened++))
        {
            while (opened < _screens)
                await Flow.Delay(CheckMs, life);
        }

        await Api.Ftue.WaitMainScreen();
        Services.AdsOfferDialog.ApplyShow(_amount, "adsOfferPopupX", "popupX");
    }
}
