/*
 * Builds the scenes and the recorders that the pointer and tap tests share. Stage.Box places a box
 * that catches the pointer, and On attaches a probe to it and connects the test's log. Each probe
 * implements a few pointer interfaces and writes a line for each call, so a test can compare names
 * and order as plain text.
 */
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Input;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests.Input;

/// <summary>Small scenes of boxes that catch the pointer, and components that write down what they get.</summary>
internal static class Stage
{
    public static SceneObject Box(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var box = new SceneObject(name, parent);
        box.Placement.AnchoredPosition = new(x, y);
        box.Placement.SizeDelta = new(width, height);
        box.Add<TapTarget>();
        return box;
    }

    /// <summary>
    /// Returns the probe, so that a test can set its further options in the same statement.
    /// </summary>
    public static T On<T>(this SceneObject o, List<string> log)
        where T : Probe, new()
    {
        var probe = o.Add<T>();
        probe.Log = log;
        return probe;
    }
}

internal abstract class Probe : Behaviour
{
    public List<string> Log { get; set; } = [];

    /// <summary>
    /// The object's name comes first, as several probes share one log.
    /// </summary>
    protected void Write(string what) => Log.Add($"{Object.Name} {what}");
}

internal sealed class PressProbe : Probe, IPointerDown, IPointerUp, IPointerClick
{
    public Action OnDown { get; set; } = () => { };

    public void OnPointerDown(PointerEvent e)
    {
        Write("down");
        // Runs after the line is written, so the press is on record even if the action throws or
        // destroys the object.
        OnDown();
    }

    public void OnPointerUp(PointerEvent e) => Write(e.IsDragging ? "up dragging" : "up");

    public void OnPointerClick(PointerEvent e) => Write("click");
}

internal sealed class HoverProbe : Probe, IPointerEnter, IPointerExit
{
    public void OnPointerEnter(PointerEvent e) => Write("enter");

    public void OnPointerExit(PointerEvent e) => Write("exit");
}

internal sealed class DragProbe : Probe, IDrag, IScroll
{
    public bool OnlySideways { get; set; }

    public bool UsesPress { get; set; }

    /// <summary>
    /// Compares the two directions strictly: a sideways probe takes (40, 3), but refuses (3, 40)
    /// and also an exact diagonal.
    /// </summary>
    public bool TakesDrag(System.Numerics.Vector2 way) => !OnlySideways || Math.Abs(way.X) > Math.Abs(way.Y);

    public void OnDragPrepared(PointerEvent e)
    {
        Write("prepared");
        // Using the event here keeps the press from the objects below the pointer.
        if (UsesPress)
            e.Use();
    }

    public void OnDragBegin(PointerEvent e) => Write("begin");

    public void OnDrag(PointerEvent e) => Write($"drag {e.Delta.X:0} {e.Delta.Y:0}");

    public void OnDragEnd(PointerEvent e) => Write("end");

    /// <summary>
    /// Written the same in any culture, since negative steps such as -2 are expected with a plain
    /// minus sign.
    /// </summary>
    public void OnScroll(PointerEvent e, System.Numerics.Vector2 steps) => Write(FormattableString.Invariant($"wheel {steps.Y:0}"));
}

/// <summary>A graphic that draws nothing, for tests of what the pointer hits.</summary>
internal sealed class Paint : Graphic
{
    protected internal override void Draw(in DrawContext context)
    {
    }
}
