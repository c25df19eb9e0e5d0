using R3;

namespace Tovlin.Core.Views;

/// <summary>
/// A panel inside a screen, which the owner of the panel fills. Each fill first ends all subscriptions and bindings. So what is bound while
/// filling lasts until the next fill, and what is bound in <see cref="GameBehaviour.Construct"/> ends with the first one.
/// </summary>
public abstract class TovlinInnerViewBase : ReactiveHubBehaviour
{
    private readonly LoopLock _recursionLock = new();

    /// <inheritdoc cref="ReactiveHubBehaviour.LateUpdateGate"/>
    public void LateUpdateValidator(Func<bool> gate) => LateUpdateGate(gate);

    /// <summary>Redraws for the current value and for every later one, until the next fill.</summary>
    public void LateFrameBind<T>(ReadOnlyReactiveProperty<T>? property) => LateFrameSubscribe(property);

    public void LateFrameBind<T>(Subject<T>? newEvent) => LateFrameSubscribe(newEvent);

    /// <param name="fill">Fills the panel, and adds the loads that it starts to the waiter.</param>
    /// <param name="isFilled">Whether the fill has run to its end.</param>
    /// <returns>Tells when everything that the fill has started is loaded.</returns>
    protected TaskWaiter FillOnce(Action<TaskWaiter> fill, out bool isFilled)
    {
        isFilled = false;
        var waiter = new TaskWaiter();
        if (!_recursionLock.Unlocked)
        {
            Log.Error(TwGeneral.F("Recursive FillCall in {0}. Remove base.Fill();", TwGeneral.ToTaviStringType(GetType())), this);
            return waiter;
        }

        using var held = _recursionLock.Lock();
        try
        {
            Collector.Clear();
            hubCollector.BeginAgain();
            Object.SetActive(true);
            fill(waiter);
            isFilled = true;
        }
        catch (Exception e)
        {
            Log.Exception(e, $"filling {this}", this);
        }

        return waiter;
    }
}
