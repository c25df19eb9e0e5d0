using R3;

namespace Tovlin.Ui.InGameNotifications;

/// <summary>Shows short notices over the game, one after the other.</summary>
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

    /// <summary>Runs once a second and shows the next notice if it is due.</summary>
    /// <param name="elapsed">Not used: every notice counts its own time.</param>
    public void Update(float elapsed = 0)
    {
        _ = elapsed;
        ShowNext();
    }

    /// <summary>Shows the next notice, if there is one and the last has closed.</summary>
    public void ShowNext()
    {
        if (_dynamic.Current is { IsShown: false } || !_dynamic.Queue.TryDequeue(out var next))
            return;
        _dynamic.Current = next;
        Show(next);
    }

    /// <summary>Shows a notice. Without a scene that can show it, the notice counts as shown at once.</summary>
    public void Show(GameNotification notification)
    {
        if (_manager.Exists())
            _manager.Show(notification);
        else
            notification.IsShown = true;
    }

    public void Cancel(GameNotificationType type) => _manager.OrNull()?.Cancel(type);

    /// <summary>Drops all notices at the end of a life, because they belong to it.</summary>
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
