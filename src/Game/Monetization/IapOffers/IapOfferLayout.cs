namespace Tovlin.Monetization.IapOffers;

/// <summary>One way to lay out an offer.</summary>
public abstract class IapOfferLayout : Behaviour
{
    public UIButton Close = null!;
}

/// <summary>Freedom from adverts, with a line for everything that comes with it.</summary>
public sealed class IapOfferNoAds : IapOfferLayout
{
    public TextImageView RewardTemplate = null!;
    public UIButton BuyButton = null!;
}

/// <summary>One big thing, and a number of small ones on top.</summary>
public sealed class IapOfferX1 : IapOfferLayout
{
    public RewardImageView RewardImageBig = null!;
    public Image RewardImageSmall = null!;
    public Label RewardText = null!;
    public SceneObject MoneyImage = null!;
    public Label Description = null!;
    public UIButton Buy = null!;
}

/// <summary>Lots side by side, each with its price, and perhaps one price for all.</summary>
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

/// <summary>Several things for one price.</summary>
public sealed class IapOfferBundle : IapOfferLayout
{
    public UIButton Buy = null!;
    public IapOfferBundleRewardView[] Rewards = null!;
}
