using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Figures;

/// <summary>One part of a figure, read when it is first seen.</summary>
/// <param name="read">Its picture, with free room round it.</param>
/// <param name="joint">The point that lies on the bone, from the upper left corner.</param>
internal sealed class FigurePicture(Func<Sprite?> read, Vector2 joint)
{
    /// <summary>
    /// Free room round a part, whose edges then need no smoothing when it turns. <see cref="FigureSheet"/> needs a pixel of it, also
    /// in the smallest window.
    /// </summary>
    public const float Margin = 5;

    private readonly Lazy<Sprite?> sprite = new(read);

    /// <param name="path">The file without its ending.</param>
    /// <param name="tone">What the file's name has besides in the figure's own colours, if there is such a one.</param>
    /// <param name="joint">The point that lies on the bone, from the upper left corner.</param>
    public FigurePicture(string path, string tone, Vector2 joint)
        : this(() => Read(File.Exists(path + tone + PictureFile.Ending) ? path + tone : path), joint)
    {
    }

    /// <summary>Any picture of the game, held by its middle.</summary>
    public FigurePicture(PictureTexture thing)
        : this(() => new(thing.WithMargin(Margin)), new(thing.Width / 2, thing.Height / 2))
    {
    }

    /// <summary>Where it lies, seen from its bone.</summary>
    public SKRect Area => sprite.Value is { } picture
        ? SKRect.Create(-joint.X - Margin, -joint.Y - Margin, picture.Size.X, picture.Size.Y)
        : SKRect.Empty;

    /// <summary>The canvas must have been brought to the bone.</summary>
    public void Draw(in DrawContext context, Color tint)
    {
        if (sprite.Value is { } picture)
            context.Draw(picture, Area, tint);
    }

    /// <summary>Its pixels in the size in which they are wanted there, and the way from them to the screen.</summary>
    /// <param name="bone">From the bone to the screen.</param>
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
