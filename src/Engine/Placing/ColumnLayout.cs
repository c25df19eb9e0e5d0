/*
 * Stacks a layout's children in one column, first measuring what they want and later giving each
 * slot its rectangle. LayoutGroup fills the slots and passes in sizes without the padding. Both
 * passes settle a child's width before asking for its height, because wrapped content grows taller
 * as it gets narrower.
 */
using System.Numerics;

namespace Tovlin.Engine.Placing;

/// <summary>
/// Places children below each other, each as wide as the column and as high as its content needs at that width. Children with a
/// <see cref="LayoutItem.FlexHeight"/> share the height that the others leave.
/// </summary>
public sealed class ColumnLayout : LayoutGroup
{
    public ColumnLayout() => AlignX = Alignment.Stretch;

    private protected override Vector2 MeasureInside(Span<Slot> slots, float width)
    {
        var (wanted, height) = (0f, Gaps(slots));
        foreach (ref var slot in slots)
        {
            wanted = MathF.Max(wanted, Sizes.Of(slot.Child, width).X);
            slot.Width = WidthOf(slot, width);
        }

        // A slot width that is still infinite has no limit to wrap at, so that child is measured
        // at the widest child's width.
        foreach (ref var slot in slots)
            height += Sizes.Of(slot.Child, float.IsInfinity(slot.Width) ? wanted : slot.Width).Y;
        return new(wanted, height);
    }

    private protected override void ArrangeInside(Span<Slot> slots, Vector2 size)
    {
        var gaps = Gaps(slots);
        var room = size.Y - gaps;
        foreach (ref var slot in slots)
        {
            slot.Width = WidthOf(slot, size.X);
            slot.Flex = FlexOf(slot);
            slot.IsSettled = slot.Flex <= 0;
            (slot.Least, slot.Most) = (slot.Item?.MinHeight ?? 0, slot.Item?.MaxHeight ?? float.PositiveInfinity);
            // Flexible children count as 0 here, so room ends as what the settled ones leave: a
            // height of 300 with gaps of 20 and settled children of 50 and 80 leaves 150 to share.
            slot.Length = slot.IsSettled ? Sizes.Of(slot.Child, slot.Width).Y : 0;
            room -= slot.Length;
        }

        Slot.Share(slots, room);
        var used = gaps;
        foreach (ref var slot in slots)
            used += slot.Length;

        var y = Before(AlignY, size.Y - used);
        foreach (ref var slot in slots)
        {
            slot.Height = slot.Length;
            slot.X = Before(slot.Item?.AlignX ?? AlignX, size.X - slot.Width);
            slot.Y = y;
            y += slot.Height + Gap;
        }
    }

    private float WidthOf(in Slot slot, float room)
    {
        var align = slot.Item?.AlignX ?? AlignX;
        return align == Alignment.Stretch && slot.Item?.PreferredWidth is null
            ? Sizes.ClampWidth(slot.Item, room)
            : Sizes.Of(slot.Child, room).X;
    }

    private float FlexOf(in Slot slot)
    {
        if (slot.Item is { FlexHeight: > 0 } item)
            return item.FlexHeight;
        // Stretch gives each child without a PreferredHeight an equal share of 1; 0 marks the
        // child as settled.
        return AlignY == Alignment.Stretch && slot.Item?.PreferredHeight is null ? 1 : 0;
    }
}
