using System.Collections;
using static Tarnwick.Graphics.Covers.Singleton_ScreenBlur;

namespace Tarnwick.Graphics.Covers;

/// <summary>
/// Hides a change on the screen. It covers everything with a picture of the screen, lets the change happen, and fades out. The component is
/// enabled only while it fades.
/// </summary>
public partial class UI_BlurTransitionSimple : Behaviour
{
    /// <summary>How the picture is changed if the caller doesn't choose.</summary>
    public ProcessCommand mode = ProcessCommand.Blur;

    private readonly ShaderProperty.MaterialToggle FADE_TO_CENTER = new("FADE_TO_CENTER");
    private readonly ShaderProperty.VectorValue MOUSE_DOWN_POSITION = new("_twPp_MousePosition");

    [Wired]
    private Image _blurImage = null!;

    /// <summary>The speed of fading out, in opacity per second.</summary>
    [Wired]
    private float _transitionSpeed = 6;

    private bool _skipFirst;
    private MaterialInstancer.ForUiGraphics? _materialInstancer;

    public Material? Material => (_materialInstancer ??= new(_blurImage)).MaterialInstance;

    public IDisposable SetObscure(Action? onObscured, bool updateBackground = false) => SetObscure(onObscured, mode, updateBackground);

    /// <summary>Covers the screen and blocks taps until the result is disposed or <see cref="Reveal"/> is called.</summary>
    /// <param name="onObscured">
    /// Makes the change. Called shortly afterwards when the screen is covered, or at once if no picture can be taken.
    /// </param>
    public IDisposable SetObscure(Action? onObscured, ProcessCommand transitionMode, bool updateBackground = false)
    {
        var isGivenUp = false;
        Request(transitionMode, updateBackground, onObscured, revealsAtOnce: () => isGivenUp);
        return TwGeneral.DisposableAction(() =>
        {
            // If disposed before the picture is taken, the cover would otherwise stay forever.
            isGivenUp = true;
            Reveal(false, transitionMode);
        });
    }

    public IEnumerator SetObscureIEnumerator(bool updateBackground = false) => SetObscureIEnumerator(mode, updateBackground);

    public IEnumerator SetObscureIEnumerator(ProcessCommand transitionMode, bool updateBackground = false) =>
        Until(done => SetObscure(done, transitionMode, updateBackground));

    public void Transition(Action? onObscured, bool updateBackground = false) => Transition(onObscured, mode, updateBackground);

    /// <summary>Covers the screen, makes the change, and then fades out by itself.</summary>
    public void Transition(Action? onObscured, ProcessCommand transitionMode, bool updateBackground = false) =>
        Request(transitionMode, updateBackground, onObscured, revealsAtOnce: static () => true);

    public IEnumerator TransitionIEnumerator(bool updateBackground = false) => TransitionIEnumerator(mode, updateBackground);

    /// <summary>Starts a transition. The routine ends when the screen is covered.</summary>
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

        // The first frame is skipped: the change may make it so long that most of the fade would be missed.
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

        // The cover may still be fading from an earlier transition.
        Enabled = false;
        _blurImage.Alpha = 1;
        _blurImage.CatchesPointer = true;
        var screen = World.PixelSize;
        MOUSE_DOWN_POSITION.SetOn(Material, new(World.CanvasToPixel(World.Input.Position) / screen, 1, screen.X / screen.Y));
    }
}
