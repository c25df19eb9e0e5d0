/*
 * Connects the controls of the settings page to the services, the session and the links, and shows
 * the stored settings on them. DoFill does this wiring on each fill and hides the player's ids
 * again. From then on the page is driven by taps: a switch writes through its service and reads
 * the setting back, while taps on the info area are counted in OnPointerClick until OnTripleClick
 * reveals the ids. The count and the time of the last tap are kept here, not in the view.
 */
namespace Tovlin.Ui.Settings;

/// <summary>The settings page: sound, language and similar, links, and the start of a new life.</summary>
public sealed class SettingsWindowService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<SettingsWindowView>(context, api, ui)
{
    private const float TripleClickThreshold = 1;

    private int _clickCount;
    /// <summary>
    /// Makes the gap before the very first tap infinite, so that counting starts at 1.
    /// </summary>
    private double _lastClickTime = double.NegativeInfinity;

    public override ViewType ViewType => TovlinViewType.SettingsWindowView;

    private SettingsEventsContainer Settings => _context.Events.Settings;

    private GeneralSettingContainer.Static General => _context.StaticData.GeneralSettings;

    private Services Services => _api.Services;

    /// <summary>
    /// A call while the page is already active is ignored.
    /// </summary>
    public void Show()
    {
        if (!IsViewActive)
            ShowImpl();
    }

    protected override Task DoFill(SettingsWindowView view)
    {
        _api.PlaySound("PopupOpen");
        FillSwitches();
        FillLanguage();
        FillLinks();
        _view.RemoveCharacter.Object.SetActive(!_dynamic.Ftue.FtueEnabled);
        _view.RemoveCharacter.ReBind(() => _api.Session.RemoveCharacter().Forget("asking for a new life"));
        _view.AppVersion.Text = VersionText();
        // Clears ids that an earlier triple tap may have left, so they have to be asked for again.
        _view.UserInfoText.Text = "";
        _view.UserInfoText.Object.SetActive(false);
        // Assigned rather than added, so filling the page again leaves a single handler and no tap
        // counts twice.
        _view.UserInfoTapArea.OnClick = OnPointerClick;
        return Task.CompletedTask;
    }

    /// <summary>
    /// A tap sends the opposite of the current setting and then reads it again for the picture. The
    /// mute action must therefore have changed the setting by the time it returns, or the old
    /// picture stays. Muted shows the cross, not muted the check.
    /// </summary>
    private static void InitToggle(SettingsWindowView view, SwitchView toggle, Func<bool> isMuted, Action<bool> mute)
    {
        toggle.Button.ReBind(() =>
        {
            mute(!isMuted());
            UpdateToggle();
        });
        UpdateToggle();

        void UpdateToggle() => toggle.Face.Sprite = isMuted() ? view.ToggleCross : view.ToggleCheck;
    }

    private void FillSwitches()
    {
        InitToggle(_view, _view.Sound, () => Settings.MuteSound.CurrentValue, Services.Sound.SetMute);
        InitToggle(_view, _view.Music, () => Settings.MuteMusic.CurrentValue, Services.Music.SetMute);
        InitToggle(_view, _view.Haptic, () => Settings.MuteHaptic.Value, Services.Haptic.Mute);
        InitToggle(_view, _view.Notification, () => Settings.MuteNotifications.CurrentValue, Services.Notification.SetMute);

        // Hide the switches for what the device can't do.
        var outside = World.Current.Outside;
        _view.Haptic.Object.SetActive(outside.Haptics.IsThere);
        _view.Notification.Object.SetActive(outside.Notifications.IsShown);
    }

    private void FillLanguage()
    {
        // The localized title doubles as the name of the current language. The dialog compares it
        // with the keys of the languages, so the two must match exactly for the current one to be
        // marked.
        _view.Language.ReBind(() => Services.ChangeLanguage.Show(General.languages, Text("ui.locale.title")).Forget("choosing a language"));
        _view.Subscribe(Services.Localization.CurrentLanguage, () => _view.Language.Label!.Text = Text("ui.locale.title"), true);
    }

    /// <summary>Fills the links and support buttons. Hides those that lead nowhere in this build.</summary>
    private void FillLinks()
    {
        Link(_view.PrivacyPolicy, "/privacy-policy");
        Link(_view.TermOfUse, "/terms-of-use");
        _view.Discord.Object.SetActive(_api.HasCommunity);
        _view.Discord.ReBind(_api.GotoDiscord);
        _view.SupportReward.Object.SetActive(General.SupportRewardEnabled);
        _view.SupportReward.ReBind(() => Services.SupportReward.ShowWindow().Forget("asking for a code"));
        _view.RestorePurchase.ReBind(Services.IAP.RestorePurchases);

        static void Link(UIButton button, string page)
        {
            var site = BuildInfo.Instance.PublisherSite;
            // Without a site the button is hidden. Each page begins with a slash, which joins it
            // to the site.
            button.Object.SetActive(site.Length > 0);
            button.ReBind(() => World.Current.Links.Open(site + page));
        }
    }

    private string VersionText()
    {
        var device = World.Current.Device;
        return $"{_dynamic.Version.Balance.Name} {device.AppVersion} {(device.IsDevelopment ? "D" : "R")}";
    }

    /// <summary>Shows the ids that a support team asks for after three quick taps beside the version.</summary>
    public void OnPointerClick()
    {
        var now = Time.RealElapsed;
        // The gap is measured from the previous tap, not from the first. Taps at 10.0, 10.8 and
        // 11.6 count 1, 2, 3, although they span 1.6 seconds; a third tap at 12.0 would come 1.2
        // seconds after the second and start again at 1.
        _clickCount = now - _lastClickTime <= TripleClickThreshold ? _clickCount + 1 : 1;
        _lastClickTime = now;
        if (_clickCount < 3)
            return;
        // Without this, a quick fourth tap would count as 4 and trigger again; now it counts as 1.
        _clickCount = 0;
        OnTripleClick();
    }

    public void OnTripleClick()
    {
        var device = World.Current.Device;
        var adId = AdAnalyticsService.AttributionAdId ?? "-";
        _view.UserInfoText.Object.SetActive(true);
        _view.UserInfoText.Text =
            $"UID: {(device.Id.Length > 0 ? device.Id : "-")}\nADID: {adId}\n{CurrentBuildType.buildType}";
    }
}
