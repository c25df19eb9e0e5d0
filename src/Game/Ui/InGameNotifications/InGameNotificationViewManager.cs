using System.Collections;

namespace Tovlin.Ui.InGameNotifications;

/// <summary>Holds a view for each type of notice and shows one at a time.</summary>
public sealed class InGameNotificationViewManager : Component
{
    [Wired]
    private InGameNotificationView _salaryView = null!;

    [Wired]
    private InGameNotificationView _storyView = null!;

    private float _duration;
    private InGameNotificationView? _shown;
    private Routine? _showingCoroutine;

    /// <param name="duration">Seconds that a notice stays if it has no time of its own.</param>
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

    /// <summary>Hides a notice and marks it as shown, so that the next one can follow.</summary>
    public void Hide(InGameNotificationView view)
    {
        view.Notification.IsShown = true;
        view.Hide();
        _shown = null;
    }

    /// <summary>Hides the visible notice, whatever its type. Its <see cref="GameNotification.CancelAction"/> doesn't run.</summary>
    public void Cancel(GameNotificationType type)
    {
        _ = type;
        _showingCoroutine?.Stop();
        if (_shown is not null)
            Hide(_shown);
    }

    /// <summary>Shows a notice until its time is over or its check ends it early.</summary>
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
            // Also after an exception, or the next notices would wait for ever.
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
