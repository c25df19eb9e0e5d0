using Tovlin.Engine.Input;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

public enum EventTriggerType
{
    PointerDown,
    PointerClick,
    PointerUp,
}

/// <summary>Passes presses on its object to callbacks, for objects that aren't buttons. Needs a graphic that catches the pointer.</summary>
public sealed class EventTrigger : Behaviour, IPointerDown, IPointerClick, IPointerUp
{
    public List<Entry> Triggers { get; } = [];

    void IPointerDown.OnPointerDown(PointerEvent e) => CallHandlers(EventTriggerType.PointerDown, e);

    void IPointerClick.OnPointerClick(PointerEvent e) => CallHandlers(EventTriggerType.PointerClick, e);

    void IPointerUp.OnPointerUp(PointerEvent e) => CallHandlers(EventTriggerType.PointerUp, e);

    private void CallHandlers(EventTriggerType type, PointerEvent e)
    {
        foreach (var entry in Triggers.FindAll(entry => entry.Type == type))
            entry.Callback(e);
    }

    public sealed record Entry(EventTriggerType Type, Action<PointerEvent> Callback);
}
