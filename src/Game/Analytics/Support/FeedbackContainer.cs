namespace Tovlin.Analytics.Support;

/// <summary>The data of the one question for the player's opinion.</summary>
public static class FeedbackContainer
{
    /// <summary>Address and code come from the configuration file "Feedback".</summary>
    public sealed class Static
    {
        /// <summary>Seconds of play before the question is asked.</summary>
        public int TimeInGameCondition = 2400;

        /// <summary>Ends in "/mail/send". Without one the player's words stay in his own folder.</summary>
        public string Url = "";
        public string AccessCode = "";
    }

    public sealed class Dynamic
    {
        /// <summary>The question was asked.</summary>
        public bool Sent;
        public string? Feedback;
    }

    public sealed class Persistent
    {
        public bool Sent;
        public string? Feedback;
    }
}
