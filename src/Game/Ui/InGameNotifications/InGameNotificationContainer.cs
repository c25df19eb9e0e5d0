namespace Tovlin.Ui.InGameNotifications;

/// <summary>The data of notices in the game.</summary>
public static class InGameNotificationContainer
{
    public sealed class Static
    {
        /// <summary>Seconds that a notice stays if it has no time of its own.</summary>
        public float Duration = 5;
    }

    public sealed class Dynamic
    {
        /// <summary>The notices that are not shown yet.</summary>
        public Queue<GameNotification> Queue = new();

        /// <summary>The notice that is visible, or was the last one.</summary>
        public GameNotification? Current;
    }
}
