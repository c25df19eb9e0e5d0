/*
 * Paints an Image onto the canvas in one of three ways, which Image.Draw chooses: by the
 * material's shader program, as a picture, or as a plain rounded box when there is no picture to
 * show. For a picture, SpriteOf supplies the sprite, and Draw then fits it, blurs it if asked,
 * narrows the canvas clip, and hands the pixels to the Painter as tiles, slices or one piece. The
 * class keeps no state; the clips live on the canvas until Draw restores it. Y grows downwards
 * here, so the bottom of a rectangle has the larger value.
 */
using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Drawing.Shaders;

namespace Tovlin.Engine.Drawing;

/// <summary>Draws an <see cref="Image"/> in its modes and effects.</summary>
internal static class ImagePainting
{
    /// <summary>The picture to show: the image's own, or the global texture that its effect asks for.</summary>
    public static Sprite? SpriteOf(Image image)
    {
        // A named global texture wins over the image's own sprite even if it can't be found; the
        // result is then null, not the own sprite.
        if (image.Material?.Effect.GlobalTexture is not { Length: > 0 } name)
            return image.Sprite;
        var texture = image.World.Materials.GetTexture(ValueNames.IdOf(name));
        return texture is null or PixelTexture { Image: null } ? null : new(texture);
    }

    public static void Draw(Image image, Sprite sprite, in DrawContext context)
    {
        // A copy of the screen always fills the rectangle, because the texture may have other proportions than the screen.
        var target = image.KeepAspect && sprite == image.Sprite ? Fitted(sprite.Size, context.Size) : context.Whole;
        // Also keeps the divisions by the target's width and by the tile size below away from
        // zero.
        if (target.Width <= 0 || target.Height <= 0)
            return;
        var (painter, canvas) = (context.Painter, context.Canvas);
        var ink = painter.InkOf(image.Color.WithAlpha(image.Color.A * context.Alpha), image.Material);
        // Strength is in canvas units, but Blurred expects units of the picture. With strength 12,
        // a picture 200 wide shown 100 wide gets a radius of 24.
        if (image.Material is { Effect.Kind: EffectKind.Blur } material)
            sprite = painter.Blurred(sprite, material.Strength * sprite.Size.X / target.Width);

        // Each clip helper below leaves one save open, so the depth is noted first and restored at
        // the end, whichever of them ran.
        var depth = canvas.SaveCount;
        if (image.Material is { Effect.Kind: EffectKind.Rounded })
            ClipRounded(canvas, BoxOf(image, target));
        if (image.Mode == ImageMode.Filled && image.FillAmount < 1)
            ClipFilled(canvas, target, image.FillDirection, image.FillAmount);

        var (offset, scale) = TilingOf(image);
        // Tiling comes first: an image with an offset is repeated as a whole, and its slices are
        // ignored.
        if (offset != Vector2.Zero || scale != Vector2.One)
            DrawTiled(painter, canvas, sprite, target, offset, scale, ink);
        else if (image.Mode == ImageMode.Sliced && !sprite.Slices.IsEmpty)
            painter.DrawSliced(canvas, sprite.Texture, sprite.Slices, target, ink);
        else
            painter.Draw(canvas, sprite, target, ink);
        canvas.RestoreToCount(depth);
    }

    /// <summary>Fills the whole rectangle with the shader of the material.</summary>
    public static void DrawShaded(Image image, in DrawContext context)
    {
        var sprite = SpriteOf(image);
        // A null sprite is passed on to the shader only if the effect names no global texture.
        if (sprite is null && image.Material!.Effect.GlobalTexture.Length > 0)
            return;
        var tint = image.Color.WithAlpha(image.Color.A * context.Alpha);
        new ShaderInputs(image.Material!, context.Size * context.PixelScale, sprite) { Own = image.OwnValues, Tint = tint }
            .Fill(context.Canvas, context.Whole);
    }

    /// <summary>Draws a plain box in the image's own colour.</summary>
    public static void DrawBox(Image image, in DrawContext context)
    {
        // Without corner radii of its own the image must have a material, because BoxOf then reads
        // its strength.
        using var paint = new SKPaint { IsAntialias = true, ColorF = image.Color.WithAlpha(image.Color.A * context.Alpha).ToSkia() };
        using var box = BoxOf(image, context.Whole);
        context.Canvas.DrawRoundRect(box, paint);
    }

    private static SKRect Fitted(Vector2 picture, Vector2 room)
    {
        // The smaller ratio makes both sides fit: a picture of 200 by 100 in a room of 100 by 100
        // becomes 100 by 50, placed 25 from the top.
        var size = picture * MathF.Min(room.X / picture.X, room.Y / picture.Y);
        var corner = (room - size) / 2;
        return SKRect.Create(corner.X, corner.Y, size.X, size.Y);
    }

    private static (Vector2 Offset, Vector2 Scale) TilingOf(Image image) =>
        image.Material is { Effect.Kind: EffectKind.Scroll } material
            ? (image.TextureOffset + material.OffsetOf(Material.MainTexture), material.ScaleOf(Material.MainTexture))
            : (image.TextureOffset, Vector2.One);

    /// <summary>
    /// Repeats the picture over the target. The offset is a fraction of the picture's size: the lower left corner of the target shows that
    /// point of the picture.
    /// </summary>
    private static void DrawTiled(Painter painter, SKCanvas canvas, Sprite sprite, SKRect target, Vector2 offset, Vector2 scale, Ink ink)
    {
        // A scale of 2 halves the tile. The sign is dropped, and the limits prevent a division by
        // zero and more than about 65 tiles per axis.
        var tile = new Vector2(target.Width, target.Height) / Vector2.Clamp(Vector2.Abs(scale), new(0.01f), new(64));
        // Only the fraction counts, so -0.25 acts like 0.75. The first tile starts at or beyond
        // the lower left corner, and the clip cuts off what sticks out.
        var left = target.Left - Part(offset.X) * tile.X;
        var bottom = target.Bottom + Part(offset.Y) * tile.Y;
        var depth = canvas.Save();
        canvas.ClipRect(target);
        // The tolerance of 0.01 stops rounding errors from adding a row that is practically
        // invisible.
        for (var y = bottom; y > target.Top + 0.01f; y -= tile.Y)
        {
            for (var x = left; x < target.Right - 0.01f; x += tile.X)
                painter.Draw(canvas, sprite, new(x, y - tile.Y, x + tile.X, y), ink);
        }

        canvas.RestoreToCount(depth);

        static float Part(float value) => value - MathF.Floor(value);
    }

    private static SKRoundRect BoxOf(Image image, SKRect target)
    {
        var radii = image.CornerRadii ?? new(image.Material!.Strength);
        var box = new SKRoundRect();
        // Skia wants the corners clockwise from the upper left, while CornerRadii starts at the
        // lower left, so X comes last.
        box.SetRectRadii(target, [Both(radii.Y), Both(radii.Z), Both(radii.W), Both(radii.X)]);
        return box;

        static SKPoint Both(float radius) => new(radius, radius);
    }

    /// <summary>
    /// Takes ownership of the box and disposes it; the caller must undo the save.
    /// </summary>
    private static void ClipRounded(SKCanvas canvas, SKRoundRect box)
    {
        canvas.Save();
        canvas.ClipRoundRect(box, antialias: true);
        box.Dispose();
    }

    private static void ClipFilled(SKCanvas canvas, SKRect target, FillDirection direction, float amount)
    {
        canvas.Save();
        if (direction is FillDirection.Clockwise or FillDirection.Counterclockwise)
        {
            // The sector is larger than the rectangle, so that it covers the corners, too.
            var reach = target.Width + target.Height;
            var pie = SKRect.Create(target.MidX - reach, target.MidY - reach, 2 * reach, 2 * reach);
            var turn = direction == FillDirection.Clockwise ? 360 * amount : -360 * amount;
            using var builder = new SKPathBuilder();
            builder.MoveTo(target.MidX, target.MidY);
            // Angles start at the right and grow clockwise, so -90 is the top. An amount of 0.25
            // clockwise shows the upper right quarter.
            builder.ArcTo(pie, -90, turn, false);
            builder.Close();
            using var path = builder.Detach();
            canvas.ClipPath(path, antialias: true);
            return;
        }

        // Only the clip shrinks, so the picture is cut, not squeezed: 0.25 from left to right
        // shows the first 50 of 200 units.
        var shown = direction switch
        {
            FillDirection.LeftToRight => target with { Right = target.Left + target.Width * amount },
            FillDirection.RightToLeft => target with { Left = target.Right - target.Width * amount },
            FillDirection.BottomToTop => target with { Top = target.Bottom - target.Height * amount },
            _ => target with { Bottom = target.Top + target.Height * amount },
        };
        canvas.ClipRect(shown, antialias: true);
    }
}
