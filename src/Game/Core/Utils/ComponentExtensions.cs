namespace Tovlin.Core.Utils;

/// <summary>Destroys objects of the scene. Objects that don't exist are ignored.</summary>
public static class ComponentExtensions
{
    /// <summary>Destroys all children of the container.</summary>
    public static void Clear(this Placement container) => container.Object.DestroyChildren();

    /// <summary>Calls the action for the last child first, so that it may remove the child.</summary>
    public static void ForEachReverse(this Placement parent, Action<Placement> action)
    {
        var children = parent.Object.Children;
        for (var i = children.Count - 1; i >= 0; i--)
            action(children[i].Placement);
    }

    public static void DoDestroy(this SceneObject? target) => target?.Destroy();

    public static T? AsNull<T>(this T? target)
        where T : class, IMortal => target.OrNull();
}
