namespace Tovlin.Ui.InGameNotifications;

/// <summary>The data of notices in the game.</summary>
public static class InGameNotificationContainer
{
    public sealed class Static
    {
        /// <summary>Seconds that a notice shows when it doesn't say so itself.</summary>
        public float Duration = 5;
    }

    public sealed class Dynamic
    {
        /// <summary>Those that wait.</summary>
        public Queue<GameNotification> Queue = new();

        /// <summary>The one that is seen, or was the last to be seen.</summary>
        public GameNotification? Current;
    }
}
