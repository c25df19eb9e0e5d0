using R3;

namespace Tovlin.Core.Views;

/// <summary>A part of the scene that redraws itself at most once a frame, however many of its values have changed.</summary>
public abstract partial class ReactiveHubBehaviour : GameBehaviour
{
    protected readonly HubCollector hubCollector = new();

    /// <summary>Asks for a redraw late in this frame.</summary>
    public void SetDirty() => hubCollector.SetDirty();

    /// <summary>Adds a condition for redraws. Nothing is redrawn while one of them returns false.</summary>
    public void LateUpdateGate(Func<bool> gate) => hubCollector.AddGate(gate);

    /// <summary>Adds an action that runs at every redraw.</summary>
    public void LateUpdateReaction(Action? action) => hubCollector.AddReaction(action);

    /// <summary>Redraws for the current value and for every later one.</summary>
    public void LateFrameSubscribe<T>(ReadOnlyReactiveProperty<T>? property) => Subscribe(property, SetDirty, true);

    public void LateFrameSubscribe<T>(Subject<T>? newEvent) => Subscribe(newEvent, SetDirty);

    protected override void OnLateFrame() => hubCollector.ManagedUpdate(Object);
}
