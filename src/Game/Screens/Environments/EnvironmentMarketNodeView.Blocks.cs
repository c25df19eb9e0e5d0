/*
 * Passes reads of a card on to its food block or its house block, so that the code that fills or
 * measures a card needs no null check for the block itself. Nothing is stored here: each property
 * reads the container field anew. The height properties add the block's height to the card's own
 * through HeightWith, while the others hand over the block's member as it is. The screen service
 * compares the heights in HeightOf and takes zero as the sign to use another height.
 */
namespace Tovlin.Screens.Environments;

/// <content>
/// Shortcuts to the parts of the block below a card, and the height of the card with it. They are null or zero for cards without such a
/// block.
/// </content>
public sealed partial class EnvironmentMarketNodeView
{
    public int FoodStarsInProgressHeight => HeightWith(FoodUpgradesContainer?.FoodStarsInProgressHeight);

    /// <summary>
    /// A zero here makes HeightOf try the height for stars in progress next, and the plain height
    /// of the card after that.
    /// </summary>
    public int FoodStarsCompleteHeight => HeightWith(FoodUpgradesContainer?.FoodStarsCompleteHeight);

    public int HouseZeroStarsIncompleteHeight => HeightWith(HouseUpgradesContainer?.HouseZeroStarsIncompleteHeight);

    public int HouseZeroStarsCompleteHeight => HeightWith(HouseUpgradesContainer?.HouseZeroStarsCompleteHeight);

    public int HouseOneStarsHeight => HeightWith(HouseUpgradesContainer?.HouseOneStarsHeight);

    public Label? FoodUpgradesHintText => FoodUpgradesContainer?.FoodUpgradesHintText;

    public Label? FoodUpgradesCounter => FoodUpgradesContainer?.FoodUpgradesCounter;

    public SceneObject? FoodUpgradesCheck => FoodUpgradesContainer?.FoodUpgradesCheck;

    public GridView? FoodUpgradesGrid => FoodUpgradesContainer?.FoodUpgradesGrid;

    public List<Image>? FoodStars => FoodUpgradesContainer?.FoodStars;

    public Sprite? FoodBgStar => FoodUpgradesContainer?.FoodBgStar;

    public Sprite? FoodActiveStar => FoodUpgradesContainer?.FoodActiveStar;

    public GridView? HouseUpgradesGrid => HouseUpgradesContainer?.HouseUpgradesGrid;

    public Label? HouseStarsText => HouseUpgradesContainer?.HouseStarsText;

    public Label? StarsHintText => HouseUpgradesContainer?.StarsHintText;

    public Label? HouseAccumulatedRentText => HouseUpgradesContainer?.HouseAccumulatedRentText;

    public Label? HouseIncomeText => HouseUpgradesContainer?.HouseIncomeText;

    public UIButton? HouseRentButton => HouseUpgradesContainer?.HouseRentButton;

    public UIButton? HouseGetStarButton => HouseUpgradesContainer?.HouseGetStarButton;

    public UIButton? UpgradeAllButton => HouseUpgradesContainer?.UpgradeAllButton;

    public UIButton? HouseStarsHintButton01 => HouseUpgradesContainer?.HouseStarsHintButton01;

    public UIButton? HouseStarsHintButton02 => HouseUpgradesContainer?.HouseStarsHintButton02;

    public UIButton? HouseStarsHintButton03 => HouseUpgradesContainer?.HouseStarsHintButton03;

    public Slider? FirstStarSlider => HouseUpgradesContainer?.FirstStarSlider;

    public Slider? HouseAccumulatedRentSlider => HouseUpgradesContainer?.HouseAccumulatedRentSlider;

    public Slider? HouseAccumulatedPerSecRentSlider => HouseUpgradesContainer?.HouseAccumulatedPerSecRentSlider;

    public SceneObject? HouseIncomeContainer => HouseUpgradesContainer?.HouseIncomeContainer;

    public SceneObject? HouseStarsBlock => HouseUpgradesContainer?.HouseStarsBlock;

    public SceneObject? HouseStarsCheck => HouseUpgradesContainer?.HouseStarsCheck;

    public List<Image>? HouseStars => HouseUpgradesContainer?.HouseStars;

    public Sprite? HouseBgStar => HouseUpgradesContainer?.HouseBgStar;

    public Sprite? HouseActiveStar => HouseUpgradesContainer?.HouseActiveStar;

    /// <summary>
    /// A comparison of null with a number is false, so a missing block gives 0, as does a block
    /// height of zero or less. With a Height of 200, a block of 120 gives 320, but null gives 0 and
    /// not 200. Callers rely on that 0 to tell that there is no such layout.
    /// </summary>
    private int HeightWith(int? block) => block > 0 ? Height + block.Value : 0;
}
