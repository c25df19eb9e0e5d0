namespace Tovlin.Engine.Services;

/// <summary>A notification that the system shows while the game is closed or in the background.</summary>
public sealed class LocalNotification
{
    public string Title { get; set; } = "";

    public string Body { get; set; } = "";

    /// <summary>When the notification is shown, in local time.</summary>
    public DateTime DeliveryTime { get; set; }

    public TimeSpan? RepeatInterval { get; set; }

    /// <summary>Text that the game receives when the player opens it through this notification.</summary>
    public string Data { get; set; } = "";

    public bool ClosesWhenTapped { get; set; }

    public bool ShowsTime { get; set; }

    public bool IsExpanded { get; set; }

    public string SmallIcon { get; set; } = "";

    public string LargeIcon { get; set; } = "";
}

/// <summary>A category of notifications with its way of drawing attention. The player can switch it off in the system.</summary>
public sealed record NotificationChannel(string Id, string Name, string Description)
{
    public bool PopsUp { get; init; }

    public bool ShowsBadge { get; init; }

    public bool ShowsLights { get; init; }

    public bool Vibrates { get; init; }

    public bool IsUrgent { get; init; }

    public bool IsPublicOnLockScreen { get; init; }

    /// <summary>The pauses and vibrations in turn, in milliseconds; empty takes the system's own pattern.</summary>
    public IReadOnlyList<int> VibrationPattern { get; init; } = [];
}

/// <summary>Schedules notifications that the system shows later.</summary>
public interface INotifications
{
    /// <summary>Whether the system's notifications have started.</summary>
    bool IsReady { get; }

    /// <summary>Whether the system shows notifications while the game is in the background.</summary>
    bool IsShown { get; }

    /// <summary>The notification through which the player has opened the game, if any.</summary>
    LocalNotification? Opened { get; }

    void AddChannel(NotificationChannel channel);

    void Schedule(LocalNotification notification);

    /// <summary>Cancels all notifications that haven't been shown yet.</summary>
    void CancelAll();

    /// <summary>Removes all notifications that are shown now.</summary>
    void DismissAll();

    void SetFocus(bool hasFocus);
}
