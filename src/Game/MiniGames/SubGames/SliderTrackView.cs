using System.Numerics;

namespace Tovlin.MiniGames.SubGames;

/// <summary>The view of a game in which a pin moves along a row of cells until the player taps.</summary>
public abstract class SliderTrackView : SubGameView
{
    /// <summary>The positions of pin and cells are compared in this object's coordinates.</summary>
    public Placement GameContainer = null!;
    public Slider Slider = null!;
    public Placement Pin = null!;

    /// <summary>A picture on the pin, which some stories set.</summary>
    public Image? PinThing;
    public List<SubGameSliderCellView> Cells = null!;
    public List<SubGameTrackView> Tracks = [];

    /// <summary>The track for stories that have no track of their own.</summary>
    public SceneObject UsualTrack = null!;

    /// <summary>The index of the first cell that the pin touches; 0 if it touches none.</summary>
    public int IndexUnderPin => Math.Max(Cells.FindIndex(cell => Math.Abs(XOf(cell.Placement) - XOf(Pin)) <= cell.Placement.Width / 2), 0);

    public SubGameSliderCellView CellUnderPin => Cells[IndexUnderPin];

    protected override void OnWake() => Slider.Handle = Pin.Object;

    /// <summary>Uses the story's own track with its pin and speed, if it has one.</summary>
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

/// <summary>The mark that shows whether a turn was a hit or a miss.</summary>
public sealed class SubGameCheckView : Component
{
    public Image Yes = null!;
    public Image No = null!;
    public Group CanvasGroup = null!;
}

/// <summary>The way that the hero, and sometimes the guest, covers during the game of a certain story.</summary>
public sealed class SubGameCourseView : Component
{
    public string Story = "";
    public bool IsByCar;
    public Placement Start = null!;
    public Placement End = null!;
    public Placement? GuestStart;
    public Placement? GuestEnd;

    /// <summary>What jumps out of the water after each turn, and the picture that it has after a miss.</summary>
    public Image? Catch;
    public Sprite? Slip;
}

/// <summary>The track of a certain story, with its own pin, cells and speed.</summary>
public sealed class SubGameTrackView : Component
{
    public string Story = "";
    public Sprite Pin = null!;
    public List<SubGameSliderCellView> Cells = null!;

    // The duration of a full sweep in seconds, at the highest and at the lowest speed.
    public float DurationMin;
    public float DurationMax;
}

/// <summary>The view of the game with three turns, in which the player must stop the pin on green.</summary>
public sealed class SubGameSliderWindowView : SliderTrackView
{
    private const float FallSeconds = 0.4f;
    private const float JumpSeconds = 0.4f;

    /// <summary>In a race, how far the loser of a turn advances compared with the winner.</summary>
    private const float ShareOfLoser = 0.4f;
    private static readonly Vector2 JumpSize = new(120, 330);

    public Label Titile = null!;
    public Label TapToStart = null!;
    public DaskAnimationController DaskAnimation = null!;

    // Effects around the hero. This game never shows them.
    public ClipPlayer PoofPrefab = null!;
    public SceneObject FailFx = null!;
    public SceneObject WinFx = null!;

    public Group GameCanvasGroup = null!;
    public List<SubGameCheckView> Checks = null!;
    public Curve CheckCurve = Curve.Smooth;

    /// <summary>How long a mark takes to grow to its full size, in seconds.</summary>
    public float Duration = 0.6f;
    public float FadeDuration = 0.3f;

    // The duration of a full sweep in seconds, at the highest and at the lowest speed.
    public float DurationMin = 0.6f;
    public float DurationMax = 1;

    public List<SubGameCourseView> Courses = [];

    /// <summary>The vehicles of the hero and the guest in a race by car.</summary>
    public Image Ride = null!;
    public Image GuestRide = null!;

    /// <summary>Lines that pass by during a race by car.</summary>
    public ParticleBurst Wind = null!;

    /// <summary>How much lower a car is placed than the figure in it.</summary>
    public float RideDrop;

    private SubGameCourseView? _course;

    public override ViewType Type => TovlinViewType.SubGameSliderWindowView;

    public void LayTrack(string? story) => LayTrack(story, ref DurationMin, ref DurationMax);

    /// <summary>
    /// Moves the hero and the guest to the start of the story's course. Most stories have none, and both stay where they are.
    /// </summary>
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
        MoveAlong(isHero: true, 0, 0);
        MoveAlong(isHero: false, 0, 0);
    }

    /// <summary>Lets the story's object jump out of the water, in an arc that ends in the barrel.</summary>
    public void ShowCatch(bool isGood)
    {
        if (_course?.Catch is not { } water)
            return;
        var thing = World.Views.Copy(water, water.Object.Parent);
        if (!isGood && _course.Slip is { } slip)
            thing.Sprite = slip;
        thing.Object.SetActive(true);
        thing.Placement.TurnTo(-200, 2 * JumpSeconds, Ease.Linear);
        thing.Placement.MoveX(thing.Placement.AnchoredPosition.X + JumpSize.X, 2 * JumpSeconds, Ease.Linear);
        thing.Placement.MoveY(thing.Placement.AnchoredPosition.Y + JumpSize.Y, JumpSeconds, Ease.OutQuad).ThereAndBack()
            .OnComplete(thing.Object.Destroy);
    }

    /// <summary>Moves the hero and the guest along the course according to the hits and misses so far.</summary>
    public void GetOn(int hits, int misses, int toWin, float seconds)
    {
        var shareOfLoser = _course?.GuestStart is null ? 0 : ShareOfLoser;
        MoveAlong(isHero: true, Share(hits, misses), seconds);
        MoveAlong(isHero: false, Share(misses, hits), seconds);

        float Share(int own, int others) => own >= toWin ? 1 : Math.Min((own + others * shareOfLoser) / toWin, 0.9f);
    }

    /// <summary>Stops the cars after the race.</summary>
    public void Brake()
    {
        Wind.Stop();
        foreach (var wheel in Ride.Object.GetAllInChildren<TurnAnimation>().Concat(GuestRide.Object.GetAllInChildren<TurnAnimation>()))
            wheel.Enabled = false;
    }

    /// <summary>After a lost game without a race, moves the hero back to the start. In a race he stays where he is.</summary>
    public void Fall()
    {
        if (_course is { GuestStart: null })
            MoveAlong(isHero: true, 0, FallSeconds);
    }

    /// <summary>Moves the hero or the guest, with his vehicle, to a place on the course.</summary>
    /// <param name="isHero">Whether to move the hero, or else the guest.</param>
    /// <param name="share">The share of the course that is covered then.</param>
    /// <param name="seconds">The duration of the movement.</param>
    private void MoveAlong(bool isHero, float share, float seconds)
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

/// <summary>A track whose cells add or take away points, with a time limit.</summary>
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

    /// <summary>Tells that the time is up. It covers the track, where the pin keeps moving until the next tap.</summary>
    public SceneObject TimeUp = null!;

    /// <summary>The colour of fans who aren't won over yet.</summary>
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

    /// <summary>The duration of a full sweep in seconds.</summary>
    public float Duration = 1;

    public override ViewType Type => TovlinViewType.SubGameSlider3WindowView;

    public sealed class Data : ViewData;
}
