using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>Where a child stands in the room that it has: start is left and top, end is right and bottom.</summary>
public enum Alignment
{
    Start,
    Center,
    End,

    /// <summary>Takes all the room.</summary>
    Stretch,
}

/// <summary>
/// Places the active children of its object, in their order. It puts a child in its place when the child comes in (new or
/// switched on) and whenever that place changes, and leaves it alone otherwise: scale, rotation and position are free for
/// motion that brings the child back. To start a newcomer from elsewhere, call <see cref="LayoutSystem.RebuildNow"/> first.
/// </summary>
public abstract class LayoutGroup : Component, IMeasured
{
    public Insets Padding { get; set => Set(ref field, value); }

    /// <summary>Room between two children.</summary>
    public float Gap { get; set => Set(ref field, value); }

    public Alignment AlignX { get; set => Set(ref field, value); }

    public Alignment AlignY { get; set => Set(ref field, value); }

    public virtual Vector2 Measure(float maxWidth) => Placement.Size;

    protected internal override void OnAttached() => Object.LayoutChanged();

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Object?.LayoutChanged();
    }
}
