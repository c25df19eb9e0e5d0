using R3;

namespace Tovlin.Ui.InGameNotifications;

/// <summary>Notices that come up over the game for a while, one after the other.</summary>
public sealed class InGameNotificationService : IService
{
    private const int FindViewsStep = 3;

    private readonly InGameNotificationContainer.Static _static;
    private readonly InGameNotificationContainer.Dynamic _dynamic;
    private InGameNotificationViewManager? _manager;

    public InGameNotificationService(Context context)
    {
        (_static, _dynamic) = (context.StaticData.InGameNotification, context.DynamicData.InGameNotification);
        context.Events.SaveLoad.LoadAfterDeath += _ => DropAll();
        context.Events.Loading.OnLoadStep.Where(step => step == FindViewsStep).Subscribe(_ => FindManager());
    }

    public void AddNotification(GameNotification notification)
    {
        _dynamic.Queue.Enqueue(notification);
        Update();
    }

    /// <summary>Once a second.</summary>
    /// <param name="elapsed">Makes no difference: every notice counts its own time.</param>
    public void Update(float elapsed = 0)
    {
        _ = elapsed;
        ShowNext();
    }

    /// <summary>Shows the next one, when the last is gone.</summary>
    public void ShowNext()
    {
        if (_dynamic.Current is { IsShown: false } || !_dynamic.Queue.TryDequeue(out var next))
            return;
        _dynamic.Current = next;
        Show(next);
    }

    /// <summary>Where nobody can see it, it is over at once.</summary>
    public void Show(GameNotification notification)
    {
        if (_manager.Exists())
            _manager.Show(notification);
        else
            notification.IsShown = true;
    }

    public void Cancel(GameNotificationType type) => _manager.OrNull()?.Cancel(type);

    /// <summary>They tell of the life that has ended.</summary>
    private void DropAll()
    {
        _dynamic.Queue.Clear();
        Cancel(GameNotificationType.Story);
        _dynamic.Current = null;
    }

    private void FindManager()
    {
        _manager = World.Current.Registry.Find<InGameNotificationViewManager>(includeInactive: true);
        _manager?.Init(_static.Duration);
    }
}
