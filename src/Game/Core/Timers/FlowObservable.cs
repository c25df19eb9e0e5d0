/*
 * Relays an owner's start, tick and completion signals to subscribers through three streams,
 * dropping a signal while its stream is null.
 */
using R3;

namespace Tovlin.Core.Timers;

public sealed class FlowObservable : IFlowObservableControls
{
    private Subject<int>? _start;
    private Subject<int>? _tick;
    private Subject<int>? _complete;

    public Observable<int>? StartObservable => _start;

    public Observable<int>? TickObservable => _tick;

    public Observable<int>? CompleteObservable => _complete;

    /// <summary>Creates all three streams.</summary>
    public void FullInit()
    {
        StartInit();
        TickInit();
        CompleteInit();
    }

    /// <summary>
    /// A second call replaces the subject, so earlier subscribers hear no further starts.
    /// </summary>
    public void StartInit() => _start = new();

    public void TickInit() => _tick = new();

    public void CompleteInit() => _complete = new();

    public void OnStart() => _start?.OnNext(0);

    public void OnTick() => _tick?.OnNext(0);

    public void OnComplete() => _complete?.OnNext(0);

    public void Dispose()
    {
        _start?.OnCompleted();
        _tick?.OnCompleted();
        _complete?.OnCompleted();
        // Cleared after completion has reached the subscribers; later signals or another Dispose
        // then do nothing.
        _start = _tick = _complete = null;
    }
}
