using R3;

namespace Tovlin.Core.Views;

/// <content>
/// How views listen. A value reaches its handler only after a whole frame without a newer one, so a burst of changes is one
/// call with the last value, and a value that changes in every frame is not told before it rests. Each of these answers the
/// subscription, for the rare view that ends it early; it lies in the bag anyway.
/// </content>
public abstract partial class GameBehaviour
{
    /// <summary>The stream library counts the frame in which a value comes; the second one is the quiet one.</summary>
    private const int QuietFrame = 2;

    public IDisposable? Subscribe<T>(Subject<T>? prop, Action<T> action) => Listen(prop, action);

    /// <param name="andInvoke">Also acts once now.</param>
    public IDisposable? Subscribe<T>(Subject<T>? prop, Action? action, bool andInvoke = false) =>
        Subscribe((Observable<T>?)prop, action, andInvoke);

    /// <param name="andInvoke">Tells the present value, too, one frame from now; else only what comes later.</param>
    public IDisposable? Subscribe<T>(ReadOnlyReactiveProperty<T>? prop, Action<T> action, bool andInvoke = false) =>
        Listen(andInvoke ? prop : prop?.Skip(1), action);

    /// <param name="andInvoke">Acts for the present value, too, one frame from now; else only for what comes later.</param>
    public IDisposable? Subscribe<T>(ReadOnlyReactiveProperty<T>? prop, Action? action, bool andInvoke = false) =>
        Subscribe(prop, _ => action?.Invoke(), andInvoke);

    public IDisposable? Subscribe<T>(Observable<T>? prop, Action<T> action) => Listen(prop, action);

    /// <param name="andInvoke">Also acts once now.</param>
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

        // Between its destruction and the end of the frame a behaviour still has its subscriptions, but it no longer acts.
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
            Log.Exception(e, $"{this} begins to listen", this);
        }
    }
}
