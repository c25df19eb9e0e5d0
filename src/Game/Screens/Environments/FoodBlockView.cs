namespace Tovlin.Screens.Environments;

/// <summary>The dishes of the present food, below its card. Each one is a star.</summary>
public sealed class FoodBlockView : Component
{
    public GridView FoodUpgradesGrid = null!;
    public Label FoodUpgradesHintText = null!;
    public SceneObject FoodUpgradesCheck = null!;
    public Label FoodUpgradesCounter = null!;
    public List<Image> FoodStars = null!;
    public Sprite? FoodBgStar;
    public Sprite? FoodActiveStar;

    // What it adds to the height of the card.
    public int FoodStarsInProgressHeight { get; set; }

    public int FoodStarsCompleteHeight { get; set; }
}
