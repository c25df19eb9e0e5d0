/*
 * Turns a subclass's yes or no into an alert state: after Initialize has stored the context, each
 * GetAlertState call runs IsOn afresh and ignores param.
 */
namespace Tovlin.Ui.Alerts;

/// <summary>The base of alerts that are either on or off.</summary>
public abstract class YesNoAlert : IAlertState
{
    protected Context Context { get; private set; } = null!;

    protected DynamicData Data => Context.DynamicData;

    public void Initialize(Context context) => Context = context;

    public AlertStateType GetAlertState(object? param = null) => IsOn() ? AlertStateType.Update : AlertStateType.None;

    protected abstract bool IsOn();

    protected bool IsUnlocked(GameTriggerType trigger) => Data.GameTrigger.IsActivate(trigger);
}
