namespace Tovlin.Monetization.IapOffers;

/// <summary>
/// The picture of a reward. Only one of the four images is shown, because homes, clothes and vehicles have different shapes.
/// </summary>
public sealed class RewardImageView : Behaviour
{
    public Image ImageResource = null!;
    public Image ImageTransport = null!;
    public Image ImageHouse = null!;
    public Image ImageClothes = null!;

    public void HideAll()
    {
        foreach (var image in new[] { ImageResource, ImageTransport, ImageHouse, ImageClothes })
            image.Deactivate();
    }
}

/// <summary>A reward in a lot.</summary>
public sealed class IapOfferRewardView : Behaviour
{
    public RewardImageView RewardImage = null!;
    public Label TextResource = null!;
    public Label TextEnvironment = null!;
}

public sealed class IapOfferBundleRewardView : Behaviour
{
    public RewardImageView RewardImage = null!;
    public Label TextCount = null!;
    public Label TextName = null!;
}

public sealed class TextImageView : Behaviour
{
    public Label Text = null!;
    public Image Image = null!;

    /// <summary>Finds the view's parts: the first label and the first image among its children, whatever their names.</summary>
    public void _Init() => (Text, Image) = (GetInChildren<Label>(includeInactive: true)!, GetInChildren<Image>(includeInactive: true)!);
}
