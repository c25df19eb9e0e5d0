namespace Tovlin.Analytics.Support;

/// <summary>The data of feedback.</summary>
[Pending("feedback")]
public sealed class FeedbackContainer
{
    public sealed class Static
    {
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }
}
