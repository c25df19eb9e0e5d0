using System.Numerics;

namespace Tovlin.Ui.Windows;

/// <summary>How all windows come and go: up from below and a little past their place, and down again without a bounce.</summary>
public static class ScreenTransition
{
    public const float ComeTime = 0.26f;
    public const float LeaveTime = 0.16f;

    private const float Way = 60;
    private const float Small = 0.94f;
    private const float PastItsSize = 1.02f;

    /// <summary>Makes the content opaque and lets it come in. Ends when it rests.</summary>
    /// <param name="content">What moves. It is switched on.</param>
    /// <param name="canvasGroup">What fades.</param>
    /// <param name="ease">How it rises.</param>
    public static Task ScaleAppear(Placement content, Group? canvasGroup, Ease ease = Ease.OutBack)
    {
        content.LocalScale = Vector3.One;
        content.Object.SetActive(true);
        if (canvasGroup is not null)
            FadeIn(canvasGroup, 0.1f);
        return Rise(content, ease).Ended;
    }

    /// <summary>Lets the content go and switches it off.</summary>
    public static async Task ScaleHide(Placement content, Group? canvasGroup, Ease ease = Ease.InQuad)
    {
        canvasGroup?.FadeTo(0, LeaveTime, Ease.Linear);
        await Sink(content, ease).Ended;
        content.Object.SetActive(false);
    }

    public static Task PositionAppear(Placement content, Group? canvasGroup, Ease ease = Ease.OutBack) =>
        ScaleAppear(content, canvasGroup, ease);

    public static Task PositionHide(Placement content, Group? canvasGroup, Ease ease = Ease.InQuad) =>
        ScaleHide(content, canvasGroup, ease);

    /// <summary>What is as wide as the screen only rises; a dialog also grows, and a little past its size.</summary>
    public static Tween Rise(Placement content, Ease ease = Ease.OutBack)
    {
        content.CompleteAnimations();
        if (content.Width < content.Object.World.Root.Placement.Width)
        {
            content.LocalScale = new(Small);
            content.ScaleTo(PastItsSize, ComeTime * 0.6f).Then().ScaleTo(1, ComeTime * 0.4f, Ease.InOutSine);
        }

        return content.MoveY(-Way, ComeTime).Relative().FromThere().Eased(ease);
    }

    public static Tween Sink(Placement content, Ease ease = Ease.InQuad)
    {
        content.CompleteAnimations();
        return content.MoveY(-Way, LeaveTime, ease).Relative();
    }

    public static void FadeIn(Image image, float duration)
    {
        image.Alpha = 0;
        image.FadeTo(1, duration, Ease.Linear);
    }

    public static void FadeIn(Group canvasGroup, float duration)
    {
        canvasGroup.Alpha = 0;
        canvasGroup.FadeTo(1, duration, Ease.Linear);
    }

    public static Task FadeOut(Group canvasGroup, float duration) => canvasGroup.FadeTo(0, duration, Ease.Linear).Ended;
}
