namespace Tovlin.Screens.Belongings;

/// <summary>Whether the dishes below a food are shown, and how.</summary>
public enum FoodRowHeightState
{
    Default = 0,
    ActiveStarsInProgress = 1,
    ActiveStarsComplete = 2,
}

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

    public int FoodStarsInProgressHeight { get; set; }

    public int FoodStarsCompleteHeight { get; set; }

    /// <summary>What it adds to the height of the card.</summary>
    public float HeightOf(FoodRowHeightState state) => state switch
    {
        FoodRowHeightState.ActiveStarsInProgress => FoodStarsInProgressHeight,
        FoodRowHeightState.ActiveStarsComplete => FoodStarsCompleteHeight,
        _ => 0,
    };
}
