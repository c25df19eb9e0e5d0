namespace Tovlin.Ui.Notices;

/// <summary>Notices that come up over the game for a while, one after the other.</summary>
public sealed class InGameNotificationService(Context context) : IService
{
    private readonly InGameNotificationContainer.Static _static = context.StaticData.InGameNotification;
    private readonly InGameNotificationContainer.Dynamic _dynamic = context.DynamicData.InGameNotification;

    public void AddNotification(GameNotification notification)
    {
        _dynamic.Queue.Enqueue(notification);
        Update();
    }

    /// <summary>Once a second: shows the next one when the last is gone.</summary>
    public void Update()
    {
        if (_dynamic.Current is { IsShown: false } || !_dynamic.Queue.TryDequeue(out var next))
            return;
        _dynamic.Current = next;
        Show(next).Forget("showing a notice");
    }

    private async Task Show(GameNotification notification)
    {
        try
        {
            if (World.Current.Registry.Find<InGameNotificationView>(includeInactive: true) is { } view)
                await view.Show(notification, notification.Duration > 0 ? notification.Duration : _static.Duration);
        }
        finally
        {
            notification.IsShown = true;
        }
    }
}
