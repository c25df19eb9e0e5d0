namespace Tovlin.Ui.InGameNotifications;

/// <summary>What a notice is about. Each type has its own view in <see cref="InGameNotificationViewManager"/>.</summary>
public enum GameNotificationType
{
    Salary = 0,
    Story = 1,
}

/// <summary>A short notice that lies over the game for a while.</summary>
public sealed class GameNotification
{
    public string Description = "";

    /// <summary>Not used: the view of each type has its own picture.</summary>
    public string Icon = "";
    public GameNotificationType Type;
    public object? Data;
    public Action? ClickAction;

    /// <summary>Seconds that the notice stays. Zero means the usual time.</summary>
    public float Duration;

    /// <summary>Checked while the notice is visible. If it returns true, the notice closes early.</summary>
    public Func<bool>? AutoCancelCheck;
    public Action? CancelAction;

    /// <summary>Whether the notice has been shown and is closed.</summary>
    public bool IsShown;
}
