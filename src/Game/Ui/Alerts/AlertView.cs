namespace Tovlin.Ui.Alerts;

/// <summary>The mark on a button that tells the player that something new is behind it.</summary>
public sealed class AlertView : GameBehaviour
{
    public SceneObject? Content;

    private IAlertService? _alertService;

    public override void Construct(GameApi api, Context context) => _alertService = context.Services.Alert;

    public void SetState(bool isOn)
    {
        Object.SetActive(isOn);
        Content?.SetActive(isOn);
    }

    public void SetState(AlertStateType state) => Content?.SetActive(state != AlertStateType.None);

    /// <summary>Shows or hides the mark by the current state of this kind of alert, and returns the state.</summary>
    public AlertStateType Check(Type type, object? param = null)
    {
        if (!Content.Exists())
            return AlertStateType.None;
        if (_alertService?.GetAlertByType(type) is not { } alert)
        {
            Log.Error($"You forget to AddAlert {type} in Alert Service", this);
            Content.SetActive(false);
            return AlertStateType.None;
        }

        var state = alert.GetAlertState(param);
        SetState(state);
        return state;
    }

    /// <summary>Shows the mark if any of these kinds of alert is on.</summary>
    public void CheckAny(params IEnumerable<Type> types)
    {
        foreach (var type in types)
        {
            var alert = _alertService?.GetAlertByType(type);
            if (alert is null)
                Log.Error($"Couldn't find {type} in Alert Service", this);
            var state = alert?.GetAlertState() ?? AlertStateType.None;
            SetState(state);
            if (state != AlertStateType.None)
                return;
        }
    }

    public void Disable() => Content.Deactivate();
}
