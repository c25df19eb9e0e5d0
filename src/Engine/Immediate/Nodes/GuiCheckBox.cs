/*
 * Shows a box with a tick if it is on and returns the opposite value on a click; the node itself
 * never changes, because the host passes the value again in each pass.
 */
using System.Numerics;
using Tovlin.Engine.Input;

namespace Tovlin.Engine.Immediate.Nodes;

internal sealed class GuiCheckBox(Gui gui, bool isOn, GuiLimit limit) : GuiNode(gui)
{
    private const float Size = 22;

    public override PointerShape Shape => PointerShape.Hand;

    public override float HeightAt(float width) => Size;

    public override bool TakesPress(Vector2 point) => true;

    public override object? Click() => !isOn;

    public override void Paint(GuiMarks marks)
    {
        var box = Around(Rect.Center, new(16));
        marks.Box(box, isOn ? GuiSkin.Accent * Tint : Dyed(GuiSkin.Well), GuiSkin.Corner);
        marks.Frame(box, (IsHovered || isOn ? GuiSkin.Accent : GuiSkin.Edge) * Tint, GuiSkin.Corner);
        if (!isOn)
            return;
        // The two strokes of the tick meet here, 7 right of and 11.5 below the box's corner.
        var foot = box.Min + new Vector2(7, 11.5f);
        marks.Line(box.Min + new Vector2(4, 8.5f), foot, GuiSkin.Ground, 2);
        marks.Line(foot, box.Min + new Vector2(12, 5), GuiSkin.Ground, 2);
    }

    protected override GuiWidths Measure() => new GuiWidths(Size).Within(limit.Width);
}
