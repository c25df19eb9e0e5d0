/*
 * Lays out a row in two passes, measuring and arranging, which divide the width by the same steps.
 * ShareWidth measures the children without flex, has Narrow squeeze them if they take too much,
 * and leaves the remaining room to Slot.Share for the flexible ones. The slots carry the working
 * values between these methods, and arranging turns each Length into a final rectangle.
 */
using System.Numerics;

namespace Tovlin.Engine.Placing;

/// <summary>
/// Places children side by side, each as wide as its content. If the row is too narrow, the widest texts wrap first. Children with a
/// <see cref="LayoutItem.FlexWidth"/> share the width that the others leave.
/// </summary>
public sealed class RowLayout : LayoutGroup
{
    public RowLayout() => AlignY = Alignment.Center;

    private protected override Vector2 MeasureInside(Span<Slot> slots, float width)
    {
        var gaps = Gaps(slots);
        var wanted = gaps;
        foreach (ref var slot in slots)
        {
            slot.Length = Sizes.Of(slot.Child, width - gaps).X;
            wanted += slot.Length;
        }

        // Infinite room can't be divided by weights, so without a limit the children keep their
        // measured lengths.
        if (!float.IsInfinity(width))
            ShareWidth(slots, width - gaps);
        var (used, height) = (gaps, 0f);
        foreach (ref var slot in slots)
        {
            used += slot.Length;
            height = MathF.Max(height, Sizes.Of(slot.Child, slot.Length).Y);
        }

        // Asks for no more than the content wants, but for more than the given width if the
        // children can't shrink to it: at width 300, wanted 500 and used 350 give 350.
        return new(MathF.Min(wanted, MathF.Max(used, width)), height);
    }

    private protected override void ArrangeInside(Span<Slot> slots, Vector2 size)
    {
        var gaps = Gaps(slots);
        ShareWidth(slots, size.X - gaps);
        var used = gaps;
        foreach (ref var slot in slots)
            used += slot.Length;

        var x = Before(AlignX, size.X - used);
        foreach (ref var slot in slots)
        {
            var align = slot.Item?.AlignY ?? AlignY;
            slot.Width = slot.Length;
            // The height is measured at the final width, because text that wraps gets taller.
            slot.Height = align == Alignment.Stretch && slot.Item?.PreferredHeight is null
                ? Sizes.ClampHeight(slot.Item, size.Y)
                : Sizes.Of(slot.Child, slot.Width).Y;
            slot.X = x;
            slot.Y = Before(align, size.Y - slot.Height);
            x += slot.Width + Gap;
        }
    }

    private void ShareWidth(Span<Slot> slots, float room)
    {
        room = MathF.Max(room, 0);
        var (taken, least) = (0f, 0f);
        foreach (ref var slot in slots)
        {
            slot.Flex = FlexOf(slot);
            slot.IsSettled = slot.Flex <= 0;
            if (slot.IsSettled)
            {
                slot.Length = Sizes.Of(slot.Child, room).X;
                taken += slot.Length;
                continue;
            }

            (slot.Least, slot.Most) = (slot.Item?.MinWidth ?? 0, slot.Item?.MaxWidth ?? float.PositiveInfinity);
            least += slot.Least;
        }

        // The minimum widths of the flexible children are set aside first. With room 300, least
        // 100 and taken 260, the others are narrowed to 200.
        if (taken > room - least)
            taken = Narrow(slots, MathF.Max(room - least, 0));
        Slot.Share(slots, room - taken);
    }

    private float FlexOf(in Slot slot)
    {
        if (slot.Item is { FlexWidth: > 0 } item)
            return item.FlexWidth;
        return AlignX == Alignment.Stretch && slot.Item?.PreferredWidth is null ? 1 : 0;
    }

    /// <summary>
    /// Fits the children without flex into the given width. The widest are narrowed to one common width; children that can't wrap keep
    /// their own.
    /// </summary>
    private static float Narrow(Span<Slot> slots, float room)
    {
        var (unsettled, roomLeft) = (0, room);
        foreach (ref var slot in slots)
        {
            slot.IsSettled = false;
            unsettled += slot.Flex > 0 ? 0 : 1;
        }

        while (unsettled > 0)
        {
            // With room 300 and widths 50, 200 and 400, the common width is 100 and the 50
            // settles. The next one is 250 / 2 = 125, which the other two get if they can wrap.
            var commonWidth = MathF.Max(roomLeft / unsettled, 0);
            // Rigid children settle first: they take more than the common width and so lower it
            // for the rest, and a child that fits now may not fit then.
            var settled = Settle(slots, commonWidth, true, ref roomLeft);
            if (settled == 0)
                settled = Settle(slots, commonWidth, false, ref roomLeft);
            if (settled == 0)
                return room - roomLeft + ShareEvenly(slots, commonWidth);
            unsettled -= settled;
        }

        return room - roomLeft;
    }

    /// <summary>Settles the children that are too wide and can't wrap (rigid), or those that are narrow enough.</summary>
    private static int Settle(Span<Slot> slots, float commonWidth, bool isRigid, ref float roomLeft)
    {
        var count = 0;
        foreach (ref var slot in slots)
        {
            if (slot.IsSettled || slot.Flex > 0 || slot.Length > commonWidth != isRigid)
                continue;
            var width = isRigid ? Sizes.Of(slot.Child, commonWidth).X : slot.Length;
            if (isRigid && width <= commonWidth)
                continue;
            slot.Length = width;
            slot.IsSettled = true;
            roomLeft -= width;
            count++;
        }

        return count;
    }

    /// <summary>
    /// Reached when all children left are too wide but can wrap. The caller adds the returned sum,
    /// as roomLeft isn't reduced here.
    /// </summary>
    private static float ShareEvenly(Span<Slot> slots, float commonWidth)
    {
        var taken = 0f;
        foreach (ref var slot in slots)
        {
            if (slot.IsSettled || slot.Flex > 0)
                continue;
            slot.Length = commonWidth;
            slot.IsSettled = true;
            taken += commonWidth;
        }

        return taken;
    }
}
