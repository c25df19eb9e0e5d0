namespace Tovlin.Monetization.IapOffers;

/// <summary>A layout for the window of an offer.</summary>
public abstract class IapOfferLayout : Behaviour
{
    public UIButton Close = null!;
}

/// <summary>An offer without adverts, with a row for each reward.</summary>
public sealed class IapOfferNoAds : IapOfferLayout
{
    public TextImageView RewardTemplate = null!;
    public UIButton BuyButton = null!;
}

/// <summary>An offer with a large reward, and a number of small ones.</summary>
public sealed class IapOfferX1 : IapOfferLayout
{
    public RewardImageView RewardImageBig = null!;
    public Image RewardImageSmall = null!;
    public Label RewardText = null!;
    public SceneObject MoneyImage = null!;
    public Label Description = null!;
    public UIButton Buy = null!;
}

/// <summary>Several lots side by side, each with its own price. There can also be a price for all of them.</summary>
public abstract class IapOfferLots : IapOfferLayout
{
    public Label EndsIn = null!;
    public Placement RewardFrame = null!;
    public Placement RewardFramePosWithButton = null!;
    public Placement RewardFramePosNoButton = null!;
    public UIButton Buy1 = null!;
    public UIButton Buy2 = null!;
    public UIButton BuyAll = null!;
}

public sealed class IapOfferX2 : IapOfferLots
{
    public IapOfferRewardView[] RewardsColumn1 = null!;
    public IapOfferRewardView[] RewardsColumn2 = null!;
}

public sealed class IapOfferX3 : IapOfferLots
{
    public IapOfferRewardView[] Column1 = null!;
    public IapOfferRewardView[] Column2 = null!;
    public IapOfferRewardView[] Column3 = null!;
    public UIButton Buy3 = null!;
}

/// <summary>Several rewards for one price.</summary>
public sealed class IapOfferBundle : IapOfferLayout
{
    public UIButton Buy = null!;
    public IapOfferBundleRewardView[] Rewards = null!;
}
