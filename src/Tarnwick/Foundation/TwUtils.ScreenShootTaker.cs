/*
 * Takes pictures in two ways: RenderToCamera draws a camera's view into a texture enlarged by
 * UpScale, and SaveScreen takes a snapshot of the whole screen. Both ways end in Save, which
 * writes a PNG. The camera's way keeps its two textures between pictures and replaces them when
 * the size changes, while a snapshot is disposed once saved. A snapshot can also wait for the end
 * of the frame: GrabAfterThisFrame sets grab, and OnPostRender clears it and saves. Inspect is the
 * developer page that offers both ways.
 */
using System.Globalization;

namespace Tarnwick.Foundation;

public static partial class TwUtils
{
    /// <summary>Saves pictures of the screen, or of a camera's view, as PNG files next to the game's assets.</summary>
    public sealed class ScreenShootTaker : ITAVI
    {
        private const string UsualFolder = "ScreenShoots";
        private const int MaxScaleWithoutQuestion = 4;

        public string folderName = UsualFolder;

        /// <summary>The name of the file; if empty, the time is used.</summary>
        public string screenShotName = "";

        public Camera? cameraToTakeScreenShotFrom;
        public int UpScale = 1;
        public bool AlphaBackground;

        /// <summary>Whether to take a picture of the screen at the end of this frame.</summary>
        public bool grab;

        private bool _showAdditionalOptions;
        private DrawnTexture? forScreenRenderTexture;
        private PixelTexture? screenShotTexture2D;

        private static Renderer Renderer => World.Current.Renderer;

        /// <summary>
        /// Sets every alpha to 255 and keeps the colours. The changed pixels go through a temporary
        /// texture, from which the given one is overwritten in place.
        /// </summary>
        public static void MakeOpaque(PixelTexture texture)
        {
            var pixels = Array.ConvertAll(texture.GetPixels(), pixel => pixel with { A = 255 });
            using var opaque = PixelTexture.FromPixels((int)texture.Width, (int)texture.Height, pixels);
            texture.ReadPixels(opaque);
        }

        /// <summary>
        /// Returns the name without its extension, which Save adds. 5 March 2024, 14:07:09 gives
        /// "SS-2024.03.05.14.07.09", so two pictures within one second get the same name. The
        /// invariant culture keeps the calendar and separators equal on all machines.
        /// </summary>
        public string GetScreenShotName() => string.IsNullOrEmpty(screenShotName)
            ? "SS-" + Time.LocalNow.ToString("yyyy.MM.dd.HH.mm.ss", CultureInfo.InvariantCulture)
            : screenShotName;

        /// <summary>Returns a picture of the camera's view. The texture is reused for the next picture.</summary>
        public PixelTexture RenderToCamera(Camera camera)
        {
            // UpScale must be at least 1 here; OfferRendering checks that for the page. A screen
            // of 1920 x 1080 with UpScale 2 gives 3840 x 2160.
            var size = World.Current.PixelSize * UpScale;
            var (target, texture) = (CheckRenderTexture((int)size.X, (int)size.Y), CheckTexture2D((int)size.X, (int)size.Y));
            var background = Renderer.Background;
            // The background belongs to the shared renderer, so it is put back even if drawing
            // throws.
            using (TwGeneral.DisposableAction(() => Renderer.Background = background))
            {
                Renderer.Background = AlphaBackground ? Color.Clear : background;
                camera.RenderTo(target);
            }

            texture.ReadPixels(target);
            // Drawing can leave pixels partly transparent even over an opaque background, and the
            // PNG would show that.
            if (!AlphaBackground)
                MakeOpaque(texture);
            return texture;
        }

        /// <summary>
        /// The texture isn't disposed after saving, because RenderToCamera uses it again.
        /// </summary>
        public void RenderToCameraAndSave() => Save(folderName, RenderToCamera(cameraToTakeScreenShotFrom.OrNull() ?? Camera.Main));

        /// <summary>
        /// A scale of 0 or less counts as 1. Large scales are taken without the question that
        /// OfferRendering asks.
        /// </summary>
        public void CaptureByScreenCaptureUtility() => SaveScreen(folderName, Math.Max(1, UpScale));

        public void OnPostRender()
        {
            if (!grab)
                return;
            // Cleared before saving, so that a save that throws isn't repeated by the next call.
            grab = false;
            SaveScreen(UsualFolder, 1);
        }

        public DrawnTexture CheckRenderTexture(int width, int height) =>
            Sized(ref forScreenRenderTexture, width, height, () => new("Screen shot", width, height));

        public PixelTexture CheckTexture2D(int width, int height) =>
            Sized(ref screenShotTexture2D, width, height, () => PixelTexture.FromPixels(width, height, new Color32[width * height]));

        public void Inspect()
        {
            // A missing or destroyed camera is replaced in the field itself, so the choice below
            // starts with the main camera.
            cameraToTakeScreenShotFrom = cameraToTakeScreenShotFrom.OrNull() ?? Camera.Main;
            "Camera ".TaviLabel().SelectInScene(ref cameraToTakeScreenShotFrom).Nl();
            "Transparent Background".TaviLabel().ToggleIcon(ref AlphaBackground).Nl();
            var background = Renderer.Background;
            // This edits the renderer's own background, so the game changes too, not just the
            // picture. It is hidden for transparent pictures, which ignore it.
            if (!AlphaBackground && "Background".TaviLabel().Edit(ref background).Nl())
                Renderer.Background = background;

            var folder = Path.Combine(TwFile.OutsideOfAssetsFolder, folderName);
            "Img Name".TaviLabel(70).Edit(ref screenShotName);
            Icon.Folder.Click(() => TwFile.Explorer.OpenPath(folder), TwGeneral.F("Open Screen Shots Folder : {0}", folder)).Nl();
            "Up Scale".TaviLabel("Resolution of the texture will be multiplied by a given value", 70).Edit(ref UpScale, 60);
            OfferRendering();
            tavi.FullWindow.DocumentationClickOpen(
                "A camera takes only what it draws itself, so parts of the interface must be below it. "
                + "For those a transparent background is usually wanted.").Nl();
            if ("Other Options".TaviLabel().IsFoldout(ref _showAdditionalOptions).Nl())
                OfferWholeScreen();
        }

        /// <summary>
        /// Returns the kept texture if it still exists and has the right size; otherwise disposes
        /// it and stores a new one in the caller's field. A picture returned earlier is therefore
        /// lost once another size is requested.
        /// </summary>
        private static T Sized<T>(ref T? texture, int width, int height, Func<T> create)
            where T : PixelTexture
        {
            if (texture is { IsDestroyed: false } && texture.Width == width && texture.Height == height)
                return texture;
            texture?.Dispose();
            return texture = create();
        }

        private void OfferRendering()
        {
            const string question = "This will try to take a very large screen shot. Are we sure?";
            // Below 1 there is only a warning, 1 to 4 render at one click, and 5 or more must be
            // confirmed first.
            if (UpScale < 1)
                "Scale value needs to be positive".TaviLabel().WriteWarning();
            else if (UpScale > MaxScaleWithoutQuestion)
                "Take Very large ScreenShot".TaviLabel(question).ClickConfirm("tbss").OnChanged(RenderToCameraAndSave);
            else
                Icon.ScreenGrab.Click(RenderToCameraAndSave, "Render Screenshoot from camera");
        }

        private void OfferWholeScreen()
        {
            if (grab)
                "Waiting for the end of the frame, which calls OnPostRender.".TaviLabel().WriteHint();
            else if ("On Post Render()".TaviLabel().Click().Nl())
                GrabAfterThisFrame().Forget("taking a screen shot");
            tavi.Click(CaptureByScreenCaptureUtility);
            Icon.Folder.Click(() => TwFile.Explorer.OpenPath(TwFile.OutsideOfAssetsFolder), "Open the game's folder");
            tavi.FullWindow.DocumentationClickOpen("Game View Needs to be open for this to work").Nl();
        }

        private async Task GrabAfterThisFrame()
        {
            // Set before waiting, so that the page shows the hint instead of a second button. If
            // OnPostRender is called by other code in the meantime, it takes the picture, and the
            // call below does nothing.
            grab = true;
            await Flow.EndOfFrame();
            OnPostRender();
        }

        private void SaveScreen(string folder, int scale)
        {
            // Unlike the camera's texture, the snapshot belongs to this method and is freed after
            // saving.
            using var screen = Renderer.TakeSnapshot(scale);
            Save(folder, screen);
        }

        private void Save(string folder, PixelTexture texture) =>
            TwFile.Save.TextureOutsideAssetsFolder(folder, GetScreenShotName(), ".png", texture);
    }
}
