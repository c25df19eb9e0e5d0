using Tovlin.Engine.Services;

namespace Tovlin.App.Plugins;

/// <summary>Sets up the system's notifications, and waits a few seconds at most until they are ready.</summary>
public static class PushNotificationInitializer
{
    private const int TimeoutMs = 5000;
    private const int CheckMs = 500;

    private static readonly NotificationService.ChannelData Names = TovlinPushNotificationService.Channel;

    private static readonly NotificationChannel Channel = new(Names.Id, Names.Name, Names.Desc)
    {
        PopsUp = true,
        ShowsBadge = true,
        Vibrates = true,
        IsPublicOnLockScreen = true,
    };

    /// <summary>The notification manager; none until notifications are set up.</summary>
    public static INotifications? Instance => World.Current.Slot<State>().Instance;

    /// <param name="template">The template of a notification manager that the build has; if empty, that of the system is used.</param>
    public static async Task Start(string template)
    {
        var world = World.Current;
        var own = template.Length > 0 ? world.Views.Create(template).Get<INotifications>() : null;
        var manager = world.Slot<State>().Instance = own ?? world.Outside.Notifications;
        manager.AddChannel(Channel);
        try
        {
            await WaitUntilReady(manager);
        }
        catch (Exception e)
        {
            Log.Error("PushNotificationInitializer can't initialize " + e.Message);
        }
    }

    private static async Task WaitUntilReady(INotifications manager)
    {
        for (var waited = 0; !manager.IsReady; waited += CheckMs)
        {
            if (waited >= TimeoutMs)
                throw new TimeoutException("because the system's notifications did not answer");
            await Flow.Delay(CheckMs);
        }
    }

    private sealed class State
    {
        public INotifications? Instance;
    }
}
