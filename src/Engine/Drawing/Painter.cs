using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Drawing;

/// <summary>How a picture is coloured: multiplied by a tint, or changed by a filter.</summary>
internal readonly record struct Ink(Color Tint, SKColorFilter? Filter = null);

/// <summary>Draws textures on a canvas and caches their pixels. Each renderer has one.</summary>
internal sealed class Painter : IDisposable
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    private const int MostPanels = 400;
    private const int MostFilters = 200;

    /// <summary>The colours of a disabled picture: almost grey, paler, and slightly violet.</summary>
    private static readonly SKColorFilter DisabledFilter = SKColorFilter.CreateColorMatrix(
    [
        0.30f, 0.30f, 0.08f, 0, 0.24f,
        0.18f, 0.38f, 0.08f, 0, 0.21f,
        0.18f, 0.30f, 0.20f, 0, 0.28f,
        0, 0, 0, 1, 0,
    ]);

    private readonly Dictionary<PanelKey, PanelShape> panels = [];
    private readonly SKPaint paint = new();
    private readonly Dictionary<(Color, SKBlendMode), SKColorFilter> filters = [];

    public RasterCache Rasters { get; } = new();

    /// <summary>Pixels per canvas unit for a graphic that isn't scaled.</summary>
    public float CalmScale { get; set; } = 1;

    /// <summary>The matrix of the graphic that is being drawn.</summary>
    public SKMatrix GraphicMatrix { get; set; }

    /// <summary>Whether the graphic hasn't moved since the last frame, so that its pictures are rendered exactly to the pixel.</summary>
    public bool IsAtRest { get; set; }

    public void Draw(SKCanvas canvas, Sprite sprite, SKRect target, Ink ink)
    {
        if (ink.Tint.A <= 0 || target.Width <= 0 || target.Height <= 0)
            return;
        var matrix = canvas.TotalMatrix;
        var fit = FitOf(matrix);
        if (fit == Fit.Exact && sprite is { IsWhole: true, Texture: VectorTexture vector })
        {
            DrawSharp(canvas, vector, matrix, WholePixels(matrix, target), ink);
            return;
        }

        var texture = sprite.Texture;
        var whole = new Vector2(target.Width, target.Height) * new Vector2(texture.Width, texture.Height) / sprite.Size;
        if (Find(texture, whole, matrix, fit) is not { } image)
            return;

        // Rotated pictures that reach their edges need anti-aliasing. Upright ones don't get it, because the background would show between
        // neighbours.
        var isTurned = matrix.SkewX != 0 && texture is not PictureTexture { HasMargin: true };
        canvas.DrawImage(image, PixelsOf(sprite.Part, texture, image), target, Smooth, PaintFor(ink, isTurned));
    }

    /// <summary>Draws a texture whose outer strips keep their width while the middle is stretched.</summary>
    public void DrawSliced(SKCanvas canvas, Texture texture, Slices slices, SKRect target, Ink ink)
    {
        if (ink.Tint.A <= 0 || target.Width <= 0 || target.Height <= 0)
            return;
        var matrix = canvas.TotalMatrix;
        if (FitOf(matrix) == Fit.Exact && texture is VectorTexture vector)
        {
            DrawSlicedSharp(canvas, vector, slices, matrix, target, ink);
            return;
        }

        if (Find(texture, new(texture.Width, texture.Height), matrix, FitOf(matrix)) is not { } image)
            return;

        // One unit becomes one pixel of the image, so that the strips keep their width.
        var (across, down) = (image.Width / texture.Width, image.Height / texture.Height);
        var place = new SKRect(target.Left * across, target.Top * down, target.Right * across, target.Bottom * down);
        canvas.SetMatrix(matrix.PreConcat(SKMatrix.CreateScale(1 / across, 1 / down)));
        DrawStretched(canvas, image, MiddleOf(image, texture, slices), place, Smooth, PaintFor(ink));
        canvas.SetMatrix(matrix);
    }

    /// <summary>Draws a panel without caching it.</summary>
    public void DrawLive(SKCanvas canvas, PanelKey panel, Ink ink)
    {
        var layer = PaintFor(ink);
        if (layer is not null)
            canvas.SaveLayer(layer);
        panel.Paint(canvas);
        if (layer is not null)
            canvas.Restore();
    }

    /// <summary>Draws everything until the next restore of the canvas on one layer with the given opacity.</summary>
    public void OpenLayer(SKCanvas canvas, SKRect area, float alpha)
    {
        paint.ColorF = new(1, 1, 1, alpha);
        paint.ColorFilter = null;
        canvas.SaveLayer(area, paint);
    }

    /// <summary>Applies a material's effect to everything until the next restore of the canvas.</summary>
    public void OpenEffect(SKCanvas canvas, Material material, Vector2 size)
    {
        switch (material.Effect.Kind)
        {
            case EffectKind.Silhouette or EffectKind.Disabled:
                canvas.SaveLayer(PaintFor(InkOf(Color.White, material)));
                break;
            case EffectKind.Blur:
                using (var blur = SKImageFilter.CreateBlur(material.Strength / 2, material.Strength / 2))
                using (var layer = new SKPaint { ImageFilter = blur })
                    canvas.SaveLayer(layer);
                break;
            case EffectKind.Rounded:
                using (var box = new SKRoundRect(new(0, 0, size.X, size.Y), MathF.Min(material.Strength, MathF.Min(size.X, size.Y) / 2)))
                    canvas.ClipRoundRect(box, antialias: true);
                break;
        }
    }

    public Ink InkOf(Color tint, Material? material) => material?.Effect.Kind switch
    {
        EffectKind.Silhouette => new(new(1, 1, 1, tint.A), FilterOf(material.Tint, SKBlendMode.SrcIn)),
        EffectKind.Disabled => new(tint, DisabledFilter),
        _ => new(tint),
    };

    /// <summary>A blurred copy of a picture. It is cached in the picture's texture.</summary>
    /// <param name="sprite">The original picture.</param>
    /// <param name="radius">The strength of the blur, in units of the picture.</param>
    public Sprite Blurred(Sprite sprite, float radius)
    {
        if (radius < 0.5f || sprite.Texture is PixelTexture { Image: null })
            return sprite;
        var soft = sprite.Texture.Blurred;
        if (soft is null || MathF.Abs(soft.Radius - radius) > 0.25f)
            sprite.Texture.Blurred = soft = new(sprite.Texture, radius);
        return new(soft, sprite.Part, sprite.Slices);
    }

    public PanelShape ShapeOf(PanelKey key)
    {
        if (panels.TryGetValue(key, out var shape))
            return shape;
        if (panels.Count >= MostPanels)
        {
            foreach (var (old, _) in panels.Where(pair => pair.Value.Rasters.Count == 0).ToArray())
                panels.Remove(old);
        }

        return panels[key] = new(key);
    }

    public void Dispose()
    {
        Rasters.Dispose();
        paint.Dispose();
        foreach (var filter in filters.Values)
            filter.Dispose();
        filters.Clear();
    }

    private static SKRectI MiddleOf(SKImage image, Texture texture, Slices slices)
    {
        var (across, down) = (image.Width / texture.Width, image.Height / texture.Height);
        var left = Math.Clamp((int)MathF.Round(slices.Left * across), 0, image.Width - 1);
        var top = Math.Clamp((int)MathF.Round(slices.Top * down), 0, image.Height - 1);
        var right = Math.Clamp(image.Width - (int)MathF.Round(slices.Right * across), left + 1, image.Width);
        var bottom = Math.Clamp(image.Height - (int)MathF.Round(slices.Bottom * down), top + 1, image.Height);
        return new(left, top, right, bottom);
    }

    /// <summary>
    /// Draws a sliced image. If it is stretched only sideways, as most panels are, it is drawn as three plain images. The graphics hardware
    /// combines those with the images before and after them, which halves the time for a whole screen.
    /// </summary>
    private static void DrawStretched(
        SKCanvas canvas, SKImage image, SKRectI middle, SKRect place, SKSamplingOptions sampling, SKPaint? paint)
    {
        var right = image.Width - middle.Right;
        if (MathF.Abs(place.Height - image.Height) > 0.01f || place.Width <= middle.Left + right)
        {
            canvas.DrawImageNinePatch(image, middle, place, SKFilterMode.Linear, paint);
            return;
        }

        Piece(0, middle.Left, place.Left, place.Left + middle.Left);
        Piece(middle.Left, middle.Right, place.Left + middle.Left, place.Right - right);
        Piece(middle.Right, image.Width, place.Right - right, place.Right);

        void Piece(int from, int to, float left, float end) =>
            canvas.DrawImage(image, new SKRect(from, 0, to, image.Height), new SKRect(left, place.Top, end, place.Bottom), sampling, paint);
    }

    private static SKRect PixelsOf(Rect part, Texture texture, SKImage image)
    {
        var (across, down) = (image.Width / texture.Width, image.Height / texture.Height);
        return new(part.X * across, (texture.Height - part.YMax) * down, part.XMax * across, (texture.Height - part.Y) * down);
    }

    /// <summary>Rounds both edges to whole pixels, so that neighbours touch without a gap.</summary>
    private static SKRect WholePixels(SKMatrix matrix, SKRect target)
    {
        var (left, top) = (Nearest(target.Left * matrix.ScaleX + matrix.TransX), Nearest(target.Top * matrix.ScaleY + matrix.TransY));
        var right = Nearest(target.Right * matrix.ScaleX + matrix.TransX);
        var bottom = Nearest(target.Bottom * matrix.ScaleY + matrix.TransY);
        return new(left, top, MathF.Max(right, left + 1), MathF.Max(bottom, top + 1));

        // Slightly more than a half, so that rounding errors don't send equal edges to different pixels.
        static float Nearest(float value) => MathF.Floor(value + 0.502f);
    }

    private void DrawSharp(SKCanvas canvas, VectorTexture texture, SKMatrix matrix, SKRect place, Ink ink)
    {
        var size = new Vector2(place.Width, place.Height);
        if (Rasters.Find(texture, size, size, Fit.Exact) is not { } image)
            return;
        canvas.ResetMatrix();
        canvas.DrawImage(image, place, image.Width == (int)place.Width ? SKSamplingOptions.Default : Smooth, PaintFor(ink));
        canvas.SetMatrix(matrix);
    }

    private void DrawSlicedSharp(SKCanvas canvas, VectorTexture texture, Slices slices, SKMatrix matrix, SKRect target, Ink ink)
    {
        var place = WholePixels(matrix, target);
        var size = new Vector2(texture.Width * matrix.ScaleX, texture.Height * matrix.ScaleY);
        if (MathF.Abs(target.Height - texture.Height) < 0.01f)
            size.Y = place.Height;
        if (Rasters.Find(texture, size, size, Fit.Exact) is not { } image)
            return;
        if (MathF.Abs(image.Width - size.X) > 1)
        {
            // The cache has only a temporary image of another size yet, whose strips would have the wrong width.
            IsAtRest = false;
            DrawSliced(canvas, texture, slices, target, ink);
            return;
        }

        canvas.ResetMatrix();
        DrawStretched(canvas, image, MiddleOf(image, texture, slices), place, SKSamplingOptions.Default, PaintFor(ink));
        canvas.SetMatrix(matrix);
    }

    private Fit FitOf(SKMatrix matrix)
    {
        if (!IsAtRest)
            return Fit.Moving;
        var isUpright = matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 };
        return isUpright && matrix == GraphicMatrix ? Fit.Exact : Fit.Stepped;
    }

    /// <summary>The cached pixels of a texture for the given size and matrix.</summary>
    public SKImage? Find(Texture texture, Vector2 size, SKMatrix matrix) => Find(texture, size, matrix, FitOf(matrix));

    private SKImage? Find(Texture texture, Vector2 size, SKMatrix matrix, Fit fit)
    {
        if (texture is PixelTexture pixels)
            return pixels.Image;
        var across = MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY);
        var down = MathF.Sqrt(matrix.ScaleY * matrix.ScaleY + matrix.SkewX * matrix.SkewX);
        if (across * down <= 0)
            return null;
        return Rasters.Find((VectorTexture)texture, size * new Vector2(across, down), size * CalmScale, fit);
    }

    private SKPaint? PaintFor(Ink ink, bool isTurned = false)
    {
        if (ink is { Tint: { R: 1, G: 1, B: 1, A: 1 }, Filter: null } && !isTurned)
            return null;
        paint.ColorF = new(1, 1, 1, ink.Tint.A);
        paint.ColorFilter = ink.Filter ?? TintFilter(ink.Tint.WithAlpha(1));
        paint.IsAntialias = isTurned;
        return paint;
    }

    private SKColorFilter? TintFilter(Color tint) => tint == Color.White ? null : FilterOf(tint, SKBlendMode.Modulate);

    private SKColorFilter FilterOf(Color color, SKBlendMode mode)
    {
        if (filters.TryGetValue((color, mode), out var filter))
            return filter;

        // A colour animation creates many filters that aren't used again.
        if (filters.Count > MostFilters)
        {
            foreach (var old in filters.Values)
                old.Dispose();
            filters.Clear();
        }

        return filters[(color, mode)] = SKColorFilter.CreateBlendMode((SKColor)color.ToSkia(), mode);
    }
}
