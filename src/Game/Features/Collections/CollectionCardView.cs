namespace Tovlin.Features.Collections;

/// <summary>A card in the album. Its back is shown until the player has a copy.</summary>
public sealed class CollectionCardView : Component
{
    public Image Icon = null!;
    public Label Title = null!;
    public Slider Progress = null!;
    public Label ProgressText = null!;
    public Label RewardText = null!;
    public List<Image> Stars = null!;
    public UIButton UpgradeButton = null!;

    /// <summary>The money icon on the button, shown when the next star costs money.</summary>
    public SceneObject PriceIcon = null!;
    public UIButton InfoButton = null!;
    public Image Back = null!;
    public Image BackIcon = null!;

    /// <summary>Shown when the card has all its stars. Its golden frame is part of this object.</summary>
    public SceneObject MaxText = null!;
    public SceneObject NewText = null!;
    public SceneObject Lock = null!;
}
