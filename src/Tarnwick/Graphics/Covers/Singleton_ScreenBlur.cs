using static Tarnwick.Graphics.Shading.OnDemandRenderTexture;

namespace Tarnwick.Graphics.Covers;

/// <summary>
/// Takes a picture of the screen and then blurs, washes out or enlarges it, a little in each frame. Graphics with the material from
/// <see cref="CreateMaterial"/> show it. A second picture, the background, can be kept while new ones are taken; it is only blurred.
/// </summary>
public sealed partial class Singleton_ScreenBlur : Singleton.BehaniourBase
{
    public const int MAX_BLUR_FACTOR = 50;

    public Camera? MyCamera;
    public Effect? copyShader;
    public Effect? copyDownscale;
    public Effect? blurShader;
    public Effect? washAwayShader;
    public Effect? zoomOutShader;
    public GrabMethod grabMethod = GrabMethod.RenderFromCamera;

    private readonly LogicWrappers.CountUpToMax _screenGrabBlurCounter = new(10);
    private readonly LogicWrappers.CountUpToMax _backgroundBlurCounter = new(10);

    private readonly ShaderProperty.TextureValue SCREEN_GRAB_SHD = new("_twPp_Global_Screen_Read");
    private readonly ShaderProperty.TextureValue PROCESSED_SCREEN_SHD = new("_twPp_Global_Screen_Effect");
    private readonly ShaderProperty.TextureValue BACKGROUND_SHD = new("_twPp_Global_Screen_Background");
    private readonly ShaderProperty.FloatValue SCREEN_BLUR_ITERATION = new("_twPp_Screen_Blur_Iteration");

    private readonly ScreenSize BACKGROUND = new("Background Read", useDepth: true);
    private readonly ScreenSize SCREEN_READ_TEXTURE = new("Screen Read", useDepth: true);
    private readonly ScreenSize SCREEN_READ_SECOND_BUFFER = new("Second Screen Read Buffer");
    private readonly DoubleBuffer EFFECT_DOUBLE_BUFFER = new("Blur Effect", isFloat: false);

    private readonly MaterialInstancer.ByShader _effectMaterialInstance = new();
    private readonly List<Action> _onFirstRenderList = [];
    private readonly LogicWrappers.Request _backgroundUpdate = new();
    private ProcessCommand _processCommand;

    public enum GrabMethod
    {
        /// <summary>Takes the finished frame, at its end.</summary>
        ScreenCapture = 0,

        /// <summary>Takes what the camera sees at the start of the frame.</summary>
        RenderFromCamera = 1,
    }

    /// <summary>How a picture of the screen is changed.</summary>
    public enum ProcessCommand
    {
        Blur = 0,
        Nothing = 1,

        /// <summary>The picture gets softer and paler.</summary>
        WashAway = 2,

        /// <summary>The picture gets softer and slightly larger.</summary>
        ZoomOut = 3,
    }

    public enum BlurStep
    {
        Off = 0,
        Requested = 1,
        ReturnedFromCamera = 2,
        BlurringFullScreen = 3,
        BlurringBackground = 4,
    }

    public enum BackgroundScreenShotData
    {
        Uninitialized = 0,
        ExclusiveBuffer = 1,

        /// <summary>The picture of the screen is also used as the background.</summary>
        UsingOverlayScreenGrab = 2,
    }

    public BlurStep step { get; private set; }

    public BackgroundScreenShotData backgroundState { get; private set; }

    public override string InspectedCategory => Singleton.Categories.RENDERING;

    private static Singleton_ScreenBlurBackgroundController? BackgroundGrabber =>
        Singleton.Get<Singleton_ScreenBlurBackgroundController>().OrNull() is { IsSetupAndEnabled: true } grabber ? grabber : null;

    private bool IsBackgroundShared => backgroundState == BackgroundScreenShotData.UsingOverlayScreenGrab;

    /// <summary>
    /// Creates a material with which an image shows the picture of the screen. In a template: <c>material="screen/processed"</c>.
    /// </summary>
    public static Material CreateMaterial() => new("screen/processed");

    /// <summary>Takes a new picture of the screen, even if the previous one is still being changed.</summary>
    /// <param name="onFirstRendered">
    /// Called when the picture can be shown. If the game isn't drawn, there is no picture, and this is called at once.
    /// </param>
    /// <param name="afterScreenGrab">
    /// How the picture is changed. With <see cref="ProcessCommand.Nothing"/>, a change that is already running continues.
    /// </param>
    /// <param name="updateBackground">Whether the background is renewed too. False keeps it as it looks now.</param>
    public void RequestUpdate(
        Action? onFirstRendered = null, ProcessCommand afterScreenGrab = ProcessCommand.Blur, bool updateBackground = true)
    {
        if (onFirstRendered is not null)
            _onFirstRenderList.Add(onFirstRendered);
        if (!World.Renderer.IsWatched)
        {
            CallFirstRendered();
            return;
        }

        if (step == BlurStep.Off || afterScreenGrab != ProcessCommand.Nothing)
            _processCommand = afterScreenGrab;
        if (updateBackground)
            _backgroundUpdate.CreateRequest();
        else if (IsBackgroundShared)
            BlitScreenToBackground();
        step = BlurStep.Requested;
        World.StayLively();
    }

    /// <summary>Makes the next picture of the screen renew the background, even if that isn't requested.</summary>
    public void InvalidateBackground() => backgroundState = BackgroundScreenShotData.Uninitialized;

    public override string? NeedAttention()
    {
        if (!MyCamera.Exists())
            return "No Main Camera";
        (string Name, Effect? Shader)[] shaders =
        [
            (nameof(copyShader), copyShader), (nameof(copyDownscale), copyDownscale), (nameof(blurShader), blurShader),
            (nameof(washAwayShader), washAwayShader), (nameof(zoomOutShader), zoomOutShader),
        ];
        return Array.Find(shaders, static s => s.Shader is null).Name is { } name
            ? TwGeneral.F("{0} is Missing", name)
            : base.NeedAttention();
    }

    protected override void OnWake()
    {
        MyCamera ??= Get<Camera>();
        World.FrameEnded += OnPostRender;
    }

    protected override void OnFrame()
    {
        switch (step)
        {
            case BlurStep.Requested when grabMethod == GrabMethod.RenderFromCamera:
                Capture(MyCamera.OrNull());
                break;
            case BlurStep.ReturnedFromCamera:
                PublishCapture();
                CallFirstRendered();
                break;
            case BlurStep.BlurringFullScreen:
                MakeScreenPass();
                break;
            case BlurStep.BlurringBackground:
                MakeBackgroundPass();
                break;
        }
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        World.FrameEnded -= OnPostRender;
        BACKGROUND.Dispose();
        SCREEN_READ_TEXTURE.Dispose();
        SCREEN_READ_SECOND_BUFFER.Dispose();
        EFFECT_DOUBLE_BUFFER.Dispose();
    }

    private void OnPostRender()
    {
        if (step == BlurStep.Requested && grabMethod == GrabMethod.ScreenCapture && IsActiveAndEnabled)
            Capture(null);
    }

    /// <summary>Takes the picture of the screen.</summary>
    /// <param name="camera">The camera whose view is taken; null takes the whole screen.</param>
    private void Capture(Camera? camera)
    {
        // This comes first, so that callers don't wait forever if there isn't enough memory for the picture.
        step = BlurStep.ReturnedFromCamera;
        if (camera is null)
        {
            using var screen = World.Renderer.TakeSnapshot();
            SCREEN_READ_TEXTURE.GetOrCreateTexture.CopyFrom(screen);
        }
        else
        {
            camera.RenderTo(SCREEN_READ_TEXTURE.GetOrCreateTexture);
        }

        AfterCaptured();
    }

    /// <summary>Copies the new picture to the texture that graphics show.</summary>
    private void AfterCaptured()
    {
        Copy(SCREEN_READ_TEXTURE.GetOrCreateTexture, SCREEN_READ_SECOND_BUFFER);
        SCREEN_READ_TEXTURE.Version++;
        SCREEN_READ_SECOND_BUFFER.Version++;
    }

    /// <summary>Lets graphics show the new picture, and begins to change it.</summary>
    private void PublishCapture()
    {
        SCREEN_GRAB_SHD.Set(SCREEN_READ_SECOND_BUFFER);
        PROCESSED_SCREEN_SHD.Set(SCREEN_READ_SECOND_BUFFER);
        if (_backgroundUpdate.TryUseRequest() || backgroundState == BackgroundScreenShotData.Uninitialized)
            RenewBackground();

        if (_processCommand != ProcessCommand.Nothing)
        {
            EFFECT_DOUBLE_BUFFER.SetSourceAndTarget(SCREEN_READ_SECOND_BUFFER, PROCESSED_SCREEN_SHD, copyDownscale);
            _screenGrabBlurCounter.Restart();
            step = BlurStep.BlurringFullScreen;
        }
        else if (_backgroundBlurCounter.IsFinished)
        {
            step = BlurStep.Off;
        }
        else
        {
            if (IsBackgroundShared)
                BlitScreenToBackground();
            BeginBackgroundPasses();
        }
    }

    /// <summary>Replaces the background: by what its own cameras see if there are any, otherwise by the picture of the screen.</summary>
    private void RenewBackground()
    {
        _backgroundBlurCounter.Restart();
        if (BackgroundGrabber is { } grabber)
        {
            RenderBackground(grabber);
            return;
        }

        BACKGROUND_SHD.Set(SCREEN_READ_SECOND_BUFFER);
        backgroundState = BackgroundScreenShotData.UsingOverlayScreenGrab;

        // The double buffer may still hold the old background. Because of the new version, it won't copy that over the new one.
        BACKGROUND.Version++;
    }

    private void RenderBackground(Singleton_ScreenBlurBackgroundController grabber)
    {
        grabber.RenderTo(BACKGROUND.GetOrCreateTexture);
        PublishOwnBackground();
    }

    /// <summary>Copies the picture of the screen, as it looks now, to the background's own texture.</summary>
    private void BlitScreenToBackground()
    {
        if (PROCESSED_SCREEN_SHD.GlobalValue is { } processed)
            Copy(processed, BACKGROUND);
        PublishOwnBackground();
    }

    private void PublishOwnBackground()
    {
        BACKGROUND.Version++;
        BACKGROUND_SHD.Set(BACKGROUND);
        backgroundState = BackgroundScreenShotData.ExclusiveBuffer;
    }

    private void MakeScreenPass()
    {
        _screenGrabBlurCounter.AddOne();
        MakePass(_screenGrabBlurCounter.Count, _processCommand switch
        {
            ProcessCommand.ZoomOut => zoomOutShader,
            ProcessCommand.WashAway => washAwayShader,
            ProcessCommand.Blur => blurShader,
            _ => null,
        });
        if (IsBackgroundShared)
            BACKGROUND_SHD.GlobalValue = PROCESSED_SCREEN_SHD.GlobalValue;
        if (!_screenGrabBlurCounter.IsFinished)
            return;
        step = BlurStep.Off;

        // The finished picture isn't lost: the double buffer copies it back to its texture before it loads the background.
        if (!_backgroundBlurCounter.IsFinished && backgroundState == BackgroundScreenShotData.ExclusiveBuffer)
            BeginBackgroundPasses();
    }

    private void BeginBackgroundPasses()
    {
        EFFECT_DOUBLE_BUFFER.SetSourceAndTarget(BACKGROUND, BACKGROUND_SHD, copyDownscale);
        step = BlurStep.BlurringBackground;
    }

    private void MakeBackgroundPass()
    {
        _backgroundBlurCounter.AddOne();
        if (_backgroundBlurCounter.IsFinished)
            step = BlurStep.Off;
        else
            MakePass(_backgroundBlurCounter.Count, blurShader);
    }

    private void MakePass(int number, Effect? shader)
    {
        SCREEN_BLUR_ITERATION.GlobalValue = Math.Min(MAX_BLUR_FACTOR, number);
        if (shader is not null)
            EFFECT_DOUBLE_BUFFER.BlitToTarget(shader);
    }

    private void Copy(Texture from, ScreenSize to) =>
        to.GetOrCreateTexture.CopyFrom(from, copyShader is null ? null : _effectMaterialInstance.Get(copyShader));

    private void CallFirstRendered()
    {
        List<Action> callbacks = [.. _onFirstRenderList];
        _onFirstRenderList.Clear();
        foreach (var callback in callbacks)
        {
            try
            {
                callback();
            }
            catch (Exception e)
            {
                Log.Exception(e, "showing a picture of the screen");
            }
        }
    }
}
