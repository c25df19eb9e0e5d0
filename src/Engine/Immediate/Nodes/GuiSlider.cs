/*
 * Maps a value between min and max to the place of a knob on a track, and a pointer position back
 * to a value.
 */
using System.Numerics;
using Tovlin.Engine.Input;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Immediate.Nodes;

internal sealed class GuiSlider(Gui gui, float value, float min, float max, GuiLimit limit) : GuiNode(gui)
{
    private const float Knob = 14;

    public override PointerShape Shape => PointerShape.Hand;

    /// <summary>
    /// Half a knob is left free at both ends, so that the knob stays inside Rect. The minimum of 1
    /// keeps Drag from dividing by zero.
    /// </summary>
    private Rect Track => Around(Rect.Center, new(Math.Max(1, Rect.Width - Knob), 4));

    /// <summary>
    /// If value, min and max are equal, 0 / 0 is NaN, which fails the test and gives 0. Doubles
    /// keep the difference of extreme floats from overflowing.
    /// </summary>
    private float Fraction => ((double)value - min) / ((double)max - min) is var part and > 0 ? (float)Math.Min(part, 1) : 0;

    public override float HeightAt(float width) => 20;

    public override bool TakesPress(Vector2 point) => true;

    public override object? Drag(Vector2 point, Vector2 grab) =>
        (float)double.Lerp(min, max, Math.Clamp((point.X - Track.X) / Track.Width, 0, 1));

    public override void Paint(GuiMarks marks)
    {
        var filled = Track with { Width = Track.Width * Fraction };
        marks.Box(Track, Dyed(GuiSkin.Edge), 2);
        marks.Box(filled, GuiSkin.Accent * Tint, 2);
        marks.Box(Around(new(filled.XMax, filled.Center.Y), new(Knob)), (IsHovered || IsPressed ? GuiSkin.Accent : GuiSkin.Ink) * Tint, 7);
    }

    protected override GuiWidths Measure() => new GuiWidths(60, 100, float.PositiveInfinity).Within(limit.Width);
}
