/*
 * Holds the controls and pictures of the settings page, which SettingsWindowService fills and
 * binds. The view itself only decides its layer, its type and how it closes.
 */
namespace Tovlin.Ui.Settings;

public sealed class SettingsWindowView : BaseScreenWindowView
{
    public UIButton Close = null!;
    public SwitchView Notification = null!;
    public SwitchView Sound = null!;
    public SwitchView Music = null!;
    public SwitchView Haptic = null!;
    public UIButton Language = null!;
    public UIButton RestorePurchase = null!;
    public UIButton PrivacyPolicy = null!;
    public UIButton TermOfUse = null!;
    public UIButton SupportReward = null!;
    public UIButton RemoveCharacter = null!;
    public UIButton Discord = null!;
    public Label AppVersion = null!;
    /// <summary>
    /// Shown on a switch whose setting is muted; ToggleCheck is shown otherwise.
    /// </summary>
    public Sprite ToggleCross = null!;
    public Sprite ToggleCheck = null!;
    public UiTapArea UserInfoTapArea = null!;
    /// <summary>
    /// Stays hidden until three quick taps on UserInfoTapArea.
    /// </summary>
    public Label UserInfoText = null!;

    public SettingsWindowView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.SettingsWindowView;

    protected override bool ClosesBeside => true;
}

/// <summary>A button for a setting that is on or off. Its picture shows which.</summary>
public sealed class SwitchView : Component
{
    public UIButton Button = null!;
    /// <summary>
    /// Gets its sprite from the service at each fill and after each tap on Button.
    /// </summary>
    public Image Face = null!;
}
