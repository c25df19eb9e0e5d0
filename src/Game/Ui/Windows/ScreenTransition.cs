namespace Tovlin.Ui.Windows;

/// <summary>Animations with which windows and panels appear and disappear.</summary>
public static class ScreenTransition
{
    private const float ComeTime = 0.26f;
    private const float PopTime = 0.1f;
    private const float RiseDistance = 16;
    private const float StartScale = 0.98f;

    /// <summary>Shows the content, which shrinks and grows back once. Ends when it is at rest.</summary>
    /// <param name="content">The content that is animated. It is switched on.</param>
    /// <param name="canvasGroup">The group that becomes opaque.</param>
    /// <param name="ease">Not used.</param>
    public static Task ScaleAppear(Placement content, Group? canvasGroup, Ease ease = Ease.Linear)
    {
        content.LocalScale = new(1, 1, 0);
        canvasGroup?.Alpha = 0;
        content.Object.SetActive(true);
        canvasGroup?.FadeTo(1, 0, Ease.Linear);
        return content.ScaleTo(0.98f, PopTime, Ease.Linear).ThereAndBack().Ended;
    }

    /// <summary>Lets the content grow and fade, and switches it off.</summary>
    /// <param name="content">The content that is animated.</param>
    /// <param name="canvasGroup">The group that fades out.</param>
    /// <param name="ease">Not used.</param>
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

    /// <summary>Moves the content up a little as it appears. A dialog also grows a little.</summary>
    public static Tween Rise(Placement content, Ease ease = Ease.OutBack)
    {
        content.CompleteAnimations();
        if (content.Width < content.Object.World.Root.Placement.Width)
        {
            content.LocalScale = new(StartScale);
            content.ScaleTo(1, ComeTime, ease);
        }

        return content.MoveY(-RiseDistance, ComeTime).Relative().FromThere().Eased(ease);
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
