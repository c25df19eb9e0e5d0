namespace Tovlin.Ui.Alerts;

public enum AlertStateType
{
    /// <summary>There is nothing new; the mark is hidden.</summary>
    None = 0,
    New = 1,
    Update = 2,
}

/// <summary>Tells whether there is something new behind the buttons with this alert. The state is worked out at each call.</summary>
public interface IAlertState
{
    /// <param name="param">The item to check, for alerts that belong to one of many items.</param>
    AlertStateType GetAlertState(object? param = null);

    void Initialize(Context context);
}

public interface IAlertService : IService
{
    /// <summary>Null before the saved life is loaded.</summary>
    IAlertState? GetAlertByType(Type type);

    /// <summary>Throws if no alert of this type is registered.</summary>
    AlertStateType GetState(Type type, object? param = null);
}
