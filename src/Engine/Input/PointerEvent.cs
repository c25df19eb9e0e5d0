using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Input;

/// <summary>Where the pointer is and what it does, as handlers on scene objects see it. Good for the length of the call.</summary>
public sealed class PointerEvent
{
    /// <summary>Canvas units; (0, 0) is the middle of the screen.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Movement since the last event, in canvas units.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Where the button or finger went down.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>
    /// Where the press became a drag. What follows the pointer from here neither jumps nor loses the way of a quick first move.
    /// </summary>
    public Vector2 DragStart { get; internal set; }

    /// <summary>The press has become a drag. A release then is no tap.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>The topmost object under the pointer, from which the event was handed up.</summary>
    public SceneObject? Target { get; internal set; }

    internal bool IsUsed { get; set; }

    /// <summary>
    /// Said while a drag is prepared: this press has done its work, such as stopping a gliding list.
    /// It may still become a drag, but nothing below is pressed or clicked.
    /// </summary>
    public void Use() => IsUsed = true;
}
