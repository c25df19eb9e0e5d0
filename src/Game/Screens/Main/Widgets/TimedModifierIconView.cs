namespace Tovlin.Screens.Main.Widgets;

public sealed class TimedModifierIconView : GameBehaviour
{
    public ScaleYoYoAnimation Animation = null!;
    public Label TimerText = null!;
    public Image Icon = null!;
    public UIButton Button = null!;

    /// <summary>Where the bubble comes.</summary>
    public Placement InfoView = null!;

    public TimedModifierViewData? Data { get; set; }

    /// <summary>For a host that wants to hear of taps. The panel binds the button itself.</summary>
    public Action? OnClickEvent { get; set; }

    /// <summary>Asked whenever the icon is seen again.</summary>
    public Func<bool>? WantsAttention { get; set; }

    protected override void OnEnabled()
    {
        if (WantsAttention?.Invoke() == true)
            Animation.Animate();
    }
}

/// <summary>The row of what runs for a while, and the bubble that explains it.</summary>
public sealed class TimedModifiersPanelView : GameBehaviour
{
    public GridView GridView = null!;
    public SceneObject TextBubble = null!;
    public Label InfoBubbleText = null!;
}
