namespace Tovlin.Screens.Environments;

/// <summary>What can be made of the player's home: three improvements, then a room to let, and stars that raise the rent.</summary>
public sealed class HouseBlockView : Component
{
    public GridView HouseUpgradesGrid = null!;
    public Label StarsHintText = null!;

    /// <summary>How near the first star is.</summary>
    public Slider FirstStarSlider = null!;
    public UIButton UpgradeAllButton = null!;
    public UIButton HouseRentButton = null!;
    public UIButton HouseGetStarButton = null!;
    public SceneObject HouseStarsBlock = null!;
    public Label HouseStarsText = null!;
    public SceneObject HouseStarsCheck = null!;

    /// <summary>A tap on a star tells what it brings.</summary>
    public UIButton HouseStarsHintButton01 = null!;
    public UIButton HouseStarsHintButton02 = null!;
    public UIButton HouseStarsHintButton03 = null!;
    public List<Image> HouseStars = null!;
    public Sprite? HouseBgStar;
    public Sprite? HouseActiveStar;
    public SceneObject HouseIncomeContainer = null!;

    /// <summary>The rent that can be collected now.</summary>
    public Slider HouseAccumulatedRentSlider = null!;

    /// <summary>The same with the part that grows at this moment.</summary>
    public Slider HouseAccumulatedPerSecRentSlider = null!;
    public Label HouseAccumulatedRentText = null!;
    public Label HouseIncomeText = null!;

    public UIButton[] HouseStarsHintButtons => [HouseStarsHintButton01, HouseStarsHintButton02, HouseStarsHintButton03];

    // What it adds to the height of the card.
    public int HouseZeroStarsIncompleteHeight { get; set; }

    public int HouseZeroStarsCompleteHeight { get; set; }

    public int HouseOneStarsHeight { get; set; }
}
