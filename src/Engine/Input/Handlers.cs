using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Input;

/// <summary>Finds the objects that handle a kind of event, and passes events to them.</summary>
internal static class Handlers
{
    /// <summary>The nearest object, from the given one upwards, with an active component that handles the event.</summary>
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

    /// <summary>Like <see cref="Find"/>, but null if that object is in a group that isn't interactable.</summary>
    public static SceneObject? FindAnswering<T>(SceneObject? from)
        where T : class => Find<T>(from) is { } handler && Answers(handler) ? handler : null;

    /// <summary>
    /// Calls all active components of an object that handle the event. An exception in one of them doesn't stop the others.
    /// </summary>
    public static void Send<T>(SceneObject? target, PointerEvent e, Action<T, PointerEvent> call)
        where T : class
    {
        if (target is not { IsActive: true })
            return;

        // Loops by index, because a handler may add components or destroy them all.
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

    /// <summary>Whether an object reacts to input. False if it, or any object above it, has a group that isn't interactable.</summary>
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
