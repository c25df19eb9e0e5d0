using System.Numerics;
using SkiaSharp;

namespace Tovlin.Engine.Drawing;

public enum ImageMode
{
    /// <summary>Stretched over the rectangle.</summary>
    Simple,

    /// <summary>Only the middle is stretched, by the slices of the sprite.</summary>
    Sliced,

    /// <summary>Shown in part; see <see cref="Image.FillAmount"/>.</summary>
    Filled,
}

public enum FillDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,

    /// <summary>Round the middle, from the top.</summary>
    Clockwise,
    Counterclockwise,
}

/// <summary>Shows a picture. Without one it draws nothing, and still takes pointer hits.</summary>
public class Image : Graphic
{
    public Sprite? Sprite
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Object?.LayoutChanged();
            Object?.Changed();
        }
    }

    public ImageMode Mode { get; set => Set(ref field, value); }

    public FillDirection FillDirection { get; set => Set(ref field, value); }

    /// <summary>The part that is shown in <see cref="ImageMode.Filled"/>, from 0 to 1.</summary>
    public float FillAmount { get; set => Set(ref field, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>Keeps the picture's own shape, as large as fits into the rectangle.</summary>
    public bool KeepAspect { get; set => Set(ref field, value); }

    /// <summary>The picture has no holes and fills its rectangle, as a backdrop does; what lies below it needn't be drawn.</summary>
    public bool IsBackdrop { get; set => Set(ref field, value); }

    /// <summary>Moves the picture inside its rectangle, in lengths of itself; what leaves on one side comes in on the other.</summary>
    public Vector2 TextureOffset { get; set => Set(ref field, value); }

    /// <summary>
    /// Radii of the corners in canvas units for the rounded effect: lower left, upper left, upper right, lower right.
    /// Null takes the strength of the material for all.
    /// </summary>
    public Vector4? CornerRadii { get; set => Set(ref field, value); }

    public override Vector2 Measure(float maxWidth) => Sprite?.Size ?? Placement.OwnSize;

    protected internal override bool HasPicture => Sprite is not null || Material is not null;

    protected internal override bool DrawsMaterial => true;

    protected internal override float Overhang => 0;

    internal override SKRect SolidPart(Vector2 size) =>
        this is { IsBackdrop: true, Color.A: 1, Material: null, KeepAspect: false } ? SKRect.Create(size.X, size.Y) : SKRect.Empty;

    protected internal override void Draw(in DrawContext context)
    {
        if (Material is { HasProgram: true })
            ImagePainting.DrawShaded(this, context);
        else if (ImagePainting.SpriteOf(this) is { } sprite)
            ImagePainting.Draw(this, sprite, context);
        else if (Material?.Effect.Kind == EffectKind.Rounded)
            ImagePainting.DrawBox(this, context);
    }
}
