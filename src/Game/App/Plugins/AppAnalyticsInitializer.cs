using Tovlin.Engine.Services;

namespace Tovlin.App.Plugins;

/// <summary>Finds out in the background whether events and crash reports can be sent.</summary>
public static class AppAnalyticsInitializer
{
    /// <summary>Whether events can be sent.</summary>
    public static bool Initialized => App is not null;

    /// <summary>Whether the check has ended, successfully or not.</summary>
    public static bool CompleteInitializationProcess => Current.IsChecked;

    /// <summary>The analytics service; null unless it is available.</summary>
    public static IAnalytics? App => Current.App;

    private static State Current => World.Current.Slot<State>();

    public static void StartAppAnalytics() => Check(World.Current.Outside.Analytics, Current).Forget("starting the analytics");

    private static async Task Check(IAnalytics service, State state)
    {
        try
        {
            if (await service.CheckAndFixDependencies())
                state.App = service;
        }
        finally
        {
            state.IsChecked = true;
        }
    }

    private sealed class State
    {
        public IAnalytics? App;
        public bool IsChecked;
    }
}
