namespace Tovlin.Screens.Environments;

/// <summary>The block below the card of the present food, with its dishes. Each collected dish is a star.</summary>
public sealed class FoodBlockView : Component
{
    public GridView FoodUpgradesGrid = null!;
    public Label FoodUpgradesHintText = null!;
    public SceneObject FoodUpgradesCheck = null!;
    public Label FoodUpgradesCounter = null!;
    public List<Image> FoodStars = null!;
    public Sprite? FoodBgStar;
    public Sprite? FoodActiveStar;

    // How much the block adds to the height of the card, by its state.
    public int FoodStarsInProgressHeight { get; set; }

    public int FoodStarsCompleteHeight { get; set; }
}
