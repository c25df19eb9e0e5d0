namespace Tovlin.App.Plugins;

public static class MainThreadDispatcherInitializer
{
    /// <summary>Routines that belong to nothing in the scene run here, for as long as the game does.</summary>
    public static ICoroutineService Dispatcher => World.Current.Slot<CoroutineService>();

    /// <summary>Makes the dispatcher, unless it is there.</summary>
    public static void Start() => _ = Dispatcher;
}
