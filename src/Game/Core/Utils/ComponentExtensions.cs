namespace Tovlin.Core.Utils;

/// <summary>Ending things of the scene. What is gone is passed over in silence.</summary>
public static class ComponentExtensions
{
    /// <summary>Destroys everything inside.</summary>
    public static void Clear(this Placement container) => container.Object.DestroyChildren();

    /// <summary>The last child first, so that the action may remove the one it is given.</summary>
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
