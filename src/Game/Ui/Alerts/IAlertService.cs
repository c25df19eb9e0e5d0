namespace Tovlin.Ui.Alerts;

public enum AlertStateType
{
    /// <summary>Nothing waits; the alert is hidden.</summary>
    None = 0,
    New = 1,
    Update = 2,
}

/// <summary>Knows whether something waits behind the buttons that bear its alert. It is asked anew each time.</summary>
public interface IAlertState
{
    /// <param name="param">What the question is about, for alerts that stand on one of many things.</param>
    AlertStateType GetAlertState(object? param = null);

    void Initialize(Context context);
}

public interface IAlertService : IService
{
    /// <summary>Null before the saved life is loaded.</summary>
    IAlertState? GetAlertByType(Type type);

    /// <summary>Fails for a kind that is not registered.</summary>
    AlertStateType GetState(Type type, object? param = null);
}
