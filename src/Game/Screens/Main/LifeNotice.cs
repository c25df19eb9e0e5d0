namespace Tovlin.Screens.Main;

/// <summary>
/// Tells for a moment how a life got longer or shorter. It lies over every page, so that nobody hears of it later than it happens, and
/// far from what payday says. Taps go through it.
/// </summary>
public sealed class LifeNotice : Component
{
    private const float DropHeight = 60;
    private const float DropTime = 0.3f;
    private const float FadeTime = 0.25f;
    private const float ReadTime = 3.5f;

    public Group Group = null!;
    public Panel Bg = null!;
    public Image Icon = null!;
    public Label Reason = null!;
    public Label Reach = null!;
    public Label Months = null!;

    public PanelLook? LossLook;
    public PanelLook? GainLook;
    public Sprite? HealthIcon;
    public Sprite? TimeIcon;

    private double _end;

    public bool IsShown => Object.ActiveSelf;

    /// <summary>Ends when it is gone. What comes meanwhile takes its place, and is read as long.</summary>
    /// <param name="reason">Why, or nothing when the player has just seen why.</param>
    public async Task Show(string months, string reach, string reason, bool isLoss)
    {
        (Months.Text, Reach.Text, Reason.Text) = (months, reach, reason);
        Reason.Object.SetActive(reason.Length > 0);
        Months.Color = World.Views.Theme.Colors[isLoss ? "red-edge" : "money"];
        (Bg.Look, Icon.Sprite) = (isLoss ? LossLook : GainLook, reason.Length > 0 ? HealthIcon : TimeIcon);
        _end = Time.RealElapsed + ReadTime;
        if (IsShown)
            return;
        Object.Activate();
        Group.Alpha = 0;
        var place = Bg.Placement;
        place.LocalPosition = new(0, DropHeight, 0);
        place.MoveLocalY(0, DropTime, Ease.OutBack);

        // News may also come while it is going.
        while (Time.RealElapsed < _end)
        {
            Group.FadeTo(1, FadeTime);
            await Flow.While(() => Time.RealElapsed < _end);
            await Group.FadeTo(0, FadeTime).Ended;
        }

        Object.SetActive(false);
    }
}
