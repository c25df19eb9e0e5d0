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

    /// <summary>Around the centre, starting at the top.</summary>
    Clockwise,
    Counterclockwise,
}

/// <summary>Shows a picture. Without one it draws nothing, but still takes pointer hits.</summary>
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

    /// <summary>Keeps the picture's proportions and shows it as large as fits into the rectangle.</summary>
    public bool KeepAspect { get; set => Set(ref field, value); }

    /// <summary>Marks a picture that is opaque and fills its rectangle, so that nothing below it needs to be drawn.</summary>
    public bool IsBackdrop { get; set => Set(ref field, value); }

    /// <summary>
    /// Moves the picture inside its rectangle; 1 is its whole width or height. What leaves on one side comes in on the other.
    /// </summary>
    public Vector2 TextureOffset { get; set => Set(ref field, value); }

    /// <summary>
    /// Corner radii for the rounded effect, in canvas units: lower left, upper left, upper right, lower right. If null, all use the
    /// strength of the material.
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
