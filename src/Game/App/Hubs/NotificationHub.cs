/*
 * Puts a yes-or-no question about notifications to the player, on request or when a course is
 * bought. Both paths pass a flag that lets one request through and queues the dialog; the async
 * method then shows it and handles the answer. Init must run first, since it fills the fields and
 * subscribes to purchases.
 */
using R3;

namespace Tovlin.App.Hubs;

/// <summary>Asks once whether the game may send notifications.</summary>
public sealed class NotificationHub(TaskExecutorHub executor) : IHub
{
    private readonly TaskExecutorHub _executor = executor;
    private UiService _ui = null!;
    private TovlinPushNotificationService _notificationService = null!;
    private AnalyticService _analytic = null!;
    private SettingsDynamicContainer _settings = null!;
    private bool _pushNotificationPermissionAsked;

    public void Init(Context context)
    {
        _ui = context.Services.Ui;
        _notificationService = context.Services.Notification;
        _analytic = context.Services.Analytic;
        _settings = context.DynamicData.Settings;
        context.Events.Properties.OnCourseBought.Subscribe(AskForEducation);
    }

    /// <summary>Asks when the player is back on the main screen.</summary>
    public void ShowPushNotificationPermission(string message)
    {
        if (_pushNotificationPermissionAsked)
            return;
        // Set before queueing, so a second request is dropped even while the first dialog still
        // waits its turn.
        _pushNotificationPermissionAsked = true;
        _executor.AddToQueue(() => ShowPushNotificationPermissionAsync(message));
    }

    /// <summary>
    /// Doesn't check the flag, so a direct call asks again.
    /// </summary>
    public async Task ShowPushNotificationPermissionAsync(string message)
    {
        // Only the OK action changes this, so any other ending counts as a refusal.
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
            // Not awaited, so the answer is reported without waiting for the setup.
            new PluginsSetup().InitializePushNotification(_notificationService).Forget("setting up notifications");
        }

        _analytic.OnPushNotificationPermission(isAllowed);
    }

    /// <summary>Asks when the hero begins his first longer course, because a notification can tell the player of its end.</summary>
    private void AskForEducation(EducationPropertyPrototype course)
    {
        // A level 1 course leaves the flag unset, so a later level 2 course can still ask.
        if (course.Level > 1 && !_settings.NotificationPermissionPassed)
            ShowPushNotificationPermission("ui.notification.permission_education");
    }
}
