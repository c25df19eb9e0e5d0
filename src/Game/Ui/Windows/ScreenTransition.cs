namespace Tovlin.Ui.Windows;

/// <summary>How windows and panels come and go.</summary>
public static class ScreenTransition
{
    private const float ComeTime = 0.26f;
    private const float PopTime = 0.1f;
    private const float Way = 16;
    private const float Small = 0.98f;

    /// <summary>Makes the content opaque, and lets it dip once. Ends when it rests.</summary>
    /// <param name="content">What moves. It is switched on.</param>
    /// <param name="canvasGroup">What becomes opaque.</param>
    /// <param name="ease">Makes no difference.</param>
    public static Task ScaleAppear(Placement content, Group? canvasGroup, Ease ease = Ease.Linear)
    {
        content.LocalScale = new(1, 1, 0);
        canvasGroup?.Alpha = 0;
        content.Object.SetActive(true);
        canvasGroup?.FadeTo(1, 0, Ease.Linear);
        return content.ScaleTo(0.98f, PopTime, Ease.Linear).ThereAndBack().Ended;
    }

    /// <summary>Lets the content swell and fade, and switches it off.</summary>
    /// <param name="content">What moves.</param>
    /// <param name="canvasGroup">What fades.</param>
    /// <param name="ease">Makes no difference.</param>
    public static async Task ScaleHide(Placement content, Group? canvasGroup, Ease ease = Ease.Linear)
    {
        canvasGroup?.FadeTo(0, 0.07f).After(0.05);
        await content.ScaleTo(1.05f, PopTime, Ease.Linear).Ended;
        if (content.Exists())
            content.Object.SetActive(false);
    }

    public static Task PositionAppear(Placement content, Group? canvasGroup, Ease ease = Ease.Linear) =>
        ScaleAppear(content, canvasGroup, ease);

    public static Task PositionHide(Placement content, Group? canvasGroup, Ease ease = Ease.Linear) =>
        ScaleHide(content, canvasGroup, ease);

    /// <summary>What has come up settles: a little up from below, and a dialog also grows a little.</summary>
    public static Tween Rise(Placement content, Ease ease = Ease.OutBack)
    {
        content.CompleteAnimations();
        if (content.Width < content.Object.World.Root.Placement.Width)
        {
            content.LocalScale = new(Small);
            content.ScaleTo(1, ComeTime, ease);
        }

        return content.MoveY(-Way, ComeTime).Relative().FromThere().Eased(ease);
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
