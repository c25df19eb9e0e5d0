namespace Tovlin.App;

/// <summary>The start of the game, and the way to it for parts of the scene that nobody hands it to.</summary>
[Pending("the start of the game")]
public static class ApplicationRoot
{
    /// <summary>The running game, once it has begun.</summary>
    public static Context? Context
    {
        get => World.Current.Slot<Running>().Context;
        set => World.Current.Slot<Running>().Context = value;
    }

    private sealed class Running
    {
        public Context? Context { get; set; }
    }
}
