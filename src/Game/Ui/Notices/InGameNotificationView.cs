using System.Numerics;

namespace Tovlin.Ui.Notices;

/// <summary>A notice below the top bar that answers a tap.</summary>
public sealed class InGameNotificationView : Component
{
    private const float PopTime = 0.3f;

    public Image Icon = null!;
    public Label Text = null!;
    public Button Button = null!;

    /// <summary>Ends when it begins to go: tapped, out of date or after its time.</summary>
    public async Task Show(GameNotification notification, float seconds)
    {
        var isTapped = false;
        Button.ReBind(() => isTapped = true);
        Icon.Sprite = notification.Icon.Length > 0 ? World.Sprites.Find(PictureKeys.AddressOf(notification.Icon)) : null;
        Icon.Object.SetActive(Icon.Sprite is not null);
        Text.Text = notification.Description;
        Placement.StopAnimations();
        Placement.LocalScale = Vector3.Zero;
        Object.SetActive(true);
        Placement.ScaleTo(1, PopTime, Ease.OutBack);

        var end = Time.Elapsed + seconds;
        await Flow.Until(() => isTapped || Time.Elapsed >= end || notification.AutoCancelCheck?.Invoke() == true);
        Placement.ScaleTo(0, PopTime, Ease.InBack).OnComplete(() => Object.SetActive(false));
        (isTapped ? notification.ClickAction : notification.CancelAction)?.Invoke();
    }
}
