using R3;

namespace Tovlin.Core.Utils;

/// <summary>Binds streams and buttons to a behaviour, so that the bindings end with it.</summary>
public static partial class ReactiveUtils
{
    public static T GetOrAddComponent<T>(this SceneObject target)
        where T : Component, new() => target.GetOrAdd<T>();

    public static T GetOrAddComponent<T>(this Component behaviour)
        where T : Component, new() => behaviour.Object.GetOrAdd<T>();

    /// <summary>Passes on every value at once, whereas <see cref="GameBehaviour"/> waits for a frame without a change.</summary>
    public static void Subscribe<T>(ReactiveBehavior behavior, Observable<T> observable, Action<T> action) =>
        behavior.Collector.Add(observable.Subscribe(action));

    /// <summary>Makes the toggle the button of one tab: it is on while that tab is the current one, and a click chooses it.</summary>
    public static void SubscribeToggle<T>(this ReactiveBehavior behavior, ToggleReactiveBase toggle, T tab, ReactiveProperty<T> current)
        where T : struct => SubscribeToggleInternal(behavior, toggle, tab, current);

    private static void SubscribeToggleInternal<T>(ReactiveBehavior behavior, ToggleReactiveBase toggle, T tab, ReactiveProperty<T> current)
        where T : struct
    {
        Subscribe(behavior, current, shown => toggle.Change(EqualityComparer<T>.Default.Equals(shown, tab)));
        behavior.Collector.Add(BindClick(toggle.Toggle!, () => current.Value = tab));
    }
}
