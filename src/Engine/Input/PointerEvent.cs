using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Input;

/// <summary>
/// The position and state of the pointer, for handlers on scene objects. Valid only during the call, as the instance is reused.
/// </summary>
public sealed class PointerEvent
{
    /// <summary>The pointer's position in canvas units; (0, 0) is the middle of the screen.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Movement since the last event, in canvas units.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Where the button or finger was pressed.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>
    /// Where the press became a drag. An object that follows the pointer from here neither jumps nor misses the start of a quick movement.
    /// </summary>
    public Vector2 DragStart { get; internal set; }

    /// <summary>Whether the press has become a drag. Its release is then not a click.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>The topmost object under the pointer. The event is passed from there upwards.</summary>
    public SceneObject? Target { get; internal set; }

    internal bool IsUsed { get; set; }

    /// <summary>
    /// Marks the press as used while a drag is prepared, for example because it has stopped a gliding list. It may still become a drag, but
    /// nothing is pressed or clicked.
    /// </summary>
    public void Use() => IsUsed = true;
}
