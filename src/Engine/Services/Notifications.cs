namespace Tovlin.Engine.Services;

/// <summary>A message that the system shows while the game is away.</summary>
public sealed class LocalNotification
{
    public string Title { get; set; } = "";

    public string Body { get; set; } = "";

    /// <summary>Local time.</summary>
    public DateTime DeliveryTime { get; set; }

    public TimeSpan? RepeatInterval { get; set; }

    /// <summary>Comes back to the game when the player opens it through this message.</summary>
    public string Data { get; set; } = "";

    public bool ClosesWhenTapped { get; set; }

    public bool ShowsTime { get; set; }

    public bool IsExpanded { get; set; }

    public string SmallIcon { get; set; } = "";

    public string LargeIcon { get; set; } = "";
}

/// <summary>A kind of messages, which the player can switch off in the system, and how they make themselves known.</summary>
public sealed record NotificationChannel(string Id, string Name, string Description)
{
    public bool PopsUp { get; init; }

    public bool ShowsBadge { get; init; }

    public bool ShowsLights { get; init; }

    public bool Vibrates { get; init; }

    public bool IsUrgent { get; init; }

    public bool IsPublicOnLockScreen { get; init; }

    /// <summary>Milliseconds of rest and vibration by turns; the system's own when empty.</summary>
    public IReadOnlyList<int> VibrationPattern { get; init; } = [];
}

/// <summary>Messages for later.</summary>
public interface INotifications
{
    /// <summary>True once the system's side has started.</summary>
    bool IsReady { get; }

    /// <summary>The system shows them while the game is away.</summary>
    bool IsShown { get; }

    /// <summary>The one that opened the game, if one did.</summary>
    LocalNotification? Opened { get; }

    void AddChannel(NotificationChannel channel);

    void Schedule(LocalNotification notification);

    /// <summary>Takes back all that are still to come.</summary>
    void CancelAll();

    /// <summary>Removes all that are shown.</summary>
    void DismissAll();

    void SetFocus(bool hasFocus);
}
