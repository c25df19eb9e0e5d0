namespace Tovlin.Screens.Main;

/// <summary>The data of the main screen.</summary>
[Pending("the main screen")]
public sealed class MainScreenContainer
{
    public sealed class Dynamic
    {
    }

    public sealed class Events
    {
    }
}
