using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Immediate;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// Draws the scene of a world, on the screen or in memory: parents before their children, siblings in their order.
/// What is off the screen, fully transparent or inactive is passed over.
/// </summary>
public sealed class Renderer(World world) : IDisposable
{
    /// <summary>Pixels that take more than some 5 ms to make.</summary>
    private const int LargePicture = 250_000;

    private readonly Painter painter = new();
    private readonly GroupLayers layers = new();
    private SKMatrix outer;
    private Matrix3x2 toPixels;
    private bool isSnapshot;

    /// <summary>Something moved in the last frame: it is drawn once more when it has come to rest, sharp to the pixel.</summary>
    internal bool WantsAnother { get; private set; }

    /// <summary>
    /// Somebody looks at this game: a window has drawn it. What only pleases the eye needn't be made otherwise; tests of such
    /// things may say so themselves.
    /// </summary>
    public bool IsWatched { get; set; }

    /// <summary>What is seen where nothing is drawn.</summary>
    public Color Background { get; set; } = Color.Parse("#2C1C4C");

    /// <summary>The camera through which the window looks from somewhere in space; usually none.</summary>
    internal Camera? Camera { get; set; }

    internal RasterCache Rasters => painter.Rasters;

    /// <summary>Draws the whole scene. The canvas is as large as the window, in pixels.</summary>
    public void Draw(SKCanvas canvas)
    {
        IsWatched = true;
        world.Materials.ForgetWatched();
        DrawView(canvas, false);
        DrawGui(canvas);
    }

    /// <summary>
    /// Makes a large picture ready beside the game, so that the frame in which it appears doesn't stutter. Small ones, and
    /// games that nobody looks at, need no such thing.
    /// </summary>
    public async Task Prepare(Sprite sprite)
    {
        var size = new Vector2(sprite.Texture.Width, sprite.Texture.Height) * world.PixelsPerUnit;
        var (width, height) = ((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
        if (!IsWatched || sprite.Texture is not PictureTexture { Rasters.Count: 0 } texture || width * height < LargePicture)
            return;
        if (await world.Flows.OnWorker(() => RasterCache.Paint(texture, width, height)) is { } pixels)
            painter.Rasters.Keep(texture, pixels);
    }

    /// <summary>A picture of the scene as it stands now.</summary>
    /// <param name="scale">Its size compared with the window.</param>
    /// <param name="withGui">With the immediate-mode windows that lie above it.</param>
    public Snapshot TakeSnapshot(float scale = 1, bool withGui = false)
    {
        var width = Math.Max(1, (int)MathF.Round(world.PixelSize.X * scale));
        var height = Math.Max(1, (int)MathF.Round(world.PixelSize.Y * scale));
        using var surface = painter.Rasters.CreateSurface(width, height)
            ?? throw new InvalidOperationException($"no memory for a snapshot of {width} × {height} pixels");
        surface.Canvas.Scale(width / world.PixelSize.X, height / world.PixelSize.Y);
        DrawView(surface.Canvas, true);
        if (withGui)
            DrawGui(surface.Canvas);
        return new(surface.Snapshot());
    }

    /// <summary>Writes what a player would see into a PNG file. Works without a window.</summary>
    public void ToPng(string path, float scale = 1)
    {
        world.Layout.Run();
        using var snapshot = TakeSnapshot(scale, withGui: true);
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        File.WriteAllBytes(path, snapshot.ToPng());
    }

    public void Dispose() => painter.Dispose();

    /// <summary>Draws an object and all below it, flat.</summary>
    internal void Draw(SKCanvas canvas, SceneObject top, bool forSnapshot)
    {
        isSnapshot = forSnapshot;
        WantsAnother &= forSnapshot;
        painter.Rasters.Begin(canvas.Context as GRContext);
        outer = canvas.TotalMatrix;
        var pixels = world.PixelsPerUnit;
        painter.CalmScale = pixels * outer.ScaleX;
        toPixels = Matrix3x2.CreateTranslation(world.CanvasSize / 2) * Matrix3x2.CreateScale(pixels, -pixels)
            * Matrix3x2.CreateTranslation(0, world.PixelSize.Y);
        canvas.Clear(Background.ToSkia());
        var depth = canvas.SaveCount;
        DrawTree(canvas, top, 1, Rect.FromCorners(-world.CanvasSize / 2, world.CanvasSize / 2));
        canvas.RestoreToCount(depth);
        canvas.SetMatrix(outer);
        painter.Rasters.End();
    }

    private void DrawView(SKCanvas canvas, bool forSnapshot)
    {
        if (Camera is null)
        {
            Draw(canvas, world.Root, forSnapshot);
            return;
        }

        using var flat = new DrawnTexture("canvas", (int)world.PixelSize.X, (int)world.PixelSize.Y);
        flat.Paint(sheet => Draw(sheet, world.Root, forSnapshot));
        canvas.Clear(SKColors.Black);
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.Concat(Camera.Projection());
        canvas.DrawImage(flat.Image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
    }

    private void DrawGui(SKCanvas canvas) => world.Gui.Marks.Draw(canvas, painter, world.PixelsPerUnit * Gui.CanvasUnits);

    /// <param name="canvas">Where to.</param>
    /// <param name="thing">The object, drawn with all below it.</param>
    /// <param name="alpha">Opacity handed down.</param>
    /// <param name="visible">The part of the canvas, in its own units, that can be seen here.</param>
    private void DrawTree(SKCanvas canvas, SceneObject thing, float alpha, Rect visible)
    {
        if (!thing.ActiveSelf)
            return;
        var depth = -1;
        if (thing.Get<Group>() is { Enabled: true, Alpha: < 1 } group)
        {
            if (group.Alpha <= 0 || alpha <= 0)
                return;
            alpha *= group.Alpha;
            if (layers.Overlaps(thing, visible) is { } area)
            {
                depth = canvas.SaveCount;
                OpenLayer(canvas, area, alpha);
                alpha = 1;
            }
        }

        DrawGraphics(canvas, thing, alpha, visible);
        if (thing.Children.Count > 0)
            DrawChildren(canvas, thing, alpha, visible);
        if (depth >= 0)
            canvas.RestoreToCount(depth);
    }

    private void DrawChildren(SKCanvas canvas, SceneObject thing, float alpha, Rect visible)
    {
        var depth = -1;
        if (thing.Get<Mask>() is { Enabled: true } mask)
        {
            visible = visible.Common(thing.Placement.CanvasBounds());
            if (visible.Width <= 0 || visible.Height <= 0)
                return;
            depth = canvas.Save();
            Clip(canvas, mask);
        }

        // By index: a graphic that is drawn may not change the tree, but must not end the program when it does.
        for (var i = 0; i < thing.Children.Count; i++)
            DrawTree(canvas, thing.Children[i], alpha, visible);
        if (depth >= 0)
            canvas.RestoreToCount(depth);
    }

    private void DrawGraphics(SKCanvas canvas, SceneObject thing, float alpha, Rect visible)
    {
        for (var i = 0; i < thing.Components.Count; i++)
        {
            if (thing.Components[i] is Graphic { IsVisible: true, HasPicture: true, Color.A: > 0 } graphic && IsInSight(graphic, visible))
                Draw(canvas, graphic, alpha);
        }
    }

    private static bool IsInSight(Graphic graphic, Rect visible)
    {
        var overhang = graphic.Overhang;
        if (float.IsInfinity(overhang))
            return true;
        var place = graphic.Placement;
        var scale = place.ToCanvasMatrix;
        var reach = overhang * MathF.Max(MathF.Abs(scale.M11) + MathF.Abs(scale.M21), MathF.Abs(scale.M12) + MathF.Abs(scale.M22));
        return place.CanvasBounds().Grow(reach, reach).Overlaps(visible);
    }

    private void Draw(SKCanvas canvas, Graphic graphic, float alpha)
    {
        var place = graphic.Placement;
        var rect = place.Rect;
        var toCanvas = place.ToCanvasMatrix;
        var matrix = new Matrix3x2(1, 0, 0, -1, rect.XMin, rect.YMax) * toCanvas * toPixels;
        var scale = MathF.Sqrt(MathF.Abs(matrix.GetDeterminant()));
        if (scale <= 0)
            return;

        if (isSnapshot)
        {
            // A small copy of the screen is made from the pictures that are there already.
            painter.IsAtRest = outer.ScaleX == 1;
        }
        else
        {
            painter.IsAtRest = graphic.LastPlace == matrix;
            WantsAnother |= !painter.IsAtRest;
            graphic.LastPlace = matrix;
        }

        var depth = canvas.SaveCount;
        canvas.SetMatrix(outer.PreConcat(matrix.ToSkia()));
        painter.Place = canvas.TotalMatrix;
        try
        {
            if (graphic is { Material: { } material, DrawsMaterial: false })
                painter.OpenEffect(canvas, material, place.Size);
            graphic.Draw(new(canvas, place.Size, alpha, scale * outer.ScaleX) { Painter = painter });
        }
        catch (Exception e)
        {
            // Told once, not in every frame; the others are drawn.
            if (!graphic.HasFailed)
                Log.Exception(e, $"drawing {graphic}", graphic.Object);
            graphic.HasFailed = true;
        }
        finally
        {
            canvas.RestoreToCount(depth);
        }
    }

    private void Clip(SKCanvas canvas, Mask mask)
    {
        var rect = mask.Placement.Rect;
        var matrix = new Matrix3x2(1, 0, 0, -1, rect.XMin, rect.YMax) * mask.Placement.ToCanvasMatrix * toPixels;
        canvas.SetMatrix(outer.PreConcat(matrix.ToSkia()));
        var area = new SKRect(0, 0, rect.Width, rect.Height);
        if (mask.CornerRadius <= 0)
        {
            canvas.ClipRect(area, antialias: true);
            return;
        }

        using var box = new SKRoundRect(area, MathF.Min(mask.CornerRadius, MathF.Min(rect.Width, rect.Height) / 2));
        canvas.ClipRoundRect(box, antialias: true);
    }

    private void OpenLayer(SKCanvas canvas, Rect area, float alpha)
    {
        canvas.SetMatrix(outer.PreConcat(toPixels.ToSkia()));
        painter.OpenLayer(canvas, new(area.XMin, area.YMin, area.XMax, area.YMax), alpha);
    }
}
