using System.Numerics;

namespace Tovlin.MiniGames.SubGames;

/// <summary>A game that takes taps anywhere, and ends with a banner for won or lost.</summary>
public abstract class SubGameView : TypedView, IPointerDown
{
    private const float FarScale = 0.74f;
    private const float FarRise = 92;

    public Group ResultCanvasGroup = null!;
    public Placement SuccessText = null!;
    public Placement FailText = null!;
    public Label? TapToContinue;
    public Image? Scene;

    /// <summary>What to do, in a line or two.</summary>
    public Label? Rule;

    /// <summary>Who has asked for the game.</summary>
    public Image? Guest;

    /// <summary>The same, when he has come on his own feet.</summary>
    public Figure? GuestFigure;

    /// <summary>One for each point, where points are people.</summary>
    public List<Image> Fans = [];

    /// <summary>Who else takes part in the game of a story: the view of this story in <c>minigames/casts</c>.</summary>
    public SceneObject? Cast;

    /// <summary>Where the fans stand.</summary>
    public Placement? Audience;
    public Action<PointerEvent>? OnPointerDown;

    /// <summary>The fans make room for the cast.</summary>
    public void StepBack()
    {
        if (Audience is null)
            return;
        Audience.LocalScale = new(FarScale);
        Audience.AnchoredPosition += new Vector2(0, FarRise);
    }

    public void HideResult()
    {
        ResultCanvasGroup.Alpha = 0;
        TapToContinue?.Alpha = 0;
        SuccessText.Object.SetActive(false);
        FailText.Object.SetActive(false);
    }

    public Tween ShowResult(bool win, float seconds)
    {
        ResultCanvasGroup.Object.SetActive(true);
        SuccessText.Object.SetActive(win);
        FailText.Object.SetActive(!win);
        return ResultCanvasGroup.FadeTo(1, seconds);
    }

    /// <summary>He takes part in it, and then looks on again. An animal keeps calm.</summary>
    public void LetGuest(string move)
    {
        if (GuestFigure is { Object.IsActive: true } figure)
            figure.Play(move).Completed += () => figure.Play("idle", loop: true);
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => OnPointerDown?.Invoke(e);
}
