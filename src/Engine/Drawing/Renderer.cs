using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Immediate;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// Draws the scene of a world, in a window or in memory. On a canvas that keeps its pixels it redraws only what has changed.
/// </summary>
public sealed class Renderer : IDisposable
{
    private readonly World world;
    private readonly Painter painter = new();
    private readonly Damage damage = new();
    private readonly Survey window;
    private readonly HashSet<PictureTexture> beingPainted = [];
    private readonly Action<PictureTexture, int, int> paintOnWorker;
    private bool mustRedrawAll = true;

    internal Renderer(World world)
    {
        (this.world, window) = (world, new(world, damage));
        paintOnWorker = (texture, width, height) => PaintOnWorker(texture, width, height).Forget($"painting {texture.Name}");
    }

    internal bool WantsAnother => window.WantsAnother;

    /// <summary>Whether a window shows this game. If not, purely visual work is skipped; tests of such work set this themselves.</summary>
    public bool IsWatched { get; set; }

    /// <summary>The colour where nothing else is drawn.</summary>
    public Color Background { get; set; } = Color.Parse("#2C1C4C");

    /// <summary>Fills the empty sides of a window that is wider or taller than the scene.</summary>
    public Sprite? Wallpaper { get; set; }

    /// <summary>The camera for a view of the scene in perspective; usually null.</summary>
    internal Camera? Camera { get; set; }

    internal RasterCache Rasters => painter.Rasters;

    private SKRectI Whole => SKRectI.Create((int)world.PixelSize.X, (int)world.PixelSize.Y);

    /// <summary>Draws the whole scene on a canvas of the window's size in pixels.</summary>
    public void Draw(SKCanvas canvas)
    {
        FindChanges();
        DrawAll(canvas);
    }

    /// <summary>
    /// Searches the scene for visible changes. Returns the areas of the window, in pixels, that must be redrawn; often none.
    /// </summary>
    public ReadOnlySpan<SKRectI> FindChanges()
    {
        IsWatched = true;
        painter.Rasters.FitTo(world.PixelSize);
        damage.Begin(Whole);
        window.Take(world.Root);
        if (mustRedrawAll || Camera is not null)
        {
            world.Materials.ForgetWatched();
            damage.Add(Whole);
        }

        mustRedrawAll = false;
        return damage.Areas;
    }

    /// <summary>Redraws the areas that <see cref="FindChanges"/> has returned, on a canvas that still holds the previous picture.</summary>
    public void DrawChanges(SKCanvas canvas)
    {
        foreach (var area in damage.Areas)
        {
            canvas.Save();
            canvas.ClipRect(area);
            DrawView(canvas, window, area);
            DrawGui(canvas);
            canvas.Restore();
        }
    }

    /// <summary>Draws everything, as <see cref="FindChanges"/> has last found it.</summary>
    public void DrawAll(SKCanvas canvas)
    {
        DrawView(canvas, window, Whole);
        DrawGui(canvas);
    }

    /// <summary>
    /// Renders a large picture on a worker in advance, so that the frame in which it appears isn't delayed. Does nothing for small
    /// pictures, or if no window shows the game.
    /// </summary>
    public async Task Prepare(Sprite sprite)
    {
        var size = new Vector2(sprite.Texture.Width, sprite.Texture.Height) * world.PixelsPerUnit;
        var (width, height) = ((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
        if (!IsWatched || sprite.Texture is not PictureTexture { Rasters.Count: 0 } texture || width * height < RasterCache.LargePicture)
            return;
        if (await world.Flows.OnWorker(() => RasterCache.Paint(texture, width, height)) is { } pixels)
            painter.Rasters.Keep(texture, pixels);
    }

    /// <summary>Takes a picture of the scene in its current state.</summary>
    /// <param name="scale">The size of the picture compared with the window.</param>
    /// <param name="withGui">Whether to include the immediate-mode windows above the scene.</param>
    public Snapshot TakeSnapshot(float scale = 1, bool withGui = false)
    {
        var width = Math.Max(1, (int)MathF.Round(world.PixelSize.X * scale));
        var height = Math.Max(1, (int)MathF.Round(world.PixelSize.Y * scale));
        using var surface = painter.Rasters.CreateSurface(width, height)
            ?? throw new InvalidOperationException($"no memory for a snapshot of {width} × {height} pixels");
        surface.Canvas.Scale(width / world.PixelSize.X, height / world.PixelSize.Y);
        DrawView(surface.Canvas, SurveyOf(world.Root), Whole);
        if (withGui)
            DrawGui(surface.Canvas);
        return new(surface.Snapshot());
    }

    /// <summary>Writes what the player would see into a PNG file. Works without a window.</summary>
    public void ToPng(string path, float scale = 1)
    {
        world.Layout.Run();
        using var snapshot = TakeSnapshot(scale, withGui: true);
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        File.WriteAllBytes(path, snapshot.ToPng());
    }

    public void Dispose() => painter.Dispose();

    /// <summary>Makes the next drawing cover the whole window, for changes that belong to no single object.</summary>
    internal void ForgetPixels() => mustRedrawAll = true;

    /// <summary>Draws an object and everything below it, without the camera.</summary>
    internal void Draw(SKCanvas canvas, SceneObject top) => DrawStrokes(canvas, SurveyOf(top), Whole);

    private async Task PaintOnWorker(PictureTexture texture, int width, int height)
    {
        if (!beingPainted.Add(texture))
            return;

        // If rendering fails, the texture stays in the set, so that it isn't tried again in every frame.
        if (await world.Flows.OnWorker(() => RasterCache.Paint(texture, width, height)) is not { } pixels)
            return;
        beingPainted.Remove(texture);
        painter.Rasters.Keep(texture, pixels);
        world.RequestDraw();
    }

    private Survey SurveyOf(SceneObject top)
    {
        // The survey puts figures into their newest pose. The window doesn't show that pose yet and must be redrawn.
        ForgetPixels();
        var survey = new Survey(world);
        survey.Take(top);
        return survey;
    }

    private void DrawView(SKCanvas canvas, Survey survey, SKRectI area)
    {
        if (Camera is null)
        {
            DrawStrokes(canvas, survey, area);
            return;
        }

        using var flat = new DrawnTexture("canvas", (int)world.PixelSize.X, (int)world.PixelSize.Y);
        flat.Paint(sheet => DrawStrokes(sheet, survey, Whole));
        canvas.Clear(SKColors.Black);
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.Concat(Camera.Projection());
        canvas.DrawImage(flat.Image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
    }

    private void DrawWallpaper(SKCanvas canvas, SKRectI area)
    {
        var free = Vector2.Round((world.CanvasSize - world.CanvasFit.SceneFor(world.CanvasSize)) * world.PixelsPerUnit / 2);
        var scene = SKRectI.Inflate(Whole, -(int)free.X, -(int)free.Y);
        if (Wallpaper is null || scene.Contains(area))
            return;
        var (room, size) = (world.CanvasSize, Wallpaper.Size);
        size *= MathF.Max(room.X / size.X, room.Y / size.Y);
        var place = SKRect.Create((room.X - size.X) / 2, room.Y - size.Y, size.X, size.Y);
        painter.IsAtRest = canvas.TotalMatrix.ScaleX == 1;
        foreach (var side in Around(scene, Whole))
        {
            canvas.Save();
            canvas.ClipRect(side);
            canvas.Scale(world.PixelsPerUnit);
            painter.GraphicMatrix = canvas.TotalMatrix;
            painter.Draw(canvas, Wallpaper, place, new(Color.White));
            canvas.Restore();
        }
    }

    /// <summary>
    /// The areas above, below, left and right of <paramref name="part"/> within <paramref name="area"/>; some may be empty.
    /// </summary>
    private static SKRectI[] Around(SKRectI part, SKRectI area) =>
    [
        area with { Bottom = part.Top }, area with { Top = part.Bottom },
        part with { Left = area.Left, Right = part.Left }, part with { Left = part.Right, Right = area.Right },
    ];

    private void DrawGui(SKCanvas canvas) => world.Gui.Marks.Draw(canvas, painter, world.PixelsPerUnit * Gui.CanvasUnits);

    /// <param name="area">The pixels to draw; anything outside is skipped.</param>
    private void DrawStrokes(SKCanvas canvas, Survey survey, SKRectI area)
    {
        var outer = canvas.TotalMatrix;
        painter.Rasters.Begin(canvas.Context as GRContext);

        // In a window, a large picture may appear a few frames later. A snapshot and a manually stepped game need it at once.
        painter.Rasters.Order = survey == window && !world.IsManual ? paintOnWorker : null;
        painter.CalmScale = world.PixelsPerUnit * outer.ScaleX;

        // If something covers the whole scene, the background can only be seen at the empty sides of a window.
        var ground = outer.IsIdentity ? survey.Ground : null;
        if (ground is null || survey.Scene is not null)
        {
            canvas.Clear(Background.ToSkia());
            DrawWallpaper(canvas, area);
        }

        var depth = canvas.Save();
        if (survey.Scene is { } scene)
            canvas.ClipRect(scene);

        // Whatever lies below the cover is drawn only around it.
        var (first, hidden) = (survey.Cover.Index, SKRectI.Intersect(survey.Cover.Area, area));
        var lowest = ground ?? 0;
        if (hidden.IsEmpty || !outer.IsIdentity)
            first = lowest;
        foreach (var strip in first > lowest ? Around(hidden, area) : [])
        {
            canvas.Save();
            if (strip is { Width: > 0, Height: > 0 })
            {
                canvas.ClipRect(strip);
                DrawStrokes(canvas, survey.Strokes[lowest..first], strip, outer);
            }

            canvas.Restore();
        }

        DrawStrokes(canvas, survey.Strokes[first..], area, outer);
        canvas.RestoreToCount(depth);
        painter.Rasters.End();
    }

    private void DrawStrokes(SKCanvas canvas, ReadOnlySpan<Stroke> strokes, SKRect area, in SKMatrix outer)
    {
        var skippedLevels = 0;
        foreach (ref readonly var stroke in strokes)
        {
            if (skippedLevels > 0 || (stroke.Kind != StrokeKind.Close && !area.IntersectsWith(stroke.Bounds)))
                skippedLevels += stroke.Kind switch { StrokeKind.Graphic => 0, StrokeKind.Close => -1, _ => 1 };
            else
                DrawStroke(canvas, stroke, outer);
        }
    }

    private void DrawStroke(SKCanvas canvas, in Stroke stroke, in SKMatrix outer)
    {
        switch (stroke.Kind)
        {
            case StrokeKind.Graphic:
                DrawGraphic(canvas, stroke, outer);
                break;
            case StrokeKind.Layer:
                canvas.SetMatrix(outer);
                painter.OpenLayer(canvas, stroke.Bounds, stroke.Alpha);
                break;
            case StrokeKind.Mask:
                canvas.Save();
                canvas.SetMatrix(outer.PreConcat(stroke.Matrix.ToSkia()));
                Clip(canvas, stroke.Size, stroke.CornerRadius);
                break;
            default:
                canvas.Restore();
                break;
        }
    }

    private void DrawGraphic(SKCanvas canvas, in Stroke stroke, in SKMatrix outer)
    {
        var graphic = stroke.Graphic!;

        // A smaller copy of the screen reuses cached pictures instead of rendering them in another size.
        painter.IsAtRest = stroke.IsAtRest && outer.ScaleX == 1;
        var depth = canvas.SaveCount;
        canvas.SetMatrix(outer.PreConcat(stroke.Matrix.ToSkia()));
        painter.GraphicMatrix = canvas.TotalMatrix;
        try
        {
            if (graphic is { Material: { } material, DrawsMaterial: false })
                painter.OpenEffect(canvas, material, stroke.Size);
            var scale = MathF.Sqrt(MathF.Abs(stroke.Matrix.GetDeterminant())) * outer.ScaleX;
            graphic.Draw(new(canvas, stroke.Size, stroke.Alpha, scale) { Painter = painter });
        }
        catch (Exception e)
        {
            // The error is logged only once, and the other graphics are still drawn.
            if (!graphic.HasFailed)
                Log.Exception(e, $"drawing {graphic}", graphic.Object);
            graphic.HasFailed = true;
        }
        finally
        {
            canvas.RestoreToCount(depth);
        }
    }

    private static void Clip(SKCanvas canvas, Vector2 size, float cornerRadius)
    {
        var area = new SKRect(0, 0, size.X, size.Y);
        if (cornerRadius <= 0)
        {
            // An upright edge is rounded to the nearest pixel, because a soft edge slows down everything that is drawn inside it.
            canvas.ClipRect(area, antialias: canvas.TotalMatrix.SkewX != 0);
            return;
        }

        using var box = new SKRoundRect(area, MathF.Min(cornerRadius, MathF.Min(size.X, size.Y) / 2));
        canvas.ClipRoundRect(box, antialias: true);
    }
}
