using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Immediate.Nodes;

/// <summary>An area of fixed size that shows a picture or stays empty.</summary>
internal sealed class GuiPicture(Gui gui, Sprite? sprite, Vector2 size, bool blends = true) : GuiNode(gui)
{
    public override Insets Margin => sprite is null ? default : base.Margin;

    public override float HeightAt(float width) => size.Y;

    public override void Paint(GuiMarks marks)
    {
        if (!blends)
            marks.Box(Rect, Color.Black);
        if (sprite is not null)
            marks.Picture(sprite, Rect, Tint);
    }

    // Empty space may shrink to nothing, so that it never starts a new line.
    protected override GuiWidths Measure() => new(sprite is null ? 0 : size.X, size.X, size.X);
}
