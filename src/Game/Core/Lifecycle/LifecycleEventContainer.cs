using R3;

namespace Tovlin.Core.Lifecycle;

/// <summary>The streams of frames, ticks and focus that the whole game uses.</summary>
public sealed class LifecycleEventContainer
{
    public ReactiveProperty<bool> ApplicationFocus { get; } = new(true);

    public ReactiveProperty<bool> ApplicationPause { get; } = new(false);

    public Subject<bool> OnApplicationQuit { get; } = new();

    /// <summary>Whether the game has started and can be played.</summary>
    public ReactiveProperty<bool> OnGameReady { get; } = new(false);

    public Subject<DateTime> OnSecondTick { get; } = new();

    public Subject<DateTime> OnTwentySecondsTick { get; } = new();

    public Subject<DateTime> OnHalfMinuteTick { get; } = new();

    public Subject<float> OnLateUpdate { get; } = new();

    public Subject<float> OnGUIUpdate { get; } = new();

    public Subject<float> OnUpdate { get; } = new();

    /// <summary>Whether the game clock runs.</summary>
    public ReactiveProperty<bool> IsReadyGameTime { get; } = new(false);

    /// <summary>Whether an absence has been measured and waits to be paid.</summary>
    public ReactiveProperty<bool> IsReadyOfflineGameTime { get; } = new(false);

    /// <summary>Fires for each absence that was long enough to count.</summary>
    public Subject<TimeSpan> OfflineTimeChanged { get; } = new();
}
