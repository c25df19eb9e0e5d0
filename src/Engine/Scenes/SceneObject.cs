using System.Runtime.CompilerServices;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Scenes;

/// <summary>A node of the scene with a name, a tag, a placement, components and children. Children are drawn in their order.</summary>
public sealed class SceneObject : IMortal
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private bool activeSelf;

    public SceneObject(string name, SceneObject? parent = null, bool active = true)
        : this(World.Current, name, parent ?? World.Current.Root, active)
    {
    }

    internal SceneObject(World world, string name, SceneObject? parent, bool active)
    {
        World = world;
        Name = name;
        activeSelf = active;
        Placement = new Placement(this);
        Parent = parent;
        parent?.children.Add(this);
        IsActive = active && (parent is null || parent.IsActive);
        if (IsActive)
            Changed();
    }

    public World World { get; }

    public string Name { get; set; }

    /// <summary>A name by which code finds this object anywhere in the scene.</summary>
    public string Tag { get; set; } = "";

    public Placement Placement { get; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    public bool IsDestroyed { get; private set; }

    /// <summary>The template element from which this object was built and can be rebuilt.</summary>
    internal Views.TemplateNode? MadeFrom { get; set; }

    /// <summary>Whether this object itself is switched on; see <see cref="IsActive"/>.</summary>
    public bool ActiveSelf
    {
        get => activeSelf;
        set => SetActive(value);
    }

    /// <summary>Whether this object and all above it are switched on. Only then is it laid out, drawn, hit by taps and stepped.</summary>
    public bool IsActive { get; private set; }

    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null || IsDestroyed)
                return;
            var place = Math.Clamp(value, 0, Parent.children.Count - 1);
            if (place == SiblingIndex)
                return;
            Parent.children.Remove(this);
            Parent.children.Insert(place, this);
            Parent.LayoutChanged();
            Changed();
        }
    }

    /// <summary>Puts this object below its siblings: it is drawn first.</summary>
    public void MoveFirst() => SiblingIndex = 0;

    /// <summary>Puts this object on top of its siblings: it is drawn last.</summary>
    public void MoveLast() => SiblingIndex = int.MaxValue;

    public void SetActive(bool value)
    {
        if (activeSelf == value || IsDestroyed)
            return;
        activeSelf = value;
        Placement.ComeIn();
        Parent?.LayoutChanged();
        UpdateActive();
    }

    /// <summary>Moves this object to another parent, as its last child.</summary>
    /// <param name="parent">The new parent; null for the top of the scene.</param>
    /// <param name="keepWorld">True keeps the position on the screen, false the local values.</param>
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        parent ??= World.Root;
        if (IsDestroyed || parent.IsDestroyed || parent == Parent)
            return;
        if (parent.IsInside(this))
        {
            Diagnostics.Log.Error($"{Name} can't move into itself", this);
            return;
        }

        var captured = keepWorld ? Placement.Capture() : default;
        Parent?.children.Remove(this);
        Parent?.LayoutChanged();
        Parent = parent;
        parent.children.Add(this);
        Placement.ComeIn();
        Placement.Invalidate();
        if (keepWorld)
            Placement.Restore(captured);
        parent.LayoutChanged();
        UpdateActive();
    }

    /// <summary>Whether this object is the given one or lies below it.</summary>
    public bool IsInside(SceneObject ancestor)
    {
        for (var o = this; o is not null; o = o.Parent)
        {
            if (o == ancestor)
                return true;
        }

        return false;
    }

    public T Add<T>()
        where T : Component, new() => (T)Attach(new T());

    public Component Add(Type type) => Attach((Component)Activator.CreateInstance(type)!);

    /// <summary>Returns the component of this class, or adds one if there is none.</summary>
    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Attaches a component. On an active object the component wakes before this returns.</summary>
    private Component Attach(Component component)
    {
        component.Object = this;
        if (IsDestroyed)
        {
            component.IsDestroyed = true;
            return component;
        }

        components.Add(component);
        World.Registry.Add(component);
        component.OnAttached();
        Changed();
        LayoutChanged();
        if (IsActive)
            component.OnActiveChanged(true);
        return component;
    }

    internal void Remove(Component component)
    {
        if (component.IsDestroyed || !components.Remove(component))
            return;
        component.IsDestroyed = true;
        World.Registry.Remove(component);
        component.OnDetached();
        if (component is Behaviour behaviour)
            World.EndOfFrameEnds.Enqueue(behaviour);
        Changed();
        LayoutChanged();
    }

    /// <summary>Returns the first component of a class or interface on this object.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
        {
            if (component is T found)
                return found;
        }

        return null;
    }

    public IEnumerable<T> GetAll<T>()
        where T : class => components.OfType<T>();

    /// <summary>Returns the first component of a class or interface on this object or below it, in drawing order.</summary>
    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
        {
            if ((includeInactive || child.activeSelf) && child.GetInChildren<T>(includeInactive) is { } found)
                return found;
        }

        return null;
    }

    /// <summary>Returns all components of a class or interface on this object and below it, in drawing order.</summary>
    public IEnumerable<T> GetAllInChildren<T>(bool includeInactive = false)
        where T : class
    {
        // A loop by index, since the caller may add components between two results.
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is T found)
                yield return found;
        }

        foreach (var child in children)
        {
            if (!includeInactive && !child.activeSelf)
                continue;
            foreach (var found in child.GetAllInChildren<T>(includeInactive))
                yield return found;
        }
    }

    /// <summary>Returns the nearest component of a class or interface on this object or above it.</summary>
    public T? GetInParents<T>()
        where T : class
    {
        for (var o = this; o is not null; o = o.Parent)
        {
            if (o.Get<T>() is { } found)
                return found;
        }

        return null;
    }

    /// <summary>Finds a descendant by its name or by a path of names: <c>"Content/Title"</c>.</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        var found = children.Find(c => c.Name == name) ?? children.Select(c => c.Find(name)).FirstOrDefault(c => c is not null);
        return slash < 0 ? found : found?.Find(path[(slash + 1)..]);
    }

    /// <summary>Finds the first descendant with a tag, whether switched on or not.</summary>
    public SceneObject? FindTagged(string tag) =>
        children.Find(c => c.Tag == tag) ?? children.Select(c => c.FindTagged(tag)).FirstOrDefault(c => c is not null);

    /// <summary>
    /// Destroys this object and everything below it. From now on they count as destroyed and are neither laid out, hit nor drawn; their
    /// disabled and destroyed calls follow at the end of the frame.
    /// </summary>
    public void Destroy()
    {
        if (IsDestroyed || Parent is null)
            return;
        Parent.children.Remove(this);
        Parent.LayoutChanged();
        MarkDestroyed();
    }

    /// <summary>Destroys this object like <see cref="Destroy"/>, but makes the last calls before this returns.</summary>
    public void DestroyNow()
    {
        Destroy();
        World.RunEnds();
    }

    public void DestroyChildren()
    {
        // If a child's end destroys this object too, its children are destroyed with it but stay in the list.
        while (!IsDestroyed && children.Count > 0)
            children[^1].Destroy();
    }

    /// <summary>Requests that this object's part of the window is drawn again. To be called whenever its looks change.</summary>
    public void Changed()
    {
        Version++;
        World.NoteChange();
    }

    /// <summary>The number of changes to the object's looks so far.</summary>
    internal int Version { get; private set; }

    /// <summary>Requests a new layout, because sizes in or around this object may have changed.</summary>
    public void LayoutChanged() => World.Layout.Invalidate(this);

    public override string ToString() => IsDestroyed ? $"{Name} (gone)" : Name;

    private void UpdateActive()
    {
        var active = activeSelf && !IsDestroyed && (Parent is null || Parent.IsActive);
        if (active == IsActive)
            return;
        IsActive = active;
        Changed();
        if (active && Placement.NeedsArranging)
            LayoutChanged();

        // A component may add others, remove itself or destroy this object here. The next one in the list must still be called.
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            component.OnActiveChanged(active);
            if (i < components.Count && components[i] != component)
                i--;
        }

        if (IsActive != active)
            return;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            child.UpdateActive();

            // The list has changed, so start again. Children that are up to date do nothing.
            if (i < children.Count && children[i] != child)
                i = -1;
        }
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        IsActive = false;

        // Parents end before their children, so that a view can still take back what it has lent to objects below it. The loops use copies,
        // because a callback may destroy or remove others.
        foreach (var component in components.ToArray())
        {
            if (component.IsDestroyed)
                continue;
            component.IsDestroyed = true;
            World.Registry.Remove(component);
            component.OnDetached();
            if (component is Behaviour behaviour)
                World.EndOfFrameEnds.Enqueue(behaviour);
        }

        foreach (var child in children.ToArray())
        {
            if (child.Parent == this && !child.IsDestroyed)
                child.MarkDestroyed();
        }

        Changed();
    }
}
