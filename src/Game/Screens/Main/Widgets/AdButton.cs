namespace Tovlin.Screens.Main.Widgets;

/// <summary>A button that shows an advert. Adverts are always available, so its timer and its loading mark stay hidden.</summary>
public sealed class AdButton : UIButton
{
    public new Label Timer = null!;
    public Label AdText = null!;
    public SceneObject LoadingObject = null!;
    public SceneObject AdIcon = null!;
    public SceneObject Content = null!;
    public Panel Bg = null!;

    public PanelLook? NoAdSprite;
    public PanelLook? NormalSprite;
    public PanelLook? NoAdPressedSprite;
    public PanelLook? NormalPressedSprite;

    public bool AutoBindTimer { get; set; } = true;

    public AdRewardPlacement TimerPlacement { get; set; }

    /// <summary>The key of the button's text.</summary>
    public string Text { get; set; } = "";

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        if (Text.Length > 0)
            AdText.Text = Words.Text(Text);
        LoadingObject.SetActive(false);
        Bg.Look = NormalSprite;
        Button.StateChanged -= ShowPress;
        Button.StateChanged += ShowPress;
        Content.SetActive(true);
        Interactable = true;
        Timer.Object.SetActive(false);
    }

    /// <summary>Does nothing. If no advert is available, the player is told after his tap.</summary>
    public void SetAvailable(bool isAvailable) => _ = isAvailable;

    private void ShowPress(ButtonState state) =>
        Bg.Look = state == ButtonState.Pressed ? NormalPressedSprite ?? NormalSprite : NormalSprite;
}
