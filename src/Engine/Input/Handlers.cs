using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Input;

/// <summary>Finds the objects that handle a kind of event, and hands events to them.</summary>
internal static class Handlers
{
    /// <summary>The nearest object, from here up, with a running component that handles this.</summary>
    public static SceneObject? Find<T>(SceneObject? from)
        where T : class
    {
        for (var o = from; o is not null; o = o.Parent)
        {
            for (var i = 0; i < o.Components.Count; i++)
            {
                if (IsReady<T>(o.Components[i]) is not null)
                    return o;
            }
        }

        return null;
    }

    /// <summary>As above, but nobody when the handler found lies in a group that doesn't answer.</summary>
    public static SceneObject? FindAnswering<T>(SceneObject? from)
        where T : class => Find<T>(from) is { } handler && Answers(handler) ? handler : null;

    /// <summary>Tells all running components of an object that handle this. One that fails doesn't keep it from the others.</summary>
    public static void Send<T>(SceneObject? target, PointerEvent e, Action<T, PointerEvent> call)
        where T : class
    {
        if (target is not { IsActive: true })
            return;

        // By index: a handler may add components, or destroy them all.
        for (var i = 0; i < target.Components.Count; i++)
        {
            if (IsReady<T>(target.Components[i]) is not { } handler)
                continue;
            try
            {
                call(handler, e);
            }
            catch (Exception error)
            {
                Log.Exception(error, $"{handler} got a {typeof(T).Name}", target);
            }
        }
    }

    /// <summary>False when a group here or above says that nothing below it answers.</summary>
    public static bool Answers(SceneObject? target)
    {
        for (var o = target; o is not null; o = o.Parent)
        {
            if (o.Get<Group>() is { Interactable: false })
                return false;
        }

        return true;
    }

    private static T? IsReady<T>(Component component)
        where T : class =>
        component is T handler and not Behaviour { IsActiveAndEnabled: false } && !component.IsDestroyed ? handler : null;
}
