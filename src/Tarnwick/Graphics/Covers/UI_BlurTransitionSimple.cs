using System.Collections;
using static Tarnwick.Graphics.Covers.Singleton_ScreenBlur;

namespace Tarnwick.Graphics.Covers;

/// <summary>
/// Hides a change behind a picture of the screen as it was: covers everything, lets the change happen, and fades away. It is
/// enabled only while it fades.
/// </summary>
public partial class UI_BlurTransitionSimple : Behaviour
{
    /// <summary>What becomes of the picture when the caller doesn't say.</summary>
    public ProcessCommand mode = ProcessCommand.Blur;

    private readonly ShaderProperty.MaterialToggle FADE_TO_CENTER = new("FADE_TO_CENTER");
    private readonly ShaderProperty.VectorValue MOUSE_DOWN_POSITION = new("_twPp_MousePosition");

    [Wired]
    private Image _blurImage = null!;

    /// <summary>How fast it fades, in opacity a second.</summary>
    [Wired]
    private float _transitionSpeed = 6;

    private bool _skipFirst;
    private MaterialInstancer.ForUiGraphics? _materialInstancer;

    public Material? Material => (_materialInstancer ??= new(_blurImage)).MaterialInstance;

    public IDisposable SetObscure(Action? onObscured, bool updateBackground = false) => SetObscure(onObscured, mode, updateBackground);

    /// <summary>The screen stays covered, and takes no taps, until the result is disposed or <see cref="Reveal"/> is called.</summary>
    /// <param name="onObscured">The change. It comes a moment later, or at once when no picture can be taken.</param>
    public IDisposable SetObscure(Action? onObscured, ProcessCommand transitionMode, bool updateBackground = false)
    {
        var isGivenUp = false;
        Request(transitionMode, updateBackground, onObscured, revealsAtOnce: () => isGivenUp);
        return TwGeneral.DisposableAction(() =>
        {
            // Disposed before the picture is there, the cover would otherwise stay for good.
            isGivenUp = true;
            Reveal(false, transitionMode);
        });
    }

    public IEnumerator SetObscureIEnumerator(bool updateBackground = false) => SetObscureIEnumerator(mode, updateBackground);

    public IEnumerator SetObscureIEnumerator(ProcessCommand transitionMode, bool updateBackground = false) =>
        Until(done => SetObscure(done, transitionMode, updateBackground));

    public void Transition(Action? onObscured, bool updateBackground = false) => Transition(onObscured, mode, updateBackground);

    /// <summary>Covers, changes, and fades away by itself.</summary>
    public void Transition(Action? onObscured, ProcessCommand transitionMode, bool updateBackground = false) =>
        Request(transitionMode, updateBackground, onObscured, revealsAtOnce: static () => true);

    public IEnumerator TransitionIEnumerator(bool updateBackground = false) => TransitionIEnumerator(mode, updateBackground);

    /// <summary>Ends when the screen is covered.</summary>
    public IEnumerator TransitionIEnumerator(ProcessCommand transitionMode, bool updateBackground = false) =>
        Until(done => Transition(done, transitionMode, updateBackground));

    public void Reveal(bool skipAnimation = false, ProcessCommand transitionMode = ProcessCommand.Nothing)
    {
        _blurImage.CatchesPointer = false;
        Enabled = !skipAnimation;
        if (skipAnimation)
        {
            _blurImage.Alpha = 0;
            return;
        }

        // The frame of the change may be a long one; it would swallow most of the fade.
        _skipFirst = true;
        FADE_TO_CENTER.SetOn(Material, transitionMode == ProcessCommand.ZoomOut);
    }

    protected override void OnWake() => Reveal(skipAnimation: true);

    protected override void OnFrame()
    {
        World.StayLively();
        if (_skipFirst)
            _skipFirst = false;
        else if (!_blurImage.IsLerpingAlphaBySpeed(0, _transitionSpeed))
            Enabled = false;
    }

    private static IEnumerator Until(Action<Action> begin)
    {
        var isDone = false;
        begin(() => isDone = true);
        while (!isDone)
            yield return null;
    }

    private void Request(ProcessCommand transitionMode, bool updateBackground, Action? onObscured, Func<bool> revealsAtOnce)
    {
        Singleton.Try<Singleton_ScreenBlur>(
            blur => blur.RequestUpdate(ChangeBelow, transitionMode, updateBackground), onFailed: onObscured, logOnServiceMissing: true);

        void ChangeBelow()
        {
            ObscureInternal();
            try
            {
                onObscured?.Invoke();
            }
            catch (Exception e)
            {
                Log.Exception(e, "changing the screen below its cover");
            }

            if (revealsAtOnce())
                Reveal(false, transitionMode);
        }
    }

    private void ObscureInternal()
    {
        if (IsDestroyed)
            return;

        // An earlier cover may still be fading.
        Enabled = false;
        _blurImage.Alpha = 1;
        _blurImage.CatchesPointer = true;
        var screen = World.PixelSize;
        MOUSE_DOWN_POSITION.SetOn(Material, new(World.CanvasToPixel(World.Input.Position) / screen, 1, screen.X / screen.Y));
    }
}
