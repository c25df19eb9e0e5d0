/*
 * Connects the gym's window to the rules in GymService. DoFill binds the buttons, draws everything
 * once and then listens to OnUpdated and to a timer of one second. A click calls GymService, whose
 * event usually leads back to Refresh, which updates the bar, the buttons and the room. Claim
 * raises no event, so Collect updates these itself and moves the bar last. The timer only
 * refreshes the button of the running activity.
 */
using R3;

namespace Tovlin.Features.Gyms;

/// <summary>The gym, where the hero gets stronger. Four activities take some time each; tapping the hero adds a few points.</summary>
public sealed partial class GymWindowService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<GymWindowView>(context, api, ui)
{
    private const int TapAreaClicksPerReward = 4;
    /// <summary>
    /// How long Collect waits between starting the flying reward and moving the bar.
    /// </summary>
    private const int ProgressDelayMs = 1200;

    private static readonly TimeSpan TapAreaRewardCooldown = TimeSpan.FromMilliseconds(330);

    /// <summary>The activities; the last entry is for the hero at rest.</summary>
    private static readonly (string NameKey, string Sprite, string Move)[] Activities =
    [
        ("ui.gym.football", "gym_football", "Football"),
        ("ui.gym.rock-climbing", "gym_rock_climbing", "Climbing"),
        ("ui.gym.boxing", "gym_boxing", "Boxing"),
        ("ui.gym.rocking_chair", "gym_rocking_chair", "Rowing"),
        ("ui.gym.reception", "gym_reception", ""),
    ];

    /// <summary>
    /// Taps not yet turned into a point; those made during the cooldown count as well.
    /// </summary>
    private int _tapAreaClicks;
    private DateTime _nextTapAreaRewardTime;
    /// <summary>
    /// The activity whose room is on screen, kept so that a refresh doesn't restart the hero's
    /// movement.
    /// </summary>
    private int _shownActivity;

    public override ViewType ViewType => TovlinViewType.GymWindowView;

    private GymService Gym => _context.Services.Gym;

    private GymContainer.Dynamic State => _dynamic.Gym;

    private UiToolsHub Tools => _api.UiTools;

    public void Show() => ShowImpl();

    protected override Task DoFill(GymWindowView view)
    {
        (_tapAreaClicks, _nextTapAreaRewardTime) = (0, default);
        _view.TapArea?.OnClick = OnTapAreaClick;
        _view.AdButton.ReBind(OnAdClick);
        for (var i = 0; i < _view.ActivityButtons.Count; i++)
        {
            // The lambda needs its own copy. The loop variable is shared, so all buttons would
            // otherwise pass the final count as their index.
            var index = i;
            _view.ActivityButtons[i].Button.ReBind(() => OnActivityClick(index).Forget("training"));
        }

        _api.UpdateDaskAnimation(_view.Character);
        // This matches no activity, not even NoActivity (-1), so the first Refresh draws the room
        // even when the hero is at rest.
        _shownActivity = int.MinValue;
        Refresh(immediate: true);
        _collector.Add(_context.Events.Gym.OnUpdated.Subscribe(_ => Refresh(immediate: false)));
        _collector.Add(Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => UpdateTimers()));
        WhenLanguageChanges(() => Refresh(immediate: true));
        return Task.CompletedTask;
    }

    /// <summary>
    /// Stops the bar's sequence, whose callbacks write to the view.
    /// </summary>
    protected override void DoRelease() => _animationSequence?.Kill();

    private void SetGymButtonText(int index) =>
        Tools.ButtonText(_view.ActivityButtons[index].Button, Text(Activities.ByIndexOrLast(index).NameKey));

    /// <summary>
    /// Uses the real level, unlike the button texts, which follow the level that the bar shows.
    /// </summary>
    private int GetActivityReward(int index) => Gym.GetCurrentLevelPrototype() is { } level ? Gym.Points(level, index) : 0;

    private void Refresh(bool immediate)
    {
        if (!_view.Exists())
            return;
        AnimateProgress(immediate);
        UpdateButtons();
        UpdateGymBackground();
    }

    /// <summary>Shows the room of the present activity, and the hero's movement.</summary>
    private void UpdateGymBackground()
    {
        if (!_view.Exists() || State.CurrentActivityIndex == _shownActivity)
            return;
        _shownActivity = State.CurrentActivityIndex;
        // Without an activity the index is -1, which selects the last entry, the reception with no
        // movement of its own.
        var activity = Activities.ByIndexOrLast(_shownActivity);
        Tools.SetSpriteImmediate(_view.GymBack, activity.Sprite);
        // Falls back to the first background if the activity has none, so the list must have at
        // least one entry.
        _view.GymStretchBg.Sprite = (_view.GymStretchBgs.ByIndexOrDefault(_shownActivity) ?? _view.GymStretchBgs[0]).Sprite;
        if (activity.Move.Length > 0)
            _view.Character.Animation.AnimateEmotion(activity.Move);
        else
            _api.UpdateDaskAnimation(_view.Character);
    }

    private void UpdateButtons()
    {
        if (!_view.Exists())
            return;
        // The shown level may lag behind during the animation, while the check for the highest
        // level below uses the real one.
        var level = GetVisualLevelPrototype();
        var isStrongest = Gym.IsMaxLevel();
        _view.Purpose.SetActive(!isStrongest);
        _view.Strongest.SetActive(isStrongest);
        for (var i = 0; i < _view.ActivityButtons.Count; i++)
        {
            var view = _view.ActivityButtons[i];
            if (level is not null)
            {
                var duration = TimeSpan.FromSeconds(Gym.ActivityDuration(level, i)).ToShortTimer();
                view.Text.Text = Text("ui.gym.for", $"{"Strength".SpriteTag()} +{Gym.Points(level, i)}", duration);
            }

            FillButton(view.Button, i);
        }

        Tools.ButtonAds(_view.AdButton, Tools.AdText("ui.gym.next_level"));
    }

    private void FillButton(UIButton button, int index)
    {
        var (isActive, isReady, remaining) = Gym.GetActivityStatus();
        var isThis = State.CurrentActivityIndex == index;
        // While an activity runs, only its own button can be pressed.
        button.Interactable = !isActive || isThis;
        if (!isActive)
        {
            SetGymButtonText(index);
            Tools.ButtonApply(button);
        }
        else if (!isThis)
        {
            Tools.ButtonText(button, Text("ui.gym.locked"));
            Tools.ButtonDisabled(button);
        }
        else if (isReady)
        {
            Tools.ButtonText(button, Text("ui.button.collect"));
            Tools.ButtonGreen(button);
        }
        else
        {
            // The button still reacts: a tap offers an advert that skips the wait.
            Tools.ButtonText(button, remaining.ToTimer());
            Tools.ButtonDisabled(button);
        }
    }

    private void UpdateTimers()
    {
        // The index is -1 when nothing runs, so no button is found. Otherwise this counts down,
        // and turns the button into the collect button once the time is up.
        if (_view.OrNull()?.ActivityButtons.ByIndexOrDefault(State.CurrentActivityIndex) is { } view)
            FillButton(view.Button, State.CurrentActivityIndex);
    }

    /// <summary>
    /// One button has three uses: it starts the activity if none runs, collects the points if this
    /// one is finished, and otherwise offers an advert. Clicks for another activity are ignored.
    /// </summary>
    private async Task OnActivityClick(int index)
    {
        var (isActive, isReady, _) = Gym.GetActivityStatus();
        if (!isActive)
            Gym.StartActivity(index);
        else if (State.CurrentActivityIndex != index)
            return;
        else if (isReady)
            await Collect(index);
        else
            _api.Ad.ShowAdWhile(
                () => Gym.GetActivityStatus() is { Active: true, Ready: false }, AdRewardPlacement.general, Gym.SkipCurrentActivityByAd);
    }

    private async Task Collect(int index)
    {
        // Has to be read before Claim, which may raise the level. If the old row gives 5 points
        // and the next one 8, the player gets 5, and a later reading would announce 8.
        var reward = GetActivityReward(index);
        Gym.Claim();
        // Claim raises no event, so the buttons and the room are brought up to date here, while
        // the bar still waits.
        UpdateButtons();
        UpdateGymBackground();
        if (_view.Exists())
            _api.Services.DaskAnimationService.Enjoy(PropertyType.None, _view.Character);
        if (reward > 0 && _view.OrNull() is { } view)
            _context.Services.FxService.CustomRewardFlyFx("Strength", $"+{reward}", default, view.Progress.Placement.Position);
        await Flow.Delay(ProgressDelayMs);
        // The window may have closed during the delay; AnimateProgress checks that and then does
        // nothing.
        AnimateProgress(immediate: false);
    }

    /// <summary>Nothing is left to complete at the highest level, so it costs no advert or ticket.</summary>
    private void OnAdClick()
    {
        if (!Gym.IsMaxLevel())
            _api.Ad.ShowAd(AdRewardPlacement.general, Gym.WatchAd);
    }

    /// <summary>Every four taps give a point, but at most three points a second.</summary>
    private void OnTapAreaClick()
    {
        if (_view.OrNull()?.TapArea is not { } area || Gym.IsMaxLevel())
            return;
        // Finishes the previous punch first, so that quick taps don't start from a scale that is
        // still changed.
        _view.Character.Placement.CompleteAnimations();
        _view.Character.Placement.PunchScale(0.03f, 0.25f, 1, 0.1f);
        // Taps are counted even when the cooldown refuses the point. If the count reaches 4 too
        // early, the next tap after the 330 milliseconds makes it 5, gives one point and leaves 1.
        if (++_tapAreaClicks < TapAreaClicksPerReward || GameClock.UtcNow < _nextTapAreaRewardTime)
            return;
        // Subtracts instead of setting zero, which keeps the surplus taps for the next point.
        _tapAreaClicks -= TapAreaClicksPerReward;
        _nextTapAreaRewardTime = GameClock.UtcNow + TapAreaRewardCooldown;
        // Raises OnUpdated, so the bar starts to move at once, without the delay that Collect has.
        Gym.AddTapStrength(1);
        _context.Services.FxService.CustomRewardFlyFx("Strength", "+1", area.Placement.Position, _view.Progress.Placement.Position);
    }
}
