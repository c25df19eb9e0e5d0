namespace Tovlin.MiniGames.SubGames;

/// <summary>
/// A goose that sinks unless the player taps, and a band of warm air that moves up and down. Speeds are in lengths of the track per
/// second.
/// </summary>
public sealed class SubGameFlapperWindowView : SubGameView
{
    public Label Titile = null!;
    public new Label Timer = null!;
    public Label FxPlus1 = null!;
    public Label FxMinus1 = null!;
    public Color Red = Color.White;
    public Color Green = Color.White;
    public Label TapToStart = null!;
    public Color SuccessColor = Color.White;
    public Group GameContainer = null!;
    public Slider PinSlider = null!;
    public Slider BoundsSlider = null!;
    public Slider ResultSlider = null!;
    public Placement Pin = null!;
    public Placement Bounds = null!;
    public ClipPlayer Wings = null!;

    // Unused labels for the final score, below the result.
    public Label FinalScoreWin = null!;
    public Label FinalScoreFail = null!;

    /// <summary>Seconds that the band needs from one end to the other.</summary>
    public float BoundsSpeed = 2;
    public float FlapForce = 0.4f;
    public float Gravity = -2;

    /// <summary>Seconds between two points.</summary>
    public float ScoreTimeout = 0.3f;
    public float FxYOffset = 60;

    public override ViewType Type => TovlinViewType.SubGameFlapperWindowView;

    public Graphic? SlidedrFill => ResultSlider.Fill?.Get<Graphic>();

    public bool IsPinInside => Math.Abs(YOf(Pin) - YOf(Bounds)) <= Bounds.Height / 2;

    protected override void OnWake() => (PinSlider.Handle, BoundsSlider.Handle) = (Pin.Object, Bounds.Object);

    private float YOf(Placement thing) => GameContainer.Placement.FromCanvas(thing.CanvasPosition).Y;

    public sealed class Data : ViewData;
}
