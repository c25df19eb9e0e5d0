namespace Tovlin.Ui.InGameNotifications;

public enum GameNotificationType
{
    Salary = 0,
    Story = 1,
}

/// <summary>A notice that shows over the game for a while.</summary>
public sealed class GameNotification
{
    public string Description = "";
    public string Icon = "";
    public GameNotificationType Type;
    public object? Data;
    public Action? ClickAction;

    /// <summary>Seconds.</summary>
    public float Duration;

    /// <summary>Asked while it shows: true ends it early.</summary>
    public Func<bool>? AutoCancelCheck;
    public Action? CancelAction;

    /// <summary>It has had its time.</summary>
    public bool IsShown;
}
