namespace Tovlin.Features.Collections;

/// <summary>A card in the album, face up once the player has it.</summary>
public sealed class CollectionCardView : Component
{
    public Image Icon = null!;
    public Label Title = null!;
    public Slider Progress = null!;
    public Label ProgressText = null!;
    public Label RewardText = null!;
    public List<Image> Stars = null!;
    public UIButton UpgradeButton = null!;

    /// <summary>On the button, when its number is money.</summary>
    public SceneObject PriceIcon = null!;
    public UIButton InfoButton = null!;
    public Image Back = null!;
    public Image BackIcon = null!;

    /// <summary>Its golden frame belongs to it.</summary>
    public SceneObject MaxText = null!;
    public SceneObject NewText = null!;
    public SceneObject Lock = null!;
}
