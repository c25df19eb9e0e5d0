using R3;

namespace Tovlin.Ui.Dialogs;

/// <summary>
/// The second-chance dialog. An ill or sad hero recovers for free. At the end of his years, the player watches an advert or lets him go.
/// The countdown in the heart has no effect.
/// </summary>
public sealed class ReanimationDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<ReanimationDialogView>(context, api, ui)
{
    private const float BeatTime = 0.3f;
    private const float BeatScale = 1.1f;
    private const float DuskTime = 0.4f;

    /// <summary>
    /// The guests who may help the hero up, by what he suffers from. "" stands for Dot or the cat, who are part of the scene's template.
    /// </summary>
    private static readonly Dictionary<DeathType, string[]> Helpers = new()
    {
        [DeathType.Health] = ["", "action_event_13", "action_event_28"],
        [DeathType.Joy] = ["", "action_event_17", "action_event_23"],
    };

    private int _reanimationTime = 10;
    private int _currentReanimationTime = 10;
    private ReanimationDialogData _dialogData = new();
    private bool _isActiveAndEnabled;

    /// <summary>The index of the helper in <see cref="Helpers"/>.</summary>
    private int _helper;

    public override ViewType ViewType => TovlinViewType.ReanimationDialogView;

    private bool IsFree => _dialogData.Type is DeathType.Health or DeathType.Joy;

    /// <summary>Shows the dialog and ends when it has closed. The answer comes through the callback.</summary>
    public async Task Show(ReanimationDialogData data)
    {
        if (IsViewActive)
            return;
        _dialogData = data;
        await ShowAndWait();
    }

    protected override Task DoFill(ReanimationDialogView view)
    {
        _isActiveAndEnabled = true;
        _api.FadeMusic(0);
        var (title, description, button) = KeysOf(_dialogData.Type);
        _helper = IsFree ? Chance.Shared.Next(Helpers[_dialogData.Type].Length) : 0;
        _view.Title.Text = Text(title);
        var settings = _context.StaticData.GeneralSettings;
        _view.Description.Text = IsFree
            ? Text(description, settings.LifetimeLowHealthBorder, Text($"{description}.{_helper + 1}"))
            : Text(description, settings.ReanimationLifetimeMonths);
        FillScene();
        _currentReanimationTime = _reanimationTime = _context.StaticData.GeneralSettings.reanimation_time;
        FillButtons(Text(button));
        _view.ProgressBarContent.Set(1, $"{_currentReanimationTime}");
        AnimateHeart(_view).Forget("animating the heart");
        return Task.CompletedTask;
    }

    protected override void DoRelease()
    {
        _isActiveAndEnabled = false;
        if (!IsFree)
            _dynamic.MainScreen.TopBarView.OrNull()?.Rest(false);
    }

    // The last two letters of the button's key are Cyrillic in all text tables.
    private static (string Title, string Description, string Button) KeysOf(DeathType type) => type switch
    {
        DeathType.Health => ("ui.reanimation.dialog.health.title", "ui.reanimation.dialog.health.message",
            "ui.reanimation.dialog.button.health.\u043e\u043a"),
        DeathType.Joy =>
            ("ui.reanimation.dialog.health.title", "ui.reanimation.dialog.joy.message", "ui.reanimation.dialog.button.health.\u043e\u043a"),
        DeathType.Age => ("ui.reanimation.dialog.age.title", "ui.reanimation.dialog.age.message", "ui.reanimation.dialog.age.button.ad"),
        _ => ("ui.reanimation.dialog.title", "ui.reanimation.dialog.message", "ui.reanimation.dialog.button.ad"),
    };

    private void FillScene()
    {
        var isFirst = IsFree && _helper == 0;
        _view.Evening.Soup.SetActive(isFirst && _dialogData.Type == DeathType.Health);
        _view.Evening.Silliness.SetActive(isFirst && _dialogData.Type == DeathType.Joy);
        if (!IsFree)
            ShowEveningSky();
        _view.Evening.Fill(_api, IsFree ? Emotion.Sad : Emotion.Neutral).Forget("showing the people of the evening scene");
        if (!IsFree || isFirst)
            return;
        _api.Services.RelationAnimation.DressGuest(_view.Evening.Helper, Helpers[_dialogData.Type][_helper]);
        _view.Evening.Helper.Play("worry", loop: true);
    }

    private void ShowEveningSky()
    {
        _view.Dusk.Alpha = 0;
        _view.Dusk.Object.SetActive(true);
        _view.Dusk.FadeTo(1, DuskTime);
        _dynamic.MainScreen.TopBarView.OrNull()?.Rest(true);
    }

    private void FillButtons(string text)
    {
        _view.AdButton.Object.SetActive(!IsFree);
        _view.CloseButton.Object.SetActive(!IsFree);
        if (IsFree)
        {
            _view.GiveUpButton.Dress("good");
            _view.GiveUpButton.Label!.Text = text;
            _view.GiveUpButton.ReBind(OnReanimate);
            _view.BackButton = _view.GiveUpButton.Button;
            return;
        }

        _api.UiTools.ButtonText(_view.AdButton, _api.UiTools.AdRawText(text));
        _view.GiveUpButton.Label!.Text = Text("ui.reanimation.dialog.button.die");
        _view.CloseButton.Dress("close-quiet");
        _view.CloseButton.ReBind(Close);
        _view.AdButton.ReBind(OnAd);
        if (_dynamic.PlayerInfo.Dead == DeathType.Age)
        {
            _collector.Add(_context.Events.PlayerInfo.AgeLeftChanged
                .Where(_ => _isActiveAndEnabled && _dynamic.PlayerInfo.Dead == DeathType.None)
                .Subscribe(_ => LiveOn()));
        }

        _view.GiveUpButton.ReBind(() => OnGiveUp().Forget("asking whether the life shall end"));
    }

    public void OnReanimate()
    {
        _api.UnFadeMusic();
        Decide(true);
    }

    /// <summary>Shows an advert. If the player breaks it off, the dialog stays open and he can choose again.</summary>
    public void OnAd() => _api.Ad.ShowAd(AdRewardPlacement.reanimation, OnReanimate);

    /// <summary>Closes the dialog without an answer, because what the player has bought in the shop lets the hero live on.</summary>
    private void LiveOn()
    {
        _api.Services.AdTicketsDialog.Hide();
        _api.UnFadeMusic();
        Close();
    }

    public async Task OnGiveUp()
    {
        // The question covers only a part of the description, so the description is hidden meanwhile.
        _view.Description.FadeTo(0, CanvasFadeTime);
        if (await _ui.AskToEndLife() == true)
            Decide(false);
        else
            _view.Description.FadeTo(1, CanvasFadeInTime);
    }

    /// <summary>Calls back once. An advert may end after the player has let the hero go.</summary>
    private void Decide(bool isRevived)
    {
        if (!_isActiveAndEnabled)
            return;
        _isActiveAndEnabled = false;
        _dialogData.Callback?.Invoke(isRevived);
        Hide();
    }

    public void Close()
    {
        _isActiveAndEnabled = false;
        Hide();
    }

    private async Task AnimateHeart(ReanimationDialogView view)
    {
        var heart = view.ProgressBarContent.Placement;
        while (_isActiveAndEnabled && view == _view)
        {
            await heart.ScaleTo(BeatScale, BeatTime).Ended;
            if (_currentReanimationTime > 0 && _isActiveAndEnabled)
                CountDown();
            await Flow.Delay(100);
            if (!view.Exists())
                return;
            await heart.ScaleTo(1, BeatTime).Ended;
            await Flow.Delay(300);
        }
    }

    private void CountDown()
    {
        _api.PlaySound("HeartBeat", 0.6f);
        _api.Services.Haptic.Play(HapticType.Medium);
        _currentReanimationTime--;
        UpdateCounter();
    }

    public void UpdateCounter() =>
        _view.ProgressBarContent.SetAnimated((float)_currentReanimationTime / _reanimationTime, $"{_currentReanimationTime}");
}
