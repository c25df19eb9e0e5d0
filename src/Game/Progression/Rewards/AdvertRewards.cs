namespace Tovlin.Progression.Rewards;

/// <summary>Switches off all adverts for some seconds or for ever.</summary>
public sealed class NoAdsReward : RewardBase
{
    private int _seconds;

    public NoAdsReward() => Info = new RewardInfoBase("no.ads.reward", "norads", 1);

    public override void Apply() => Api.Ad.MakeNoAds(_seconds);

    protected override void Read(object? data) => _seconds = Written(data).AsInt(AdHub.ForGood);
}

/// <summary>For some seconds or for ever, the player gets the rewards of adverts without watching them.</summary>
public sealed class NoRewardAdsReward : RewardBase
{
    private int _seconds;

    public override void Apply() => Api.Ad.MakeNoRewardsAds(_seconds);

    protected override void Read(object? data)
    {
        _seconds = Written(data).AsInt(AdHub.ForGood);
        Info = new RewardInfoBase("noads.reward", "NoAdsIcon", _seconds);
    }
}

/// <summary>Switches off the adverts that come between screens, for ever.</summary>
public sealed class NoInterstitialReward : RewardBase
{
    public override void Apply()
    {
        Api.Ad.BanInterstitial();
        Context.DynamicData.IAP.NoInterstitialBought = true;
    }

    protected override void Read(object? data) => Info = new RewardInfoWithDescription("", "NoAds", 0, "", "reward.noads");
}

public sealed class NoAdInStoryReward : RewardBase
{
    public override void Apply() => Api.Story.RemoveAds();

    protected override void Read(object? data) =>
        Info = new RewardInfoWithDescription("noads.reward", "FreeStoryIcon", Written(data).AsInt(AdHub.ForGood), "1", "");
}

/// <summary>Allows adverts again.</summary>
public sealed class AdsOn : RewardBase
{
    public override void Apply() => Api.Ad.AdsOn();

    protected override void Read(object? data) => Info = new RewardInfoBase("", "", 0);
}
