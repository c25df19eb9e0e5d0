using System.Numerics;
using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>A box that is drawn from a <see cref="PanelLook"/>: a button, card, sheet, well, bar, pill or badge.</summary>
public class Panel : Graphic
{
    /// <summary>
    /// By how many units the solid part is reduced if its edges may be soft. This is at least a pixel, even in the smallest window.
    /// </summary>
    private const float SoftSide = 4;

    private PanelShape? shape;
    private PanelKey? key;
    private bool isChanging;

    public PanelLook? Look { get; set => Set(ref field, value); }

    /// <summary>0 at rest, 1 fully pressed.</summary>
    public float Pressed { get; set => Set(ref field, Math.Clamp(value, 0, 1)); }

    public bool IsDisabled { get; set => Set(ref field, value); }

    protected internal override bool HasPicture => Look is not null;

    protected internal override float Overhang => Look is { Shadow.A: > 0 } look ? look.ShadowBlur + MathF.Abs(look.ShadowDrop) : 0;

    internal override bool IsRough => isChanging;

    internal override SKRect SolidPart(Vector2 size)
    {
        if (key is not { Look: { FaceTop.A: 1, FaceBottom: null or { A: 1 } } look } || Color.A < 1 || Material is not null)
            return SKRect.Empty;
        var side = look.Edge.A < 1 ? look.SideEdge : 0;
        var solid = new SKRect(side, look.Corner + look.TopEdge + look.PressDepth, size.X - side, size.Y - look.Corner - look.Lip);

        // Shadow and edge may end within a pixel, and the face covers only a part of that pixel.
        if (look.Shadow.A > 0 || (look.Edge.A < 1 && look is not { SideEdge: 0, TopEdge: 0, Lip: 0 }))
            solid.Inflate(-SoftSide, -SoftSide);

        // A pill consists only of its corners and has no solid part.
        return solid is { Width: > 0, Height: > 0 } ? solid : SKRect.Empty;
    }

    internal override SKRect? Prepare(Vector2 size)
    {
        var look = IsDisabled ? Look?.Disabled ?? Look?.Paled() : Look;
        var now = look is null || size.X <= 0 || size.Y <= 0 ? null : PanelKey.For(look, size, Pressed);
        isChanging = key is not null && key != now;
        if (isChanging)
            shape = null;
        key = now;
        return base.Prepare(size);
    }

    protected internal override void Draw(in DrawContext context)
    {
        if (key is null)
            return;
        var ink = new Ink(Color.WithAlpha(Color.A * context.Alpha));

        // A panel that changes its shape in each frame isn't worth caching.
        if (isChanging)
        {
            context.Painter.DrawLive(context.Canvas, key with { Width = context.Size.X }, ink);
            return;
        }

        shape ??= context.Painter.ShapeOf(key);
        var place = context.Whole;
        place.Inflate(shape.Margin, shape.Margin);
        context.Painter.DrawSliced(context.Canvas, shape, shape.Slices, place, ink);
    }
}
