namespace Tovlin.Screens.Main.Widgets;

public sealed class TimedModifierIconView : GameBehaviour
{
    public ScaleYoYoAnimation Animation = null!;
    public Label TimerText = null!;
    public Image Icon = null!;
    public UIButton Button = null!;

    /// <summary>The position of the bubble that explains the icon.</summary>
    public Placement InfoView = null!;

    public TimedModifierViewData? Data { get; set; }

    /// <summary>For other code that wants to know about taps. The panel itself binds the button instead.</summary>
    public Action? OnClickEvent { get; set; }

    /// <summary>Checked whenever the icon becomes visible. If it returns true, the icon pulses.</summary>
    public Func<bool>? WantsAttention { get; set; }

    protected override void OnEnabled()
    {
        if (WantsAttention?.Invoke() == true)
            Animation.Animate();
    }
}

/// <summary>The row of icons for active boosts, and the bubble that explains them.</summary>
public sealed class TimedModifiersPanelView : GameBehaviour
{
    public GridView GridView = null!;
    public SceneObject TextBubble = null!;
    public Label InfoBubbleText = null!;
}
