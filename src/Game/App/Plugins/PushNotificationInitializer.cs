namespace Tovlin.App.Plugins;

/// <summary>Waits for the system's side of notifications, for a few seconds at most.</summary>
public static class PushNotificationInitializer
{
    private const int PatienceMs = 5000;
    private const int LookMs = 500;

    public static async Task Start()
    {
        var notifications = World.Current.Outside.Notifications;
        notifications.AddChannel("com.orvanel.tovlin", "Tovlin", "Tovlin");
        for (var waited = 0; !notifications.IsReady; waited += LookMs)
        {
            if (waited >= PatienceMs)
            {
                Log.Error("PushNotificationInitializer can't initialize: the system's notifications did not answer");
                return;
            }

            await Flow.Delay(LookMs);
        }
    }
}
