using System.Numerics;

namespace Tovlin.MiniGames.SubGames;

/// <summary>The view of a short game, which takes taps anywhere and ends with a banner for won or lost.</summary>
public abstract class SubGameView : TypedView, IPointerDown
{
    private const float FarScale = 0.74f;
    private const float FarRise = 92;

    public Group ResultCanvasGroup = null!;
    public Placement SuccessText = null!;
    public Placement FailText = null!;
    public Label? TapToContinue;
    public Image? Scene;

    /// <summary>Explains the game in a line or two.</summary>
    public Label? Rule;

    /// <summary>The picture of the guest who has asked the hero to play.</summary>
    public Image? Guest;

    /// <summary>The guest as an animated figure, which replaces <see cref="Guest"/> if there is one.</summary>
    public Figure? GuestFigure;

    /// <summary>The audience, with one person for each point.</summary>
    public List<Image> Fans = [];

    /// <summary>Holds the other characters of the story's game, if <c>minigames/casts</c> has a view for it.</summary>
    public SceneObject? Cast;

    /// <summary>Holds the fans.</summary>
    public Placement? Audience;
    public Action<PointerEvent>? OnPointerDown;

    /// <summary>Moves the fans back to make room for the other characters.</summary>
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

    /// <summary>Plays a movement of the guest, who then returns to his idle pose. Guests without a figure don't move.</summary>
    public void LetGuest(string move)
    {
        if (GuestFigure is { Object.IsActive: true } figure)
            figure.Play(move).Completed += () => figure.Play("idle", loop: true);
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => OnPointerDown?.Invoke(e);
}
