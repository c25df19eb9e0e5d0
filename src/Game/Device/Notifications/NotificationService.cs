/*
 * Keeps the system's planned notifications in step with the game. Changes of work, education or
 * deposits, a new mute setting and the loss of focus lead to ReSchedule, which clears the old plan
 * and lets the derived class build a new one through ScheduleNotification and Push. Gaining focus
 * only clears. Until Initialize has supplied the notification manager, planning, cancelling and
 * pushing do nothing.
 */
using R3;
using Tovlin.Engine.Services;

namespace Tovlin.Device.Notifications;

public interface INotificationService : IService
{
    ReadOnlyReactiveProperty<bool> Mute { get; }

    void SetMute(bool mute);

    void ReSchedule();

    void CancelAll();
}

/// <summary>
/// Plans reminders when the player leaves or his life changes, and cancels them when he is back. The derived class decides what they say.
/// </summary>
public abstract class NotificationService : INotificationService
{
    private readonly ReactiveProperty<bool> _mute = new(false);
    private readonly LifecycleEventContainer _lifecycleEvents;
    private readonly SettingsDynamicContainer _settingsDynamic;
    private readonly AnalyticService _analytic;
    private INotifications? _notificationsManager;

    protected NotificationService(Context context)
    {
        var events = context.Events;
        (_settingsDynamic, _analytic, _lifecycleEvents) = (context.DynamicData.Settings, context.Services.Analytic, events.Lifecycle);
        // Shares the property object itself, so whoever watches it through the settings events
        // sees each change made here.
        events.Settings.MuteNotifications = _mute;
        events.SaveLoad.BeforeGameStart += OnGameAwake;
        events.SaveLoad.AfterDataLoaded += Load;
        events.SaveLoad.BeforeDataSave += Save;
        Observable.Merge(
                events.Work.OnWorkChanged.AsUnitObservable(),
                events.Education.OnEducationChange,
                events.Bank.OnSetDeposit,
                events.Bank.OnClaimDeposit.AsUnitObservable())
            .Subscribe(_ => ReSchedule());
    }

    public virtual ReadOnlyReactiveProperty<bool> Mute => _mute;

    public virtual void SetMute(bool mute)
    {
        // The value must change first, because ReSchedule reads it to decide whether to plan anew
        // or only to cancel.
        _mute.Value = mute;
        ReSchedule();
    }

    /// <summary>Notes that the game may plan notifications.</summary>
    public void PassPermission() => _settingsDynamic.NotificationPermissionPassed = true;

    /// <summary>
    /// Connects this service with the system's notifications; nothing is planned before. Also reports a notification that has opened the
    /// game.
    /// </summary>
    public void Initialize()
    {
        _notificationsManager = PushNotificationInitializer.Instance;
        if (_notificationsManager?.Opened?.Data is { Length: > 0 } data)
            _analytic.OnPushNotificationClicked(data);
    }

    public virtual void ReSchedule()
    {
        if (_notificationsManager is null)
            return;
        // Clearing comes before the mute check: a muted player is left with no plan, and others
        // don't get the same reminders twice.
        CancelAll();
        if (!_mute.Value)
            ScheduleNotification();
    }

    public virtual void CancelAll()
    {
        _notificationsManager?.CancelAll();
        _notificationsManager?.DismissAll();
    }

    public abstract void ScheduleNotification();

    public abstract ChannelData GetChannelInfo();

    public void OnFocus() => OnFocusImpl(true);

    public void OnUnFocus() => OnFocusImpl(false);

    public void Push(string title, string body, TimeSpan delay, TimeSpan? repeatInterval = null) =>
        Push(title, body, delay, repeatInterval, null);

    public void Push(string title, string body, TimeSpan delay, string? data) => Push(title, body, delay, null, data);

    /// <summary>
    /// The other overloads that take a title end here. The delay counts from the local time now,
    /// and empty data is replaced by the texts: title "Work" and body "Hurry" give "Work, Hurry".
    /// The data is thus never empty, which Initialize requires before it reports an opened
    /// notification.
    /// </summary>
    public void Push(string title, string body, TimeSpan delay, TimeSpan? repeatInterval, string? data) => Push(new LocalNotification
    {
        Title = title,
        Body = body,
        DeliveryTime = Time.LocalNow + delay,
        ClosesWhenTapped = true,
        SmallIcon = "icon_0",
        LargeIcon = "icon_1",
        RepeatInterval = repeatInterval,
        ShowsTime = true,
        IsExpanded = true,
        Data = string.IsNullOrEmpty(data) ? $"{title}, {body}" : data,
    });

    public void Push(LocalNotification notification) => _notificationsManager?.Schedule(notification);

    /// <summary>
    /// Sets the mute value directly instead of through SetMute, so loading doesn't plan anything by
    /// itself.
    /// </summary>
    public void Load(PersistentData data) =>
        (_mute.Value, _settingsDynamic.NotificationPermissionPassed) =
            (data.Settings.MuteNotifications, data.Settings.NotificationPermissionPassed);

    public void Save(PersistentData data) =>
        (data.Settings.MuteNotifications, data.Settings.NotificationPermissionPassed) =
            (_mute.Value, _settingsDynamic.NotificationPermissionPassed);

    private void OnGameAwake()
    {
        // Focus is followed only from the start of the game, and the plan left from before is
        // cleared at that moment.
        _lifecycleEvents.ApplicationFocus.Subscribe(OnFocusImpl);
        CancelAll();
    }

    private void OnFocusImpl(bool inFocus)
    {
        // Focus changes are ignored while the manager is missing or not ready. Otherwise the plan
        // is updated first, and the manager is told of the new focus afterwards.
        if (_notificationsManager is not { IsReady: true } manager)
            return;
        if (inFocus)
            CancelAll();
        else
            ReSchedule();
        manager.SetFocus(inFocus);
    }

    public readonly record struct ChannelData(string Id, string Name, string Desc);
}
