namespace Tovlin.Analytics.Support;

/// <summary>The data of the question that asks the player for his opinion.</summary>
public static class FeedbackContainer
{
    /// <summary>The settings. The address and access code come from the configuration file "Feedback".</summary>
    public sealed class Static
    {
        /// <summary>How long the player must have played before he is asked, in seconds.</summary>
        public int TimeInGameCondition = 2400;

        /// <summary>
        /// The address that receives the answer, ending in "/mail/send". If empty, the answer is only saved in the player's own folder.
        /// </summary>
        public string Url = "";
        public string AccessCode = "";
    }

    public sealed class Dynamic
    {
        /// <summary>Whether the player was asked.</summary>
        public bool Sent;
        public string? Feedback;
    }

    public sealed class Persistent
    {
        public bool Sent;
        public string? Feedback;
    }
}
