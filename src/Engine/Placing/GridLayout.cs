/*
 * Splits the children into lines of equally wide cells, both to measure the grid and to place it.
 * ColumnsIn and CellWidth derive the columns from the width, LineHeight then measures each line at
 * that cell width, and PlaceLine sets the rectangles within the line. Vertical alignment comes
 * last, once the height of all lines is known.
 */
using System.Numerics;

namespace Tovlin.Engine.Placing;

/// <summary>Places children in equal cells, line by line from the upper left. Each line is aligned separately.</summary>
public sealed class GridLayout : LayoutGroup
{
    /// <summary>
    /// The size of a cell. A width of 0 divides the whole width by the columns; a height of 0 makes each line as high as its highest child.
    /// </summary>
    public Vector2 CellSize { get; set => Set(ref field, value); } = new(100, 100);

    /// <summary>The number of columns; 0 takes as many as fit.</summary>
    public int Columns { get; set => Set(ref field, value); }

    /// <summary>The space between two lines; null takes <see cref="LayoutGroup.Gap"/>.</summary>
    public float? LineGap { get; set => Set(ref field, value); }

    private protected override Vector2 MeasureInside(Span<Slot> slots, float width)
    {
        // Capped at the number of children, so that a grid with few of them doesn't ask for the
        // width of empty columns. It is 0 only without children, and then the loop below doesn't
        // run.
        var columns = Math.Min(ColumnsIn(width, slots.Length), slots.Length);
        var cell = CellWidth(slots, width);
        var height = 0f;
        for (var start = 0; start < slots.Length; start += columns)
            height += (start > 0 ? LineGap ?? Gap : 0) + LineHeight(Line(slots, start, columns), cell);
        return new(columns * (cell + Gap) - (columns > 0 ? Gap : 0), height);
    }

    private protected override void ArrangeInside(Span<Slot> slots, Vector2 size)
    {
        var columns = ColumnsIn(size.X, slots.Length);
        var cell = CellWidth(slots, size.X);
        var y = 0f;
        for (var start = 0; start < slots.Length; start += columns)
        {
            var line = Line(slots, start, columns);
            var height = LineHeight(line, cell);
            PlaceLine(line, new(cell, height), size.X, y);
            y += height + (LineGap ?? Gap);
        }

        // The loop leaves one line gap too many in y, which is taken off here; without children
        // the result would otherwise fall below 0.
        var before = Before(AlignY, size.Y - MathF.Max(y - (LineGap ?? Gap), 0));
        foreach (ref var slot in slots)
            slot.Y += before;
    }

    private static Span<Slot> Line(Span<Slot> slots, int start, int columns) =>
        slots.Slice(start, Math.Min(columns, slots.Length - start));

    private void PlaceLine(Span<Slot> line, Vector2 cell, float room, float y)
    {
        // Counts the cells of this line alone, so a short last line is aligned by itself: two
        // cells of 100 with a gap of 10 leave 110 of a room of 320, and Center starts them at 55.
        var x = Before(AlignX, room - line.Length * (cell.X + Gap) + Gap);
        foreach (ref var slot in line)
        {
            // A child without an alignment of its own fills its cell; the grid's AlignX and AlignY
            // move whole lines.
            var (alignX, alignY) = (slot.Item?.AlignX ?? Alignment.Stretch, slot.Item?.AlignY ?? Alignment.Stretch);
            slot.Width = alignX == Alignment.Stretch ? cell.X : MathF.Min(Sizes.Of(slot.Child, cell.X).X, cell.X);
            slot.Height = alignY == Alignment.Stretch ? cell.Y : MathF.Min(Sizes.Of(slot.Child, slot.Width).Y, cell.Y);
            slot.X = x + Before(alignX, cell.X - slot.Width);
            slot.Y = y + Before(alignY, cell.Y - slot.Height);
            x += cell.X + Gap;
        }
    }

    private int ColumnsIn(float width, int children)
    {
        if (Columns > 0)
            return Columns;
        if (float.IsInfinity(width) || CellSize.X <= 0)
            return Math.Max(children, 1);
        // The last cell needs no gap after it, hence the added Gap: a width of 320 with cells of
        // 100 and a gap of 10 gives 330 / 110 = 3. The 0.01 keeps a rounding error from costing a
        // column.
        return Math.Max((int)((width + Gap + 0.01f) / (CellSize.X + Gap)), 1);
    }

    private float CellWidth(Span<Slot> slots, float width)
    {
        if (CellSize.X > 0)
            return CellSize.X;
        if (!float.IsInfinity(width))
        {
            var columns = ColumnsIn(width, slots.Length);
            return MathF.Max((width - Gap * (columns - 1)) / columns, 0);
        }

        // An infinite width can't be divided, so the widest child sets the cell.
        var widest = 0f;
        foreach (ref var slot in slots)
            widest = MathF.Max(widest, Sizes.Of(slot.Child, width).X);
        return widest;
    }

    private float LineHeight(Span<Slot> line, float cellWidth)
    {
        if (CellSize.Y > 0)
            return CellSize.Y;
        var height = 0f;
        foreach (ref var slot in line)
            height = MathF.Max(height, Sizes.Of(slot.Child, cellWidth).Y);
        return height;
    }
}
