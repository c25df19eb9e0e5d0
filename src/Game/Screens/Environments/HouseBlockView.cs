namespace Tovlin.Screens.Environments;

/// <summary>The block below the card of the hero's home: three upgrades, then a room to rent out, and stars that raise the rent.</summary>
public sealed class HouseBlockView : Component
{
    public GridView HouseUpgradesGrid = null!;
    public Label StarsHintText = null!;

    /// <summary>How many of the upgrades for the first star are done.</summary>
    public Slider FirstStarSlider = null!;
    public UIButton UpgradeAllButton = null!;
    public UIButton HouseRentButton = null!;
    public UIButton HouseGetStarButton = null!;
    public SceneObject HouseStarsBlock = null!;
    public Label HouseStarsText = null!;
    public SceneObject HouseStarsCheck = null!;

    /// <summary>The stars as buttons. A tap tells the player what the star brings.</summary>
    public UIButton HouseStarsHintButton01 = null!;
    public UIButton HouseStarsHintButton02 = null!;
    public UIButton HouseStarsHintButton03 = null!;
    public List<Image> HouseStars = null!;
    public Sprite? HouseBgStar;
    public Sprite? HouseActiveStar;
    public SceneObject HouseIncomeContainer = null!;

    /// <summary>The rent that can be collected now.</summary>
    public Slider HouseAccumulatedRentSlider = null!;

    /// <summary>The rent that can be collected now, together with the part of the next payment that has already grown.</summary>
    public Slider HouseAccumulatedPerSecRentSlider = null!;
    public Label HouseAccumulatedRentText = null!;
    public Label HouseIncomeText = null!;

    public UIButton[] HouseStarsHintButtons => [HouseStarsHintButton01, HouseStarsHintButton02, HouseStarsHintButton03];

    // How much the block adds to the height of the card, by its state.
    public int HouseZeroStarsIncompleteHeight { get; set; }

    public int HouseZeroStarsCompleteHeight { get; set; }

    public int HouseOneStarsHeight { get; set; }
}
