using System.Collections;
using R3;

namespace Tovlin.Core.Views;

/// <summary>A view that redraws itself at most once a frame, however many of its values have changed.</summary>
public abstract class TypedViewHub : TypedView
{
    protected readonly HubCollector hubCollector = new();

    public override void OnSetupPrepare()
    {
        base.OnSetupPrepare();
        hubCollector.BeginAgain();
    }

    public override IEnumerator Setup(ViewData data)
    {
        if (!Collector.Contains(hubCollector))
            Collector.Add(hubCollector);
        return base.Setup(data);
    }

    /// <summary>Asks for a redraw late in this frame.</summary>
    public void SetDirty() => hubCollector.SetDirty();

    /// <summary>Adds a condition for redraws. Nothing is redrawn while one of them returns false.</summary>
    public void LateUpdateValidator(Func<bool> gate) => hubCollector.AddGate(gate);

    /// <summary>Adds an action that runs at every redraw.</summary>
    public void LateUpdateReaction(Action? action) => hubCollector.AddReaction(action);

    /// <summary>Redraws for the current value and for every later one.</summary>
    public void LateFrameBind<T>(ReadOnlyReactiveProperty<T>? property) => Subscribe(property, SetDirty, true);

    public void LateFrameBind<T>(Subject<T>? newEvent) => Subscribe(newEvent, SetDirty);

    protected override void OnLateFrame() => hubCollector.ManagedUpdate(Object);
}
