using System.Numerics;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Immediate.Nodes;

/// <summary>A group of controls. They are placed one below the other, unless a subclass arranges them differently.</summary>
internal abstract class GuiGroup(Gui gui) : GuiNode(gui)
{
    protected List<GuiNode> Children { get; } = [];

    public override Insets Margin => default;

    public void Add(GuiNode child)
    {
        child.Parent = this;
        Children.Add(child);
    }

    public override void Paint(GuiMarks marks)
    {
        foreach (var child in Children)
            child.Paint(marks);
    }

    public override GuiNode? At(Vector2 point) => Rect.Contains(point) ? ChildAt(point) ?? this : null;

    public override IEnumerable<GuiNode> WithAllBelow() => Children.SelectMany(child => child.WithAllBelow()).Prepend(this);

    protected GuiNode? ChildAt(Vector2 point) => Children.Select(child => child.At(point)).FirstOrDefault(found => found is not null);

    /// <summary>
    /// Places the children in a column and returns its height. A scrolling child gets at most the height that is left in the room.
    /// </summary>
    protected float Stack(Rect room)
    {
        var (y, gap) = (room.Y, 0f);
        foreach (var child in Children)
        {
            y += Math.Max(gap, child.Margin.Top);
            var width = Math.Min(child.Widths.Most, room.Width);
            var height = child is GuiScroll ? Math.Min(child.HeightAt(width), Math.Max(0, room.YMax - y)) : child.HeightAt(width);
            child.Place(new(room.X, y, width, height));
            y += height;
            gap = Math.Max(0, child.Margin.Bottom);
        }

        return y + gap - room.Y;
    }
}
