using System.Numerics;

namespace Tovlin.MiniGames.SubGames;

/// <summary>A game in which a pin sweeps along a row of cells until a tap stops it.</summary>
public abstract class SliderTrackView : SubGameView
{
    /// <summary>The space in which pin and cells are compared.</summary>
    public Placement GameContainer = null!;
    public Slider Slider = null!;
    public Placement Pin = null!;

    /// <summary>What the pin carries in the game of a story.</summary>
    public Image? PinThing;
    public List<SubGameSliderCellView> Cells = null!;
    public List<SubGameTrackView> Tracks = [];

    /// <summary>The track of all stories that bring none.</summary>
    public SceneObject UsualTrack = null!;

    /// <summary>The earlier of two cells that the pin touches; the first when it is over none.</summary>
    public int IndexUnderPin => Math.Max(Cells.FindIndex(cell => Math.Abs(XOf(cell.Placement) - XOf(Pin)) <= cell.Placement.Width / 2), 0);

    public SubGameSliderCellView CellUnderPin => Cells[IndexUnderPin];

    protected override void OnWake() => Slider.Handle = Pin.Object;

    /// <summary>Some stories bring a track with a pin and a pace of its own.</summary>
    protected void LayTrack(string? story, ref float fastest, ref float slowest)
    {
        var track = Tracks.Find(track => track.Story == story);
        if (track is null)
            return;
        UsualTrack.SetActive(false);
        track.Object.SetActive(true);
        (Cells, fastest, slowest) = (track.Cells, track.DurationMin, track.DurationMax);
        Pin.Object.GetInChildren<Image>()!.Sprite = track.Pin;
    }

    private float XOf(Placement thing) => GameContainer.FromCanvas(thing.CanvasPosition).X;
}

public sealed class SubGameSliderCellView : Component
{
    public Label? Text;
    public bool Win;
}

/// <summary>The mark of one turn.</summary>
public sealed class SubGameCheckView : Component
{
    public Image Yes = null!;
    public Image No = null!;
    public Group CanvasGroup = null!;
}

/// <summary>The way of the hero in the game of a story, and perhaps that of its guest.</summary>
public sealed class SubGameCourseView : Component
{
    public string Story = "";
    public bool IsByCar;
    public Placement Start = null!;
    public Placement End = null!;
    public Placement? GuestStart;
    public Placement? GuestEnd;

    /// <summary>What jumps out of the water with each turn, and what it is after a miss.</summary>
    public Image? Catch;
    public Sprite? Slip;
}

/// <summary>What is moved in the game of a story, how fast, and what has to be hit.</summary>
public sealed class SubGameTrackView : Component
{
    public string Story = "";
    public Sprite Pin = null!;
    public List<SubGameSliderCellView> Cells = null!;

    // Seconds of a whole sweep, at its fastest and its slowest.
    public float DurationMin;
    public float DurationMax;
}

/// <summary>Best of three: stop the pin on green.</summary>
public sealed class SubGameSliderWindowView : SliderTrackView
{
    private const float FallSeconds = 0.4f;
    private const float JumpSeconds = 0.4f;

    /// <summary>In a race also who loses a turn gets on.</summary>
    private const float ShareOfLoser = 0.4f;
    private static readonly Vector2 Jump = new(120, 330);

    public Label Titile = null!;
    public Label TapToStart = null!;
    public DaskAnimationController DaskAnimation = null!;

    // Effects around the hero, which the game keeps hidden.
    public ClipPlayer PoofPrefab = null!;
    public SceneObject FailFx = null!;
    public SceneObject WinFx = null!;

    public Group GameCanvasGroup = null!;
    public List<SubGameCheckView> Checks = null!;
    public Curve CheckCurve = Curve.Smooth;

    /// <summary>Seconds in which a mark grows.</summary>
    public float Duration = 0.6f;
    public float FadeDuration = 0.3f;

    // Seconds of a whole sweep, at its fastest and its slowest.
    public float DurationMin = 0.6f;
    public float DurationMax = 1;

    public List<SubGameCourseView> Courses = [];

    /// <summary>What they drive, where both are on their way.</summary>
    public Image Ride = null!;
    public Image GuestRide = null!;

    /// <summary>The road that flies past them.</summary>
    public ParticleBurst Wind = null!;

    /// <summary>How much lower a car stands than the feet in it.</summary>
    public float RideDrop;

    private SubGameCourseView? _course;

    public override ViewType Type => TovlinViewType.SubGameSliderWindowView;

    public void LayTrack(string? story) => LayTrack(story, ref DurationMin, ref DurationMax);

    /// <summary>In most stories they stay where they are.</summary>
    public void GoToStart(string? story)
    {
        _course = Courses.Find(course => course.Story == story);
        foreach (var course in Courses)
            course.Object.SetActive(course == _course);
        if (_course is null)
            return;
        Ride.Object.SetActive(_course.IsByCar);
        GuestRide.Object.SetActive(_course.IsByCar);
        if (_course.IsByCar)
            Wind.Play();
        DaskAnimation.Placement.LocalScale = _course.Start.LocalScale;
        if (_course.GuestStart is { } guestStart)
            Guest!.Placement.LocalScale = guestStart.LocalScale;
        GetOn(isHero: true, 0, 0);
        GetOn(isHero: false, 0, 0);
    }

    /// <summary>It flies in a bow, and ends in the barrel.</summary>
    public void ShowCatch(bool isGood)
    {
        if (_course?.Catch is not { } water)
            return;
        var thing = World.Views.Copy(water, water.Object.Parent);
        if (!isGood && _course.Slip is { } slip)
            thing.Sprite = slip;
        thing.Object.SetActive(true);
        thing.Placement.TurnTo(-200, 2 * JumpSeconds, Ease.Linear);
        thing.Placement.MoveX(thing.Placement.AnchoredPosition.X + Jump.X, 2 * JumpSeconds, Ease.Linear);
        thing.Placement.MoveY(thing.Placement.AnchoredPosition.Y + Jump.Y, JumpSeconds, Ease.OutQuad).ThereAndBack()
            .OnComplete(thing.Object.Destroy);
    }

    /// <summary>As far as the turns have brought each of them.</summary>
    public void GetOn(int hits, int misses, int toWin, float seconds)
    {
        var shareOfLoser = _course?.GuestStart is null ? 0 : ShareOfLoser;
        GetOn(isHero: true, Share(hits, misses), seconds);
        GetOn(isHero: false, Share(misses, hits), seconds);

        float Share(int own, int others) => own >= toWin ? 1 : Math.Min((own + others * shareOfLoser) / toWin, 0.9f);
    }

    /// <summary>Both cars stand behind the finish.</summary>
    public void Brake()
    {
        Wind.Stop();
        foreach (var wheel in Ride.Object.GetAllInChildren<TurnAnimation>().Concat(GuestRide.Object.GetAllInChildren<TurnAnimation>()))
            wheel.Enabled = false;
    }

    /// <summary>Who has lost a race is where he is; who was up a tree is not.</summary>
    public void Fall()
    {
        if (_course is { GuestStart: null })
            GetOn(isHero: true, 0, FallSeconds);
    }

    /// <param name="isHero">Or else the guest.</param>
    /// <param name="share">How much of the way is behind him then.</param>
    /// <param name="seconds">Until he is there.</param>
    private void GetOn(bool isHero, float share, float seconds)
    {
        var (start, end) = isHero ? (_course?.Start, _course?.End) : (_course?.GuestStart, _course?.GuestEnd);
        if (start is null || end is null)
            return;
        var place = Vector2.Lerp(start.AnchoredPosition, end.AnchoredPosition, share);
        Move(isHero ? DaskAnimation.Placement : Guest!.Placement, place);
        Move((isHero ? Ride : GuestRide).Placement, place - new Vector2(0, RideDrop));

        void Move(Placement what, Vector2 to)
        {
            what.CompleteAnimations();
            if (seconds > 0)
                what.MoveTo(to, seconds, Ease.OutBack);
            else
                what.AnchoredPosition = to;
        }
    }

    public sealed class Data : ViewData;
}

/// <summary>A track whose cells give and take points, against the clock.</summary>
public abstract class ScoreTrackView : SliderTrackView
{
    public Label Titile = null!;
    public new Label Timer = null!;
    public Label Score = null!;
    public Label FxPlus1 = null!;
    public Label FxMinus1 = null!;
}

public sealed class SubGameSlider2WindowView : ScoreTrackView
{
    private const float DanceRise = 40;
    private const float DanceTime = 0.17f;

    public float DurationMin = 0.6f;
    public float DurationMax = 1;

    /// <summary>Lies over the track, whose pin sweeps on until the next tap.</summary>
    public SceneObject TimeUp = null!;

    /// <summary>Whoever isn't won yet stands in the shade, and waits.</summary>
    public Color ShadeColor = Color.White;

    public override ViewType Type => TovlinViewType.SubGameSlider2WindowView;

    public void LayTrack(string? story) => LayTrack(story, ref DurationMin, ref DurationMax);

    public void ShowFans(int score)
    {
        foreach (var (index, fan) in Fans.Index())
        {
            fan.Color = index < score ? Color.White : ShadeColor;
            fan.Placement.CompleteAnimations();
            if (index < score)
                fan.Placement.MoveY(fan.Placement.AnchoredPosition.Y + DanceRise, DanceTime).ThereAndBack(Tween.Endless);
        }
    }

    public sealed class Data : ViewData;
}

public sealed class SubGameSlider3WindowView : ScoreTrackView
{
    public Label TapToStart = null!;
    public Color SuccessColor = Color.White;
    public Color FailColor = Color.White;

    /// <summary>Seconds of a whole sweep.</summary>
    public float Duration = 1;

    public override ViewType Type => TovlinViewType.SubGameSlider3WindowView;

    public sealed class Data : ViewData;
}
