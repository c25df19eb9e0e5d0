using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Input;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Immediate.Nodes;

/// <summary>Identifies a control from pass to pass: by its window, its kind, and its number among the controls of that kind.</summary>
internal readonly record struct GuiId(object? Owner, Type Kind, int Number);

/// <summary>
/// The possible widths of a control. A row gives each control the wished width first, then distributes the remaining space or reduces the
/// widths.
/// </summary>
internal readonly record struct GuiWidths(float Least, float Wished, float Most)
{
    public GuiWidths(float only)
        : this(only, only, only)
    {
    }

    public GuiWidths Within(float limit) => new(Math.Min(Least, limit), Math.Min(Wished, limit), Math.Min(Most, limit));
}

/// <summary>
/// A control or group, created by one call in a pass. When it handles the pointer, it returns the new value for its caller, or null if
/// nothing changes.
/// </summary>
internal abstract class GuiNode(Gui gui)
{
    private GuiWidths? widths;

    public GuiId Id { get; set; }

    public GuiGroup? Parent { get; set; }

    public Rect Rect { get; private set; }

    public GuiWidths Widths => widths ??= Measure();

    public virtual Insets Margin => new(4);

    public virtual string? ToolTip => null;

    public virtual PointerShape Shape => PointerShape.Arrow;

    protected Gui Gui { get; } = gui;

    protected Color Tint { get; } = gui.Tint;

    protected bool IsHovered => Gui.Hovered == this && (Gui.Pressed ?? Id) == Id;

    protected bool IsPressed => Gui.Pressed == Id;

    private Color BackgroundColor { get; } = gui.BackgroundColor;

    public abstract float HeightAt(float width);

    public abstract void Paint(GuiMarks marks);

    public virtual void Place(Rect place) => Rect = place;

    /// <summary>The innermost control or group at a point.</summary>
    public virtual GuiNode? At(Vector2 point) => Rect.Contains(point) ? this : null;

    public virtual IEnumerable<GuiNode> WithAllBelow() => [this];

    public virtual bool TakesPress(Vector2 point) => false;

    /// <summary>Called when a press begins. The result is passed to <see cref="Drag"/> with each movement.</summary>
    public virtual Vector2 Grab(Vector2 point) => point - Rect.Min;

    public virtual object? Drag(Vector2 point, Vector2 grab) => null;

    public virtual object? Click() => null;

    /// <summary>Handles a turn of the wheel. Returns false to leave it to the group around this control.</summary>
    public virtual bool Scroll(float distance) => false;

    public T? Nearest<T>()
        where T : GuiNode => this as T ?? Parent?.Nearest<T>();

    public Vector2 FromScreen(Vector2 point) => point / Nearest<GuiLayer>()!.Scale;

    public Vector2 ToScreen(Vector2 point) => point * Nearest<GuiLayer>()!.Scale;

    protected static Rect Inside(Rect place, Insets by) =>
        new(place.X + by.Left, place.Y + by.Top, place.Width - by.Horizontal, place.Height - by.Vertical);

    protected static Rect Around(Vector2 middle, Vector2 size) => Rect.FromCorners(middle - size / 2, middle + size / 2);

    protected abstract GuiWidths Measure();

    /// <summary>
    /// The colour of a body, tinted with the background colour. Multiplying alone would hardly show on a dark body, so some of the hue is
    /// added.
    /// </summary>
    protected Color Dyed(Color body)
    {
        var dye = BackgroundColor;
        var grey = Math.Min(dye.R, Math.Min(dye.G, dye.B));
        var hue = new Vector4(dye.R - grey, dye.G - grey, dye.B - grey, 0) * 0.4f;
        return Color.FromVector(Vector4.Clamp((body * dye).AsVector + hue, Vector4.Zero, Vector4.One)) * Tint;
    }
}
