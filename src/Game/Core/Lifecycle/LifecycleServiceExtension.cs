namespace Tovlin.Core.Lifecycle;

/// <summary>Gives the game clock to code that has no services.</summary>
public static class LifecycleServiceExtension
{
    private static Clock Own => World.Current.Slot<Clock>();

    public static void Initialize(LifecycleEventContainer eventContainer, ILifeCycleService service) =>
        (Own.Events, Own.Service) = (eventContainer, service);

    /// <summary>The time of the game clock in whole seconds since 1970. Until the clock has started, the given moment is used.</summary>
    public static double GameTime(this DateTime dateTime) =>
        Own is { Service: { } service, Events.IsReadyGameTime.Value: true } ? service.GameDateTimeUnix : dateTime.GetUnixTime();

    private sealed class Clock
    {
        public LifecycleEventContainer? Events { get; set; }

        public ILifeCycleService? Service { get; set; }
    }
}
