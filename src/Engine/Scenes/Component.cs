using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Scenes;

/// <summary>A part of a scene object. Once it or its object is destroyed, <see cref="Lifetime.Exists"/> is false for it.</summary>
public abstract class Component : IMortal
{
    /// <summary>The object to which this component belongs. Set before any of the component's methods runs.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public Placement Placement => Object.Placement;

    public World World => Object.World;

    public bool IsDestroyed { get; internal set; }

    public T? Get<T>()
        where T : class => Object.Get<T>();

    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class => Object.GetInChildren<T>(includeInactive);

    public T? GetInParents<T>()
        where T : class => Object.GetInParents<T>();

    /// <summary>Removes this component alone; its object stays.</summary>
    public void Destroy() => Object.Remove(this);

    /// <summary>
    /// Called when the component is attached; the object may still be inactive. For engine parts that register themselves.
    /// </summary>
    protected internal virtual void OnAttached()
    {
    }

    /// <summary>Called when the object becomes active or inactive, by its own switch or that of an object above it.</summary>
    protected internal virtual void OnActiveChanged(bool active)
    {
    }

    /// <summary>
    /// Called when the component is destroyed, even if it never woke. For engine parts that register themselves; behaviours use
    /// OnDestroyed.
    /// </summary>
    protected internal virtual void OnDetached()
    {
    }

    public override string ToString() => $"{GetType().Name} on {Object?.Name}";
}
