namespace Tovlin.App.Plugins;

public static class MainThreadDispatcherInitializer
{
    /// <summary>Runs routines that belong to no object of the scene, for as long as the game runs.</summary>
    public static ICoroutineService Dispatcher => World.Current.Slot<CoroutineService>();

    /// <summary>Makes the dispatcher, unless it exists.</summary>
    public static void Start() => _ = Dispatcher;
}
