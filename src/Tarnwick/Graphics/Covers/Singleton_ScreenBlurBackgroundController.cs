namespace Tarnwick.Graphics.Covers;

/// <summary>Provides a camera that shows only the background, so that the blurred background contains no windows.</summary>
public sealed partial class Singleton_ScreenBlurBackgroundController : Singleton.BehaniourBase
{
    public Camera? myCamera;

    public override string InspectedCategory => Singleton.Categories.RENDERING;

    public bool IsSetupAndEnabled => myCamera.Exists() && IsActiveAndEnabled;

    public void RenderTo(DrawnTexture texture)
    {
        if (myCamera.Exists())
            myCamera.RenderTo(texture);
        else
            Log.Error(TwGeneral.F("Camera not set on {0}", nameof(Singleton_ScreenBlurBackgroundController)), this);
    }

    protected override void OnWake() => myCamera ??= Get<Camera>();
}
