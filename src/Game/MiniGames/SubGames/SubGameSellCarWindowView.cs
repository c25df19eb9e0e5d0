namespace Tovlin.MiniGames.SubGames;

/// <summary>The window with the hero's car and the present buyer.</summary>
public sealed class SubGameSellCarWindowView : TypedViewWithCloseButton
{
    public Label Price = null!;

    /// <summary>Animated dots, shown while the player waits for a buyer.</summary>
    public Label Time = null!;
    public Label FindCarBuyer = null!;
    public Group BottomContainer = null!;
    public Group BalloonContainer = null!;
    public Placement CustomerContainer = null!;
    public Image Car = null!;
    public Image Customer = null!;
    public UIButton CloseButton = null!;
    public UIButton SellButton = null!;
    public UIButton InitialSkipButton = null!;
    public UIButton SkipButton = null!;

    public override ViewType Type => TovlinViewType.SubGameSellCarWindowView;

    public sealed class Data(EnvironmentDynamic carData) : ViewData
    {
        public EnvironmentDynamic CarData { get; } = carData;
    }
}
