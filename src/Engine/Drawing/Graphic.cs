using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Drawing;

/// <summary>A component that can be seen, hit by a pointer, or both.</summary>
public abstract class Graphic : Component, IMeasured
{
    /// <summary>How, where and as which one it was drawn in the window, and in which round of surveys.</summary>
    internal (Sight Sight, SKRect Bounds, int Order, int Round) Shown = (default, default, 0, -1);

    /// <summary>Tint and opacity.</summary>
    public Color Color { get; set => Set(ref field, value); } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    public Material? Material { get; set => Set(ref field, value); }

    /// <summary>Values for the shader that count for this graphic alone, before those of its material.</summary>
    public ValueSheet? OwnValues { get; set => Set(ref field, value); }

    /// <summary>Takes pointer hits over its rectangle. Off for decoration, so that it never covers a button.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>False is not cut by the masks above it, and is drawn after what they hold.</summary>
    public bool Maskable { get; set => Set(ref field, value); } = true;

    /// <summary>False draws nothing and catches nothing.</summary>
    public bool IsVisible { get; set => Set(ref field, value); } = true;

    public virtual Vector2 Measure(float maxWidth) => Placement.OwnSize;

    /// <summary>Whether a point, seen from the pivot, hits this graphic.</summary>
    public virtual bool Hits(Vector2 local) => Placement.Rect.Contains(local);

    /// <summary>False while there is nothing to draw: an empty image, or a place that only takes taps.</summary>
    protected internal virtual bool HasPicture => true;

    /// <summary>
    /// How far it may paint beyond its rectangle, in its own units. What lies off the screen by more than that isn't drawn;
    /// infinite for things that may be anywhere.
    /// </summary>
    protected internal virtual float Overhang => 60;

    /// <summary>It applies its material itself; otherwise the renderer puts the effect over whatever it draws.</summary>
    protected internal virtual bool DrawsMaterial => false;

    /// <summary>A part of it, in the units of the <see cref="DrawContext"/>, through which nothing shows.</summary>
    internal virtual SKRect SolidPart(Vector2 size) => SKRect.Empty;

    /// <summary>It is drawn in a quick way at the moment, and wants a proper drawing in the next frame.</summary>
    internal virtual bool IsRough => false;

    /// <summary>What <see cref="Prepare"/> found to differ from the time before, in its units; null for everything.</summary>
    internal virtual SKRect? ChangedPart => null;

    /// <summary>Its drawing has failed before, and that was told.</summary>
    internal bool HasFailed { get; set; }

    /// <summary>
    /// Settles what <see cref="Draw"/> shows until the object changes again: the window may draw a part of it many times, and the
    /// parts must fit together.
    /// </summary>
    /// <returns>What it paints on, in the units of the <see cref="DrawContext"/>; null for anywhere.</returns>
    internal virtual SKRect? Prepare(Vector2 size) =>
        float.IsInfinity(Overhang) ? null : new SKRect(-Overhang, -Overhang, size.X + Overhang, size.Y + Overhang);

    protected internal abstract void Draw(in DrawContext context);

    /// <summary>Keeps a value that can be seen; another one asks for a new drawing.</summary>
    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Object?.Changed();
    }
}

/// <summary>Opacity and touch for everything below an object.</summary>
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

    /// <summary>False: what lies below is drawn as it is, whatever <see cref="Alpha"/> says.</summary>
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            Object.Changed();
        }
    } = true;

    /// <summary>False: nothing below answers a click; buttons look as they did.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>False: pointers pass through everything below.</summary>
    public bool BlocksPointer { get; set; } = true;
}

/// <summary>Children are drawn and hit only inside this object's rectangle, with its corners rounded.</summary>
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
