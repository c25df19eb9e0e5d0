using R3;

namespace Tovlin.Core.Timers;

public interface IStartFlowObservable
{
    Observable<int>? StartObservable { get; }
}

public interface ITickFlowObservable
{
    Observable<int>? TickObservable { get; }
}

public interface ICompleteFlowObservable
{
    Observable<int>? CompleteObservable { get; }
}

/// <summary>The streams of something that starts, goes on and completes. A stream is null until its owner creates it.</summary>
public interface IFlowObservable : IStartFlowObservable, ITickFlowObservable, ICompleteFlowObservable, IDisposable;

/// <summary>The methods with which the owner creates the streams and fires them.</summary>
public interface IFlowObservableControls : IFlowObservable
{
    void FullInit();

    void StartInit();

    void TickInit();

    void CompleteInit();

    void OnStart();

    void OnTick();

    void OnComplete();
}
