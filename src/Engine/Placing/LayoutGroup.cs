using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>Where a child lies in the space that it has: start is left or top, end is right or bottom.</summary>
public enum Alignment
{
    Start,
    Center,
    End,

    /// <summary>Fills the space. A child with a width or height of its own lies in the middle instead.</summary>
    Stretch,
}

/// <summary>
/// Places the active children of its object, in their order. A child is put in its place when it is new or switched on, and whenever that
/// place changes. Otherwise its position, scale and rotation are free for animation. If the place changes during a tween of the position,
/// the tween is shifted along; a tween that brings in a new child ends in the child's place.
/// </summary>
public abstract class LayoutGroup : Component, IMeasured, IArranged
{
    // The sizes measured last. Nested layouts ask for the same few widths again and again.
    private readonly (float MaxWidth, Vector2 Size)[] measures = new (float, Vector2)[8];
    private int measureCount;
    private Slot[] slots = [];
    private int count;

    public Insets Padding { get; set => Set(ref field, value); }

    /// <summary>The space between two children.</summary>
    public float Gap { get; set => Set(ref field, value); }

    public Alignment AlignX { get; set => Set(ref field, value); }

    public Alignment AlignY { get; set => Set(ref field, value); }

    private Span<Slot> Slots => slots.AsSpan(0, count);

    public Vector2 Measure(float maxWidth)
    {
        for (var i = Math.Min(measureCount, measures.Length) - 1; i >= 0; i--)
        {
            if (measures[i].MaxWidth == maxWidth)
                return measures[i].Size;
        }

        FindSlots();
        var size = MeasureInside(Slots, MathF.Max(maxWidth - Padding.Horizontal, 0))
            + new Vector2(Padding.Horizontal, Padding.Vertical);
        FreeSlots();
        measures[measureCount++ % measures.Length] = (maxWidth, size);
        return size;
    }

    void IArranged.OnArrange()
    {
        FindSlots();
        var size = Placement.Size;
        ArrangeInside(Slots, new(MathF.Max(size.X - Padding.Horizontal, 0), MathF.Max(size.Y - Padding.Vertical, 0)));
        foreach (ref var slot in Slots)
            World.Layout.Place(slot.Child, new(Padding.Left + slot.X, Padding.Top + slot.Y), new(slot.Width, slot.Height));
        FreeSlots();
    }

    internal void ForgetMeasures() => measureCount = 0;

    protected internal override void OnActiveChanged(bool active)
    {
        if (!active)
            return;
        foreach (var child in Object.Children)
            child.Placement.ComeIn();
        Object.LayoutChanged();
    }

    /// <summary>Measures all slots together at a width, which may be infinite.</summary>
    private protected abstract Vector2 MeasureInside(Span<Slot> slots, float width);

    /// <summary>Gives every slot its rectangle, measured from the upper left corner with y going down.</summary>
    private protected abstract void ArrangeInside(Span<Slot> slots, Vector2 size);

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Object?.LayoutChanged();
    }

    /// <summary>Returns how much of the free space lies before the content.</summary>
    private protected static float Before(Alignment alignment, float room) => alignment switch
    {
        Alignment.Start => 0,
        Alignment.End => room,
        _ => room / 2,
    };

    private protected float Gaps(Span<Slot> slots) => slots.Length > 1 ? Gap * (slots.Length - 1) : 0;

    private void FindSlots()
    {
        var children = Object.Children;
        if (slots.Length < children.Count)
            slots = new Slot[Math.Max(children.Count, 4)];
        count = 0;
        for (var i = 0; i < children.Count; i++)
        {
            if (!children[i].ActiveSelf)
                continue;
            var item = children[i].Get<LayoutItem>();
            if (item is not { Ignore: true })
                slots[count++] = new() { Child = children[i], Item = item };
        }
    }

    /// <summary>Drops the references to the children, which may be destroyed before the next layout.</summary>
    private void FreeSlots() => Slots.Clear();
}
