namespace Tovlin.Effects;

/// <summary>
/// Hides a change behind a picture of the screen as it was: covers all windows, lets the change happen, and fades away.
/// </summary>
public sealed class Singleton_BlurTransition : Behaviour, Singleton.ITwSingleton
{
    [Wired]
    private Image _blurImage = null!;

    /// <summary>How fast it fades, in opacity a second.</summary>
    [Wired]
    private float _transitionSpeed = 6;

    public string InspectedCategory => Singleton.Categories.RENDERING;

    /// <param name="onObscured">The change. It comes a moment later, or at once when no picture can be taken.</param>
    /// <param name="transitionMode">What becomes of the picture while it fades.</param>
    public void Transition(Action onObscured, ProcessCommand transitionMode = ProcessCommand.Blur)
    {
        if (Singleton.Get<Singleton_ScreenBlur>().OrNull() is { } blur)
            blur.RequestUpdate(ChangeBelow, transitionMode);
        else
            onObscured();

        void ChangeBelow()
        {
            // The first frame is still covered whole, so that the change is never seen half done.
            _blurImage.StopAnimations();
            _blurImage.Alpha = 1;
            _blurImage.FadeTo(0, 1 / _transitionSpeed, Ease.Linear).Unscaled();
            onObscured();
        }
    }

    protected override void OnWake()
    {
        _blurImage.Material = Singleton_ScreenBlur.CreateMaterial();
        _blurImage.Alpha = 0;
        Singleton.Collector.RegisterService(this);
    }
}
