using R3;

namespace Tovlin.Core.Views;

/// <content>
/// Subscribes views to streams. A handler gets a value only after a whole frame without a newer one. So many changes at once are one call
/// with the last value, and a value that changes in every frame is only passed on when it stops changing. Each method returns the
/// subscription, for the rare view that ends it early; otherwise it ends with the view.
/// </content>
public abstract partial class GameBehaviour
{
    /// <summary>The stream library also counts the frame in which a value comes. The second frame is the one without a change.</summary>
    private const int QuietFrame = 2;

    public IDisposable? Subscribe<T>(Subject<T>? prop, Action<T> action) => Listen(prop, action);

    /// <param name="andInvoke">Whether the action is also called once now.</param>
    public IDisposable? Subscribe<T>(Subject<T>? prop, Action? action, bool andInvoke = false) =>
        Subscribe((Observable<T>?)prop, action, andInvoke);

    /// <param name="andInvoke">Whether the current value is passed on, too, one frame from now.</param>
    public IDisposable? Subscribe<T>(ReadOnlyReactiveProperty<T>? prop, Action<T> action, bool andInvoke = false) =>
        Listen(andInvoke ? prop : prop?.Skip(1), action);

    /// <param name="andInvoke">Whether the action is also called for the current value, one frame from now.</param>
    public IDisposable? Subscribe<T>(ReadOnlyReactiveProperty<T>? prop, Action? action, bool andInvoke = false) =>
        Subscribe(prop, _ => action?.Invoke(), andInvoke);

    public IDisposable? Subscribe<T>(Observable<T>? prop, Action<T> action) => Listen(prop, action);

    /// <param name="andInvoke">Whether the action is also called once now.</param>
    public IDisposable? Subscribe<T>(Observable<T>? prop, Action? action, bool andInvoke = false)
    {
        var subscription = Listen(prop, _ => action?.Invoke());
        if (andInvoke && subscription is not null)
            Try(() => action?.Invoke());
        return subscription;
    }

    private IDisposable? Listen<T>(Observable<T>? source, Action<T> action)
    {
        if (source is null)
        {
            Log.Error("Reactive Property is NULL", this);
            return null;
        }

        IDisposable? subscription = null;
        Try(() => subscription = source.DebounceFrame(QuietFrame).Subscribe(TellWhileAlive));
        if (subscription is not null)
            Collector.Add(subscription);
        return subscription;

        // From its destruction to the end of the frame a behaviour still has its subscriptions, but must not act.
        void TellWhileAlive(T value)
        {
            if (!IsDestroyed)
                action(value);
        }
    }

    private void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"subscribing {this}", this);
        }
    }
}
