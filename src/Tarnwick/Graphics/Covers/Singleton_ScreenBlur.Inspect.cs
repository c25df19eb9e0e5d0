/*
 * Draws the developer pages of the screen blur and of its background camera. The buttons call the
 * same methods as the game does, so they change the live step, textures and background state. A
 * requested grab is only noted at first; the picture is taken and published in later steps of
 * OnFrame or at the end of the frame.
 */
namespace Tarnwick.Graphics.Covers;

public sealed partial class Singleton_ScreenBlur
{
    public override void Inspect()
    {
        EFFECT_DOUBLE_BUFFER.Nested_Inspect();
        "Render Blur".TaviLabel().Click(() => EFFECT_DOUBLE_BUFFER.BlitToTarget(blurShader)).Nl();
        if ("Settings".TaviLabel().IsFoldout().Nl())
            InspectSettings();
        if ("Debug".TaviLabel().IsFoldout().Nl())
            InspectBuffers();
    }

    private void InspectSettings()
    {
        "Grab Method".TaviLabel(90).Edit_Enum(ref grabMethod);
        tavi.FullWindow.DocumentationClickOpen(
            "Screen Capture takes the finished picture, but some engines hand it over upside down. The camera draws one of its own.").Nl();
        "Screen Grab Blur".TaviLabel().Nl();
        _screenGrabBlurCounter.Nested_Inspect();
        "Background Blur".TaviLabel().Nl();
        _backgroundBlurCounter.Nested_Inspect();
    }

    /// <summary>
    /// Both requests ask to keep the background, yet PublishCapture still renews it if its state is
    /// Uninitialized. If the background shares the screen's picture, RequestUpdate first copies
    /// that picture to the background's own texture.
    /// </summary>
    private void InspectBuffers()
    {
        "Grab Screenshot".TaviLabel().Click(() => RequestUpdate(null, ProcessCommand.Nothing, updateBackground: false));
        "Grab & Blur".TaviLabel().Click(() => RequestUpdate(null, ProcessCommand.Blur, updateBackground: false)).Nl();
        InspectBuffer(SCREEN_READ_TEXTURE, SCREEN_GRAB_SHD);
        // PublishCapture sets this global to the second buffer. After a grab, the line above
        // therefore normally reports that another texture is in use.
        InspectBuffer(SCREEN_READ_SECOND_BUFFER, SCREEN_GRAB_SHD);
        InspectBuffer(BACKGROUND, BACKGROUND_SHD);
        TwGeneral.F("Background: {0}", backgroundState).TaviLabel().Write();
        if (backgroundState == BackgroundScreenShotData.Uninitialized)
            "Blit to Background".TaviLabel().Click(BlitScreenToBackground);
        else
            "Invalidate Background".TaviLabel().Click(InvalidateBackground);
        // Appears only while the controller is enabled and has a camera.
        if (BackgroundGrabber is { } grabber)
            "Grab".TaviLabel(TwGeneral.F("Grab from Special Camera {0}", grabber)).Click(() => RenderBackground(grabber));
        tavi.Nl();
    }

    private void InspectBuffer(OnDemandRenderTexture.ScreenSize buffer, ShaderProperty.TextureValue global)
    {
        buffer.Nested_Inspect();
        // Compares the texture that shaders see with the buffer's own. GetIfExists is used so that
        // looking doesn't create a texture.
        var used = global.GlobalValue;
        if (used is null)
            TwGeneral.F("{0} texture not set", global.name).TaviLabel().Nl();
        else if (used != buffer.GetIfExists)
            TwGeneral.F("{0} Is using {1}", global.name, used.Name).TaviLabel().Nl();
        "To Effect Buffer".TaviLabel().Click(() => EFFECT_DOUBLE_BUFFER.SetSourceAndTarget(buffer, global, copyDownscale)).Nl();
    }
}

public sealed partial class Singleton_ScreenBlurBackgroundController
{
    /// <summary>
    /// Without a camera, or while this component is disabled, RenewBackground uses the picture of
    /// the screen instead.
    /// </summary>
    public override void Inspect()
    {
        "Camera".TaviLabel(60).Edit_IfNull(ref myCamera, Object).Nl();
        "Attach this to Camera that only renders Background. And use ScreenBlurController to request screen shot update with background."
            .TaviLabel().WriteHint();
    }
}
