using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Figures;

/// <summary>One part of a figure. Its file is read when the part is first needed.</summary>
/// <param name="read">Reads the picture, which must include the margin.</param>
/// <param name="joint">The point that lies on the bone, from the upper left corner.</param>
internal sealed class FigurePicture(Func<Sprite?> read, Vector2 joint)
{
    /// <summary>
    /// Empty space around a part, so that its edges need no anti-aliasing when it is rotated. <see cref="FigureSheet"/> needs at least a
    /// pixel of it, even in the smallest window.
    /// </summary>
    public const float Margin = 5;

    private readonly Lazy<Sprite?> sprite = new(read);

    /// <param name="path">The path of the file without its ending.</param>
    /// <param name="tone">
    /// Added to the file name for the figure's colour variant. If there is no such file, the variant uses the plain one.
    /// </param>
    /// <param name="joint">The point that lies on the bone, from the upper left corner.</param>
    public FigurePicture(string path, string tone, Vector2 joint)
        : this(() => Read(File.Exists(path + tone + PictureFile.Ending) ? path + tone : path), joint)
    {
    }

    /// <summary>Any picture of the game, held at its centre.</summary>
    public FigurePicture(PictureTexture thing)
        : this(() => new(thing.WithMargin(Margin)), new(thing.Width / 2, thing.Height / 2))
    {
    }

    /// <summary>The picture's area, relative to its bone.</summary>
    public SKRect Area => sprite.Value is { } picture
        ? SKRect.Create(-joint.X - Margin, -joint.Y - Margin, picture.Size.X, picture.Size.Y)
        : SKRect.Empty;

    /// <summary>Draws the part. The canvas must already be transformed to the bone.</summary>
    public void Draw(in DrawContext context, Color tint)
    {
        if (sprite.Value is { } picture)
            context.Draw(picture, Area, tint);
    }

    /// <summary>The cached pixels in a suitable size, and the matrix that converts from them to the screen.</summary>
    /// <param name="bone">Converts from the bone to the screen.</param>
    public (SKImage Image, SKMatrix ToScreen)? FindPixels(SKMatrix bone, Painter painter)
    {
        if (sprite.Value is not { } picture || painter.Find(picture.Texture, picture.Size, bone) is not { } image)
            return null;
        var (area, width, height) = (Area, picture.Size.X / image.Width, picture.Size.Y / image.Height);
        return (image, bone.PreConcat(SKMatrix.CreateScaleTranslation(width, height, area.Left, area.Top)));
    }

    private static Sprite? Read(string path)
    {
        try
        {
            return new(new PictureTexture(PictureFile.Read(path + PictureFile.Ending), Margin));
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.Exception(e, $"reading the part {path} of a figure");
            return null;
        }
    }
}
