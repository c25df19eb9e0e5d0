using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Drawing;

/// <summary>A component that can be seen, hit by a pointer, or both.</summary>
public abstract class Graphic : Component, IMeasured
{
    /// <summary>
    /// How the window last drew this graphic: its appearance, its bounds in pixels, its place in the drawing order, and the number of the
    /// survey.
    /// </summary>
    internal (Sight Sight, SKRect Bounds, int Order, int Round) Shown = (default, default, 0, -1);

    /// <summary>Tint and opacity.</summary>
    public Color Color { get; set => Set(ref field, value); } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    public Material? Material { get; set => Set(ref field, value); }

    /// <summary>Shader values for this graphic alone. They take precedence over those of its material.</summary>
    public ValueSheet? OwnValues { get; set => Set(ref field, value); }

    /// <summary>Whether the graphic takes pointer hits over its rectangle. Off for decoration, so that it never covers a button.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>Whether masks above cut this graphic. If false, it is also drawn after everything inside those masks.</summary>
    public bool Maskable { get; set => Set(ref field, value); } = true;

    /// <summary>If false, the graphic draws nothing and takes no pointer hits.</summary>
    public bool IsVisible { get; set => Set(ref field, value); } = true;

    public virtual Vector2 Measure(float maxWidth) => Placement.OwnSize;

    /// <summary>Whether a point, relative to the pivot, hits this graphic.</summary>
    public virtual bool Hits(Vector2 local) => Placement.Rect.Contains(local);

    /// <summary>Whether there is anything to draw. False for an empty image, or for an area that only takes taps.</summary>
    protected internal virtual bool HasPicture => true;

    /// <summary>
    /// How far the graphic may paint beyond its rectangle, in its own units. It isn't drawn if it is further than that off the screen.
    /// Infinite if it may paint anywhere.
    /// </summary>
    protected internal virtual float Overhang => 60;

    /// <summary>
    /// Whether the graphic applies its material itself. Otherwise the renderer applies the effect to everything that the graphic draws.
    /// </summary>
    protected internal virtual bool DrawsMaterial => false;

    /// <summary>The part of the graphic that is fully opaque, in the units of the <see cref="DrawContext"/>.</summary>
    internal virtual SKRect SolidPart(Vector2 size) => SKRect.Empty;

    /// <summary>Whether the graphic was drawn in a quick, less exact way, and needs another drawing in the next frame.</summary>
    internal virtual bool IsRough => false;

    /// <summary>
    /// The area that differs from the drawing before, as <see cref="Prepare"/> found it, in the graphic's units; null for everything.
    /// </summary>
    internal virtual SKRect? ChangedPart => null;

    /// <summary>Whether an error while drawing this graphic has been logged already.</summary>
    internal bool HasFailed { get; set; }

    /// <summary>
    /// Fixes what <see cref="Draw"/> shows until the object changes again. The window may draw the graphic in several parts, and they must
    /// fit together.
    /// </summary>
    /// <returns>The area that it paints on, in the units of the <see cref="DrawContext"/>; null for anywhere.</returns>
    internal virtual SKRect? Prepare(Vector2 size) =>
        float.IsInfinity(Overhang) ? null : new SKRect(-Overhang, -Overhang, size.X + Overhang, size.Y + Overhang);

    protected internal abstract void Draw(in DrawContext context);

    /// <summary>Sets a visible property, and requests a new drawing if its value has changed.</summary>
    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Object?.Changed();
    }
}

/// <summary>Controls the opacity and the pointer input of everything below an object.</summary>
public sealed class Group : Component
{
    private float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value)
                return;
            alpha = value;
            Object.Changed();
        }
    }

    /// <summary>If false, everything below is drawn without regard to <see cref="Alpha"/>.</summary>
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            Object.Changed();
        }
    } = true;

    /// <summary>If false, nothing below reacts to clicks; buttons keep their appearance.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>If false, pointers pass through everything below.</summary>
    public bool BlocksPointer { get; set; } = true;
}

/// <summary>Limits the children to this object's rectangle, with rounded corners: outside they are neither drawn nor hit.</summary>
public sealed class Mask : Component
{
    private bool enabled = true;

    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            Object.Changed();
        }
    }

    public float CornerRadius { get; set; }
}
