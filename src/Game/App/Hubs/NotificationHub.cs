namespace Tovlin.App.Hubs;

/// <summary>Asks once whether the game may send notifications.</summary>
public sealed class NotificationHub(TaskExecutorHub executor) : IHub
{
    private readonly TaskExecutorHub _executor = executor;
    private UiService _ui = null!;
    private TovlinPushNotificationService _notificationService = null!;
    private AnalyticService _analytic = null!;
    private bool _pushNotificationPermissionAsked;

    public void Init(Context context)
    {
        _ui = context.Services.Ui;
        _notificationService = context.Services.Notification;
        _analytic = context.Services.Analytic;
    }

    /// <summary>Asks when the player is back on the main screen.</summary>
    public void ShowPushNotificationPermission(string message)
    {
        if (_pushNotificationPermissionAsked)
            return;
        _pushNotificationPermissionAsked = true;
        _executor.AddToQueue(() => ShowPushNotificationPermissionAsync(message));
    }

    public async Task ShowPushNotificationPermissionAsync(string message)
    {
        var isAllowed = false;
        await _ui.ShowConfirm(new WarningDialogView.WarningDialogData
        {
            Title = Text("alert_title_warning"),
            Info = Text(message),
            OkText = Text("ui.button.yes"),
            OnOkAction = () => isAllowed = true,
            CancelText = Text("ui.button.no"),
        });
        if (isAllowed)
        {
            _notificationService.PassPermission();
            new PluginsSetup().InitializePushNotification(_notificationService).Forget("setting up notifications");
        }

        _analytic.OnPushNotificationPermission(isAllowed);
    }
}
