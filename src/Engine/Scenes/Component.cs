using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Scenes;

/// <summary>A part of a scene object. It ends with its object and then reads as gone; using it does nothing.</summary>
public abstract class Component : IMortal
{
    /// <summary>The object that carries this part. Set before anything else runs.</summary>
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

    /// <summary>The component was attached; the object may still be inactive. For engine parts that keep books.</summary>
    protected internal virtual void OnAttached()
    {
    }

    /// <summary>Becomes active or inactive together with its object's whole line of parents.</summary>
    protected internal virtual void OnActiveChanged(bool active)
    {
    }

    /// <summary>The component ends, awake or not. For engine parts that keep books; behaviours use OnDestroyed.</summary>
    protected internal virtual void OnDetached()
    {
    }

    public override string ToString() => $"{GetType().Name} on {Object?.Name}";
}
