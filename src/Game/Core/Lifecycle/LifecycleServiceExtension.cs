namespace Tovlin.Core.Lifecycle;

/// <summary>The game clock for those who were handed no services.</summary>
public static class LifecycleServiceExtension
{
    private static Clock Own => World.Current.Slot<Clock>();

    public static void Initialize(LifecycleEventContainer eventContainer, ILifeCycleService service) =>
        (Own.Events, Own.Service) = (eventContainer, service);

    /// <summary>Whole seconds since 1970 by the game clock; by the given moment until that clock has started.</summary>
    public static double GameTime(this DateTime dateTime) =>
        Own is { Service: { } service, Events.IsReadyGameTime.Value: true } ? service.GameDateTimeUnix : dateTime.GetUnixTime();

    private sealed class Clock
    {
        public LifecycleEventContainer? Events { get; set; }

        public ILifeCycleService? Service { get; set; }
    }
}
