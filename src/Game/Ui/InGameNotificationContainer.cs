namespace Tovlin.Ui;

/// <summary>The data of notices in the game.</summary>
[Pending("notices in the game")]
public sealed class InGameNotificationContainer
{
    public sealed class Static
    {
    }

    public sealed class Dynamic
    {
    }
}
