using System.Numerics;

namespace Tovlin.Ui.InGameNotifications;

/// <summary>The base of notices below the top bar. The player can tap them.</summary>
public class InGameNotificationView : Behaviour
{
    private const float PopTime = 0.3f;

    public Button Button = null!;

    private Tween? _animation;

    public GameNotification Notification { get; set; } = new();

    public virtual void Show() => Appear();

    public void Appear(Action? onComplete = null)
    {
        _animation?.Kill();
        Placement.LocalScale = Vector3.Zero;
        Object.SetActive(true);
        _animation = Placement.ScaleTo(1, PopTime, Ease.OutBack).OnComplete(() => onComplete?.Invoke());
    }

    public virtual void Hide()
    {
        _animation?.Kill();
        _animation = Placement.ScaleTo(0, PopTime, Ease.InBack).OnComplete(() => Object.SetActive(false));
    }
}

/// <summary>Shows the money that the last day has brought or cost.</summary>
public sealed class SalaryNotification : InGameNotificationView
{
    public Image Icon = null!;
    public Image Bg = null!;
    public Sprite BgRed = null!;
    public Sprite BgGreen = null!;
    public Sprite SalarySprite = null!;
    public Label Text = null!;

    public override void Show()
    {
        Icon.Sprite = SalarySprite;
        Bg.Sprite = Notification.Data is > 0d ? BgGreen : BgRed;
        Text.Text = Notification.Description;
        Appear();
    }
}

/// <summary>Tells the player that a story waits. It pulses, and is transparent while the guest's card says the same.</summary>
public sealed class StoryNotification : InGameNotificationView
{
    public override void Show() => Appear(() => Get<ScaleYoYoAnimation>()?.Animate());

    public override void Hide()
    {
        Get<ScaleYoYoAnimation>()?.Stop();
        base.Hide();
    }

    protected override void OnFrame()
    {
        var isVisible = ApplicationRoot.Context?.DynamicData.MainScreen.View is not { VisitorHint.ActiveSelf: true };
        var group = Object.GetOrAdd<Group>();
        (group.Alpha, group.BlocksPointer) = (isVisible ? 1 : 0, isVisible);
    }
}
