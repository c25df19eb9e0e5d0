using System.Collections;

namespace Tovlin.Ui.InGameNotifications;

/// <summary>Has a view for each kind of notice, and shows one of them at a time.</summary>
public sealed class InGameNotificationViewManager : Component
{
    [Wired]
    private InGameNotificationView _salaryView = null!;

    [Wired]
    private InGameNotificationView _storyView = null!;

    private float _duration;
    private InGameNotificationView? _shown;
    private Routine? _showingCoroutine;

    /// <param name="duration">Seconds for a notice that doesn't say how long it stays.</param>
    public void Init(float duration)
    {
        _duration = duration;
        foreach (var view in new[] { _salaryView, _storyView })
            view.Button.ReBind(() => OnClick(view));
    }

    public void Show(GameNotification notification)
    {
        Cancel(notification.Type);
        _shown = notification.Type == GameNotificationType.Story ? _storyView : _salaryView;
        _shown.Notification = notification;
        _showingCoroutine = this.StartRoutine(ShowEnumerator(_shown, notification.Duration > 0 ? notification.Duration : _duration));
    }

    /// <summary>Lets it go and makes way for the next.</summary>
    public void Hide(InGameNotificationView view)
    {
        view.Notification.IsShown = true;
        view.Hide();
        _shown = null;
    }

    /// <summary>Takes away what is seen, of whatever kind. Nobody hears of it.</summary>
    public void Cancel(GameNotificationType type)
    {
        _ = type;
        _showingCoroutine?.Stop();
        if (_shown is not null)
            Hide(_shown);
    }

    /// <summary>Shows the view until its time is over or its notice is out of date.</summary>
    public IEnumerator ShowEnumerator(InGameNotificationView view, float duration)
    {
        var notification = view.Notification;
        try
        {
            view.Show();
            for (var isCancelled = false; duration >= 0 && !isCancelled; duration -= (float)Time.FixedDelta)
            {
                isCancelled = notification.AutoCancelCheck?.Invoke() == true;
                yield return Pause.FixedStep;
            }
        }
        finally
        {
            // A notice that fails must not hold up those behind it.
            if (!notification.IsShown)
                Hide(view);
        }

        notification.CancelAction?.Invoke();
    }

    public void OnClick(InGameNotificationView view)
    {
        if (view != _shown)
            return;
        Cancel(view.Notification.Type);
        view.Notification.ClickAction?.Invoke();
    }
}
