using System.Numerics;
using Tovlin.Engine.Immediate.Nodes;
using Tovlin.Engine.Input;

namespace Tovlin.Engine.Immediate;

// Input is collected at the start of a frame, before the scene gets it, and passed to the controls at the end of the frame.
public sealed partial class Gui
{
    private const float WheelStep = 48;

    private readonly Queue<Action> pendingInput = new();
    private (GuiId Id, object Value)? newValue;
    private (GuiId Id, Vector2 Grab)? pressedControl;
    private Key pressedKey;
    private bool isPointerIn;

    public Vector2 Pointer { get; private set; }

    /// <summary>Whether a press that began on a control or its ground is still in progress.</summary>
    internal bool HoldsPointer { get; private set; }

    internal GuiNode? Hovered { get; private set; }

    internal GuiId? Pressed => pressedControl?.Id;

    /// <summary>
    /// Whether that key has started this pass. Works also while a field has the caret; text typed before the key was delivered already.
    /// </summary>
    public bool WentDown(Key key) => key != Key.None && pressedKey == key;

    internal bool Covers(Vector2 canvasPoint) => layers.Count > 0 && NodeAt(FromCanvas(canvasPoint)) is not null;

    internal void OfferMove(Vector2 canvasPoint)
    {
        (Pointer, isPointerIn) = (FromCanvas(canvasPoint), true);
        if (HoldsPointer)
            AtPointer(Drag);
    }

    internal void OfferLeave() => isPointerIn = false;

    internal bool TakesDown(Vector2 canvasPoint)
    {
        OfferMove(canvasPoint);
        HoldsPointer = Covers(canvasPoint);
        if (HoldsPointer)
            AtPointer(Press);
        else
            Typing.Unfocus();
        return HoldsPointer;
    }

    internal bool TakesUp(Vector2 canvasPoint)
    {
        if (!HoldsPointer)
            return false;
        if (FromCanvas(canvasPoint) != Pointer)
            OfferMove(canvasPoint);
        HoldsPointer = false;
        AtPointer(Release);
        return true;
    }

    internal bool TakesWheel(Vector2 steps)
    {
        if (!isPointerIn || NodeAt(Pointer) is null)
            return false;
        AtPointer(point => ScrollAt(point, -steps.Y * WheelStep));
        return true;
    }

    internal void OfferKey(KeyPress press)
    {
        if (layers.Count > 0)
            pendingInput.Enqueue(() => PressKey(press));
    }

    internal void OfferText(string text) => pendingInput.Enqueue(() => Typing.Insert(text));

    internal void LetGo() => (HoldsPointer, pressedControl) = (false, null);

    internal GuiNode? Find(GuiId id) => Nodes.FirstOrDefault(node => node.Id == id);

    /// <summary>Runs the pass in which a control returns a new value to its caller. Does nothing if the value is null.</summary>
    internal void Deliver(GuiNode node, object? value)
    {
        if (value is null)
            return;
        newValue = (node.Id, value);
        Run(GuiPass.Event);
        newValue = null;
    }

    /// <summary>Scrolls until a control can be seen.</summary>
    internal void Reveal(GuiNode node)
    {
        if (node.Nearest<GuiScroll>() is { } scroll)
            Deliver(scroll, scroll.OffsetShowing(node.Rect));
    }

    private void AtPointer(Action<Vector2> handle)
    {
        var point = Pointer;
        pendingInput.Enqueue(() => handle(point));
    }

    private void HandleInput()
    {
        while (pendingInput.TryDequeue(out var handle))
        {
            if (!isTreeCurrent)
                Run(GuiPass.Layout);
            handle();
        }

        if (HoldsPointer)
            world.StayLively();
    }

    private void Press(Vector2 point)
    {
        var node = NodeAt(point);
        while (node is not null && !node.TakesPress(node.FromScreen(point)))
            node = node.Parent;
        if (node is null)
        {
            Typing.Unfocus();
            return;
        }

        var grab = node.Grab(node.FromScreen(point));
        pressedControl = (node.Id, grab);
        Deliver(node, node.Drag(node.FromScreen(point), grab));
    }

    private void Drag(Vector2 point)
    {
        if (pressedControl is var (id, grab) && Find(id) is { } node)
            Deliver(node, node.Drag(node.FromScreen(point), grab));
    }

    private void Release(Vector2 point)
    {
        var pressed = Pressed;
        pressedControl = null;
        if (NodeAt(point) is { } node && node.Id == pressed)
            Deliver(node, node.Click());
    }

    private void ScrollAt(Vector2 point, float distance)
    {
        for (var node = NodeAt(point); node is not null; node = node.Parent)
        {
            if (node.Scroll(distance))
                return;
        }
    }

    private void PressKey(KeyPress press)
    {
        if (Typing.Strike(press))
            return;
        pressedKey = press.Key;
        Run(GuiPass.Event);
        pressedKey = Key.None;
    }
}
